import { auth } from './families/auth.ts';
import { branding } from './families/branding.ts';
import type { Family } from './sandbox.ts';

/** Every family of the service that the sandbox answers. */
export const families: Family[] = [auth, branding];
