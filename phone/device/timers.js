// The phone's timers. They don't count the time that a busy machine loses, and none outlasts the walk.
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
