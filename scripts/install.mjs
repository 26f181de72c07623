// Installs what is missing, so that every command works on a fresh clone: the packages and, when asked for
// with "browser", a Chromium for the browser tests. Plain JavaScript, because it runs before anything is there.
import { execSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { findChromium } from './find-chromium.mjs';

// npm writes its own list into node_modules at the end of every install.
if (changedAt('node_modules/.package-lock.json') < changedAt('package-lock.json')) {
  run('npm ci --no-audit --no-fund --loglevel=error');
}

if (process.argv.includes('browser') && !(await findChromium())) {
  const canUseApt = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  const apt = 'apt-get install -y -qq';
  run(
    canUseApt
      ? `apt-get update -qq; ${apt} chromium-headless-shell || ${apt} chromium`
      : 'npx playwright install chromium',
  );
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
