// Builds the product and serves it together with the sandbox service.

import { platformFamilies } from '#sandbox/platform/platform.ts';
import { postalCodeFamilies } from '#sandbox/postal-codes/postal-codes.ts';
import { Sandbox } from '#sandbox/sandbox.ts';
import { PAGES_PORT, PLATFORM_PORT, POSTAL_CODE_PORT, SERVICE_PORT, sandboxBuild } from '#sandbox/settings.ts';
import { buildWithSandbox } from './build-with-sandbox.ts';
import { checkPorts } from './check-ports.ts';
import { printSignIns } from './print-sign-ins.ts';
import { servePages } from './web-server.ts';

// Comes before the build, so that a rejection ends the script before anything is built.
await checkPorts();
console.log('Building…');
// Must be the folder that servePages gets below, and so takes the same port.
buildWithSandbox(sandboxBuild(PAGES_PORT));
await new Sandbox().listen(SERVICE_PORT);
await new Sandbox(platformFamilies).listen(PLATFORM_PORT);
await new Sandbox(postalCodeFamilies).listen(POSTAL_CODE_PORT);
await servePages(`${sandboxBuild(PAGES_PORT)}/client`, PAGES_PORT);

// Reached only once all the servers above have started, since a rejected await ends the script.
console.log(`\nQuenvale ERP is ready: http://localhost:${PAGES_PORT}`);
printSignIns();
