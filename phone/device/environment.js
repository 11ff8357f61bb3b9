const { spawn } = require('node:child_process');
const WebSocket = require('ws');
const PhoneEnvironment = require('../../scripts/jestEnvironment');

/** Keeps no connection open. The simulator would close an idle one while Jest compiles a screen. */
function fetchAndClose(url, options = {}) {
  const headers = new Headers(options.headers);
  headers.set('connection', 'close');
  return fetch(url, { ...options, headers });
}

/** Starts a simulator for each walk, and gives the phone's stand-in this machine's network. */
module.exports = class extends PhoneEnvironment {
  async setup() {
    await super.setup();
    this.simulator = spawn(process.execPath, ['--import', 'tsx', 'simulator/main.ts'], {
      env: { ...process.env, PORT: '0' },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    const origin = await new Promise((resolve, reject) => {
      this.simulator.stdout.once('data', (text) => resolve(String(text).trim()));
      this.simulator.once('exit', (code) => reject(new Error(`The simulator ended with ${code}`)));
    });
    this.global.host = { origin, fetch: fetchAndClose, Response, WebSocket };
  }

  async teardown() {
    this.simulator?.kill();
    await super.teardown();
  }
};
