const { buildWeb, generate, install, run } = require('./prepare');

install();
generate();
run('npx', ['tsc', '--noEmit']);
run('npx', ['biome', 'check', '.']);
run('npx', ['jest', '--silent']);
require('./chromium').ensureChromium();
buildWeb();
run('npx', ['playwright', 'test']);
