// The product with hot reload, beside the same sandbox as `npm start`; the sandbox restarts when its files change.
import { spawn } from 'node:child_process';
import { PAGES_PORT, SANDBOX_SETTINGS } from '#sandbox/settings.ts';
import { checkPorts } from './check-ports.ts';
import { printSignIns } from './print-sign-ins.ts';

await checkPorts();
printSignIns();

const env = { ...process.env, ...SANDBOX_SETTINGS, PORT: String(PAGES_PORT) };
const parts = [
  spawn('node', ['--watch', '--watch-preserve-output', 'scripts/sandbox-only.ts'], { stdio: 'inherit', env }),
  spawn('react-router', ['dev', '--port', String(PAGES_PORT), '--strictPort', '--host', 'localhost'], {
    stdio: 'inherit',
    env,
  }),
];
for (const part of parts) {
  part.on('exit', () => {
    for (const other of parts) other.kill();
  });
}
for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.on(signal, () => {
    for (const part of parts) part.kill();
  });
}
