// Expo sets up the loader of script files, and in development the connection to the server.
require('expo');
const loadModule = require('expo/internal/async-require-module');

const PAUSES = [500, 2000, 5000];

/**
 * Repeats a load that fails, because a lost connection comes back. Files that a newer version has
 * replaced don't, so the fourth failure is final.
 */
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

// scripts/splitSharedCode.js writes this table into the page. A development server has none.
const table = document.getElementById('shared-code');
const { addresses, needs } = table ? JSON.parse(table.textContent) : { addresses: [], needs: {} };

/** Fetches a script, unless it is there or on its way. */
const loadScript = (address) => globalThis[`${__METRO_GLOBAL_PREFIX__}__loadBundleAsync`](address);

/** `import()` in a browser: the module's own script, and the parts that it shares with others. */
module.exports = (id, paths, name) =>
  insist(async () => {
    const shared = (needs[id] ?? []).map((part) => addresses[part]);
    // A module that runs while a part of it is missing would stay broken.
    await Promise.all([paths?.[id], ...shared].filter(Boolean).map(loadScript));
    return loadModule(id, paths, name);
  });
