/**
 * Brings libraries, messages and build up to date, then runs the simulator.
 */
const { buildWeb, generate, install, run } = require('./prepare');

install();
generate();
buildWeb();
run(process.execPath, ['--import', 'tsx', 'simulator/main.ts'], {
  env: { ...process.env, APP: 'dist/web' },
});
