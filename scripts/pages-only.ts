import { SANDBOX_BUILD, TEST_PORT } from '#sandbox/settings.ts';
import { servePages } from './web-server.ts';

await servePages(`${SANDBOX_BUILD}/client`, TEST_PORT);
