import { execFileSync } from 'node:child_process';
import { SANDBOX_SETTINGS, sandboxBuild, TEST_PORT } from '#sandbox/settings.ts';

/** Builds the product for the sandbox on this machine, into the folder that a port serves. */
export function buildWithSandbox(port: number): void {
  execFileSync('react-router', ['build', '--logLevel', 'warn'], {
    stdio: 'inherit',
    env: { ...process.env, ...SANDBOX_SETTINGS, BUILD_DIRECTORY: sandboxBuild(port), NODE_ENV: 'production' },
  });
}

if (import.meta.main) buildWithSandbox(TEST_PORT);
