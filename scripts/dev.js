// The app with hot reload, beside the simulated home, at one address.
const { spawn } = require('node:child_process');
const { generate, install, root } = require('./prepare');

const BUNDLER = 8081;
const { PORT = '8080', SERVICES_ORIGIN = `http://localhost:${PORT}` } = process.env;

install();
generate();

const start = (command, args, env) =>
  spawn(command, args, { cwd: root, stdio: 'inherit', env: { ...process.env, ...env } });

const simulator = start(process.execPath, ['--import', 'tsx', '--watch', 'simulator/main.ts'], {
  APP: `http://localhost:${BUNDLER}`,
});
const app = start('npx', ['expo', 'start', '--port', String(BUNDLER)], {
  // A phone gets only its code from the bundler, so it has to know where the services are. They accept
  // its requests if HOST=0.0.0.0 is set.
  SERVICES_ORIGIN,
});

app.on('exit', (code) => {
  simulator.kill();
  process.exit(code ?? 0);
});
