import { SAMPLE_PASSWORD, sampleUsers } from '#sandbox/users.ts';

/** Tells whoever starts the product whom the sandbox knows. */
export function printSignIns(): void {
  const users = sampleUsers().map(({ email, role }) => `  ${email.padEnd(32)} ${role}`);
  console.log(`\nSign in with the password "${SAMPLE_PASSWORD}" as\n${users.join('\n')}\n`);
}
