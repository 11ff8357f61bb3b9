// What Node has and Hermes hasn't. scripts/hermes.grit keeps the app from using it; this also catches libraries.
const missing = [
  [Array.prototype, 'toSorted'],
  [Array, 'fromAsync'],
  [Object, 'groupBy'],
  [Map, 'groupBy'],
  [Intl, 'PluralRules RelativeTimeFormat ListFormat Locale DisplayNames Segmenter'],
  [globalThis, 'Iterator crypto BroadcastChannel MessageChannel'],
  [
    Object.getPrototypeOf(Object.getPrototypeOf([].values())),
    'map filter take drop flatMap reduce toArray forEach some every find',
  ],
];
for (const [owner, names] of missing) for (const name of names.split(' ')) delete owner[name];

// By these, libraries tell that they run on a phone and not in its debugger.
globalThis.navigator = { product: 'ReactNative' };
globalThis.nativeCallSyncHook = () => {};
