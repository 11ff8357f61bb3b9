const { buildWeb, generate, install, run } = require('./prepare');

install();
generate();
run('npx', ['tsc', '--noEmit']);
run('npx', ['biome', 'check', '.']);
run('node', ['scripts/checkCompiler.js']);
run('npx', ['jest', '--silent']);
require('./chromium').ensureChromium();
buildWeb();
run('npx', ['playwright', 'test']);
