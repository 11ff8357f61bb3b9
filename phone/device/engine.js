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

const { host, setImmediate, setInterval, setTimeout } = globalThis;
const timers = new Set();

const BEAT = 250;
let lastBeat = Date.now();
let stoodStill = 0;

/** How long no timer could run so far, because Jest compiled a screen or the machine was busy. */
function timeStoodStill() {
  const now = Date.now();
  stoodStill += Math.max(0, now - lastBeat - 2 * BEAT);
  lastBeat = now;
  return stoodStill;
}
timers.add(setInterval(timeStoodStill, BEAT));

// A time limit that ran out mostly while everything stood still begins again.
globalThis.setTimeout = (run, delay = 0, ...given) => {
  let before = timeStoodStill();
  const timer = setTimeout(() => {
    const lost = timeStoodStill() - before;
    before += lost;
    if (delay >= 1000 && lost > delay / 2) return timer.refresh();
    timers.delete(timer);
    if (!host.isOff) run(...given);
  }, delay);
  return keep(timer);
};
globalThis.setInterval = (...given) => keep(setInterval(...given));
globalThis.setImmediate = (run, ...given) => setImmediate(() => host.isOff || run(...given));

function keep(timer) {
  if (host.isOff) clearTimeout(timer);
  else timers.add(timer);
  return timer;
}

// The app never ends by itself: after the walk the phone is switched off.
afterAll(() => {
  host.isOff = true;
  timers.forEach(clearTimeout);
});
