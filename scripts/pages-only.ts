/*
 * Serves the client folder of the test build at TEST_PORT.
 */
import { sandboxBuild, TEST_PORT } from '#sandbox/settings.ts';
import { servePages } from './web-server.ts';

await servePages(`${sandboxBuild(TEST_PORT)}/client`, TEST_PORT);
