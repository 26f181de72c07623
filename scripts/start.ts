// Serves the built product together with the sandbox service.

import { Sandbox } from '#sandbox/sandbox.ts';
import { SAMPLE_PASSWORD, sampleUsers } from '#sandbox/users.ts';
import { PAGES_PORT, SANDBOX_BUILD, SERVICE_PORT } from './sandbox-settings.ts';
import { servePages } from './web-server.ts';

await new Sandbox().listen(SERVICE_PORT);
await servePages(`${SANDBOX_BUILD}/client`, PAGES_PORT);

console.log(`
Quenvale ERP is ready: http://localhost:${PAGES_PORT}

Sign in with the password "${SAMPLE_PASSWORD}" as
${sampleUsers()
  .map((user) => `  ${user.email.padEnd(28)} ${user.role}`)
  .join('\n')}
`);
