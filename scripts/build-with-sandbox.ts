import { execFileSync } from 'node:child_process';
import { SANDBOX_BUILD, SANDBOX_SETTINGS } from '#sandbox/settings.ts';

/** Builds the product for the sandbox on this machine. */
export function buildWithSandbox(): void {
  execFileSync('react-router', ['build', '--logLevel', 'warn'], {
    stdio: 'inherit',
    env: { ...process.env, ...SANDBOX_SETTINGS, BUILD_DIRECTORY: SANDBOX_BUILD, NODE_ENV: 'production' },
  });
}

if (import.meta.main) buildWithSandbox();
