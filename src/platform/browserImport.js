// It brings the loader of script files, and in development the connection to the server.
require('expo');
const loadModule = require('expo/internal/async-require-module');

const PAUSES = [500, 2000, 5000];

/** A connection that was lost just then comes back. Files that a newer version replaced don't. */
async function insist(load) {
  for (const pause of PAUSES) {
    try {
      return await load();
    } catch (error) {
      if (error.name !== 'AsyncRequireError') throw error;
      if (navigator.onLine) await new Promise((resolve) => setTimeout(resolve, pause));
      else await new Promise((resolve) => addEventListener('online', resolve, { once: true }));
    }
  }
  return load();
}

/** The code that several screens share, which none of them can do without. */
const loadSharedCode = () =>
  new Promise((resolve, reject) => {
    const address = document.querySelector('meta[name="shared-code"]')?.content;
    // A development server keeps nothing apart.
    if (!address) return resolve();
    const script = document.createElement('script');
    script.src = address;
    script.onload = resolve;
    script.onerror = () => reject(Object.assign(new Error(address), { name: 'AsyncRequireError' }));
    document.head.append(script);
  });

let sharedCode;

/** `import()` in a browser. */
module.exports = async (...module) => {
  sharedCode ??= insist(loadSharedCode);
  loadModule.prefetch(...module);
  await sharedCode;
  return insist(() => loadModule(...module));
};
