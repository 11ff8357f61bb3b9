// Finds the browser for the journeys, or installs one.
const { spawnSync } = require('node:child_process');
const { existsSync } = require('node:fs');
const { delimiter, join } = require('node:path');

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** A browser that was only downloaded may lack libraries of the system. */
const canRun = (path) =>
  existsSync(path) && spawnSync(path, ['--version'], { stdio: 'ignore' }).status === 0;

function findChromium() {
  const { CHROMIUM, PATH = '' } = process.env;
  if (CHROMIUM) return CHROMIUM;
  const folders = PATH.split(delimiter);
  const installed = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
  const downloaded = require('@playwright/test').chromium.executablePath();
  return [...installed, downloaded].find(canRun);
}

function installChromium() {
  console.log('Installing Chromium for the browser journeys …');
  const quietly = (command, args) => spawnSync(command, args, { stdio: 'ignore' });
  quietly('npx', ['playwright', 'install', 'chromium']);
  if (!findChromium() && process.getuid?.() === 0) {
    quietly('apt-get', ['update', '-qq']);
    quietly('apt-get', ['install', '-y', '-qq', 'chromium']);
  }
  return findChromium();
}

/** Leaves the browser's path in CHROMIUM, where the journeys find it at once. */
function ensureChromium() {
  const path = findChromium() ?? installChromium();
  if (!path) {
    console.error('No Chromium found. Install one, or set CHROMIUM to the path of yours.');
    process.exit(1);
  }
  process.env.CHROMIUM = path;
}

module.exports = { ensureChromium, findChromium };
