import { PAGES_PORT, SANDBOX_BUILD } from './sandbox-settings.ts';
import { servePages } from './web-server.ts';

await servePages(`${SANDBOX_BUILD}/client`, PAGES_PORT);
