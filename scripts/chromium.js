// Finds the browser for the journeys, or installs one.
const { spawnSync } = require('node:child_process');
const { existsSync } = require('node:fs');
const { delimiter, join } = require('node:path');

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  const found = NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(
    existsSync,
  );
  if (found) return found;
  try {
    const own = require('@playwright/test').chromium.executablePath();
    return existsSync(own) ? own : null;
  } catch {
    return null;
  }
}

function ensureChromium() {
  if (findChromium()) return;
  console.log('Installing Chromium for the browser journeys …');
  const quietly = (command, args) => spawnSync(command, args, { stdio: 'ignore' });
  quietly('npx', ['playwright', 'install', 'chromium']);
  if (!findChromium() && process.getuid?.() === 0) {
    quietly('apt-get', ['update', '-qq']);
    quietly('apt-get', ['install', '-y', '-qq', 'chromium']);
  }
  if (findChromium()) return;
  console.error('No Chromium found. Install one, or set CHROMIUM to the path of yours.');
  process.exit(1);
}

module.exports = { ensureChromium, findChromium };
