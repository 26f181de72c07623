import { Sandbox } from '#sandbox/sandbox.ts';
import { SERVICE_PORT } from './sandbox-settings.ts';

console.log(`The sandbox service answers at ${await new Sandbox().listen(SERVICE_PORT)}`);
