/*
 * Starts three sandbox servers one after another, for the platform, the postal codes and the
 * service, and prints the service's address last.
 */
import { platformFamilies } from '#sandbox/platform/platform.ts';
import { postalCodeFamilies } from '#sandbox/postal-codes/postal-codes.ts';
import { Sandbox } from '#sandbox/sandbox.ts';
import { PLATFORM_PORT, POSTAL_CODE_PORT, SERVICE_PORT } from '#sandbox/settings.ts';

await new Sandbox(platformFamilies).listen(PLATFORM_PORT);
await new Sandbox(postalCodeFamilies).listen(POSTAL_CODE_PORT);
console.log(`The sandbox service answers at ${await new Sandbox().listen(SERVICE_PORT)}`);
