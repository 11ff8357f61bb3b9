// Simulated time: whenever the app and the home have nothing left to do, the clock jumps to the
// next timer. Neither needs the outside world, so both are idle once nothing but timers is left.
const { Date: SystemDate, setImmediate } = globalThis;

/** A late morning, when the sunny home has solar power and some charge in its battery. */
let now = SystemDate.parse('2026-12-26T11:00:00-08:00');

function ClockDate(...given) {
  if (!new.target) return new SystemDate(now).toString();
  return Reflect.construct(SystemDate, given.length ? given : [now]);
}
ClockDate.prototype = SystemDate.prototype;
ClockDate.prototype.constructor = ClockDate;
Object.assign(ClockDate, { now: () => now, parse: SystemDate.parse, UTC: SystemDate.UTC });
globalThis.Date = ClockDate;

/** Timers for one frame take `LONG_FRAME` instead, since nobody watches the animations. */
const FRAME = 16;
const LONG_FRAME = 250;

const timers = new Map();
let count = 0;
let due = 0;
let isStopped = false;
let isHeld = false;

class Timer {
  constructor(run, delay, given, isRepeated) {
    count += 1;
    this.id = count;
    this.run = () => run(...given);
    this.delay = delay === FRAME ? LONG_FRAME : Math.max(1, Number(delay) || 0);
    this.isRepeated = isRepeated;
    this.refresh();
  }
  refresh() {
    this.at = now + this.delay;
    timers.set(this.id, this);
    return this;
  }
  ref() {
    return this;
  }
  unref() {
    return this;
  }
  hasRef() {
    return true;
  }
  [Symbol.toPrimitive]() {
    return this.id;
  }
}

const clear = (timer) => void timers.delete(Number(timer));
Object.assign(globalThis, {
  setTimeout: (run, delay, ...given) => new Timer(run, delay, given, false),
  setInterval: (run, delay, ...given) => new Timer(run, delay, given, true),
  clearTimeout: clear,
  clearInterval: clear,
  setImmediate(run, ...given) {
    due += 1;
    return setImmediate(() => {
      due -= 1;
      if (!isStopped) run(...given);
    });
  },
});
const { clearImmediate } = globalThis;
globalThis.clearImmediate = (immediate) => {
  if (immediate && !immediate._destroyed) due -= 1;
  clearImmediate(immediate);
};

function next() {
  let first;
  for (const timer of timers.values()) if (!first || timer.at < first.at) first = timer;
  return first;
}

function turn() {
  if (isStopped) return;
  setImmediate(turn);
  if (due || isHeld) return;
  const timer = next();
  if (!timer) return;
  now = Math.max(now, timer.at);
  if (timer.isRepeated) timer.refresh();
  else timers.delete(timer.id);
  timer.run();
}
setImmediate(turn);

globalThis.clock = {
  /** Stops the clock until an answer from outside this process has come. */
  async waitFor(answer) {
    isHeld = true;
    try {
      return await answer;
    } finally {
      isHeld = false;
    }
  },
  /** Moves the time on without running timers, as while the phone has suspended the app. */
  async jump(time) {
    now += time;
  },
  stop() {
    isStopped = true;
  },
};
