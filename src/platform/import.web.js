const load = require('expo/internal/async-require-module');

const pageLoaded = new Promise((resolve) => {
  if (document.readyState === 'complete') resolve();
  else window.addEventListener('load', resolve, { once: true });
});

/** What stands behind `import()`: the code that screens share is the last that the page itself loads. */
module.exports = async (...module) => {
  load.prefetch(...module);
  await pageLoaded;
  return load(...module);
};
