// Installs what is missing, so that every command works on a fresh clone: the packages and, when asked for
// with "browser", a Chromium for the browser tests. Plain JavaScript, because it runs before anything is there.
import { execSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { findChromium } from './find-chromium.mjs';

const STAMP = 'node_modules/.installed-lock';
const lock = readFileSync('package-lock.json', 'utf8');

if (!existsSync(STAMP) || readFileSync(STAMP, 'utf8') !== lock) {
  run('npm ci --no-audit --no-fund --loglevel=error');
  writeFileSync(STAMP, lock);
}

if (process.argv.includes('browser') && !(await findChromium())) {
  const canUseApt = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');
  run(canUseApt ? 'apt-get update -qq && apt-get install -y -qq chromium' : 'npx playwright install chromium');
}

/** @param {string} command */
function run(command) {
  console.log(`> ${command}`);
  execSync(command, { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } });
}
