import { execFileSync } from 'node:child_process';
import { SANDBOX_SETTINGS, sandboxBuild, TEST_PORT } from '#sandbox/settings.ts';

/** Builds the product for the sandbox on this machine. */
export function buildWithSandbox(directory: string): void {
  execFileSync('react-router', ['build', '--logLevel', 'warn'], {
    stdio: 'inherit',
    env: { ...process.env, ...SANDBOX_SETTINGS, BUILD_DIRECTORY: directory, NODE_ENV: 'production' },
  });
}

// A test that needs a build of its own names another folder.
if (import.meta.main) buildWithSandbox(process.env.BUILD_DIRECTORY || sandboxBuild(TEST_PORT));
