// Removes the features of Node that Hermes, the phones' engine, lacks. scripts/hermes.grit finds uses of
// most of them in the app's own code; this also catches those in libraries.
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

// Libraries take these as signs that they run on a phone and not in its debugger.
globalThis.navigator = { product: 'ReactNative' };
globalThis.nativeCallSyncHook = () => {};
