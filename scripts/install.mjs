// Installs what is missing, so that every command works on a fresh clone: the packages and, when asked for
// with "browser", a Chromium for the browser tests. Plain JavaScript, because it runs before anything is there.
import { execSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { findChromium } from './find-chromium.mjs';

// With an older Node npm leaves out the parts made for this machine, and says nothing. Once the packages are there, this
// file runs on the Node among them, so the one that npm runs on is asked for.
const [, version = process.versions.node] = /\bnode\/v(\S+)/.exec(process.env.npm_config_user_agent ?? '') ?? [];
const [major = 0, minor = 0] = version.split('.').map(Number);
if (!(major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19))) {
  console.error(
    `Node ${version} is too old for this product: it needs 20.19, 22.12 or newer. Update Node and try again.`,
  );
  process.exit(1);
}

// npm writes its own list into node_modules at the end of every install.
const isNew = changedAt('node_modules/.package-lock.json') >= changedAt('package-lock.json');
if (!isNew || !(await isWhole())) run('npm ci --no-audit --no-fund --loglevel=error');

if (process.argv.includes('browser') && !(await findChromium())) {
  const canUseApt = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  const apt = 'apt-get install -y -qq';
  run(
    canUseApt
      ? `apt-get update -qq; ${apt} chromium-headless-shell || ${apt} chromium`
      : 'npx playwright install chromium',
  );
}

/** Whether the packages came with their parts for this machine. Of all that have some, Vite's ask for the newest Node. */
async function isWhole() {
  try {
    await import('vite');
    return true;
  } catch {
    return false;
  }
}

/** @param {string} file */
function changedAt(file) {
  return statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;
}

/** @param {string} command */
function run(command) {
  console.log(`> ${command}`);
  execSync(command, { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } });
}
