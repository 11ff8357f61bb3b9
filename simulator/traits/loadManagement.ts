import type { Circuit, Panel } from '../homes/build';

/** What is left for a charger while load management holds it back, in watts. */
const THROTTLED = 1440;
const MOST_HELD = 3;

export interface LoadEvent {
  start: number;
  end?: number;
  /** Every circuit that was ever held during the event. */
  circuits: Circuit[];
}

const eventsByPanel = new WeakMap<Panel, LoadEvent[]>();

/** The events of a panel, the latest last. */
export const eventsOf = (panel: Panel): LoadEvent[] => eventsByPanel.get(panel) ?? [];

export const runningEvent = (panel: Panel): LoadEvent | undefined =>
  eventsOf(panel).find(({ end }) => end === undefined);

export const isThrottled = ({ load }: Circuit): boolean => load.charger?.limit !== undefined;

export const heldCircuits = ({ circuits }: Panel): Circuit[] =>
  circuits.filter((circuit) => circuit.load.held || isThrottled(circuit));

export const isPausedCharger = ({ load }: Circuit): boolean => load.charger?.limit === 0;

const isThirdGeneration = ({ home }: Panel): boolean => home.definition.generation === 3;

/** Load management starts with the lowest rank. */
export const defaultRank = (circuit: Circuit): number =>
  circuit.panel.circuits.indexOf(circuit) + 1;

/**
 * The order in which load management holds circuits. The third generation ranks every breaker, and
 * puts equal ranks in the order of their tabs.
 */
export function inOrder(panel: Panel): Circuit[] {
  const ranksAll = isThirdGeneration(panel);
  const rank = (circuit: Circuit) =>
    circuit.plmPriority ?? (ranksAll ? defaultRank(circuit) : panel.circuits.length + 1);
  return panel.circuits
    .filter(({ load }) => !load.alwaysOn)
    .sort((a, b) => rank(a) - rank(b) || (ranksAll ? a.tabNumber - b.tabNumber : 0));
}

const firstInUse = (panel: Panel): Circuit[] =>
  inOrder(panel)
    .filter(({ load }) => panel.home.model.power(load) > 0)
    .slice(0, MOST_HELD);

/** Holds back these circuits, or else the first ones in the homeowner's order that use power. */
export function startEvent(panel: Panel, circuits = firstInUse(panel)): void {
  if (runningEvent(panel)) return;
  circuits.forEach(hold);
  eventsByPanel.set(panel, [...eventsOf(panel), { start: panel.home.model.now, circuits }]);
}

const holdTimes = new WeakMap<Circuit, number>();

export const heldSince = (circuit: Circuit): number | undefined => holdTimes.get(circuit);

function hold(circuit: Circuit): void {
  const { load, panel } = circuit;
  // Each circuit gets a later time than the one before, even while the clock stands still: phones
  // name the circuit that was held last.
  const earlier = heldCircuits(panel).map((one) => heldSince(one) ?? 0);
  holdTimes.set(circuit, Math.max(panel.home.model.now, ...earlier.map((at) => at + 1)));
  if (load.charger) load.charger.limit = THROTTLED;
  else load.held = true;
}

/** The running event needs one more circuit. */
export function holdAsWell(circuit: Circuit): void {
  const event = runningEvent(circuit.panel);
  if (!event) return;
  hold(circuit);
  if (!event.circuits.includes(circuit)) event.circuits.push(circuit);
}

/** Slowing the charger down was not enough. */
export function pauseCharger(circuit: Circuit): void {
  const { charger } = circuit.load;
  if (charger && isThrottled(circuit)) charger.limit = 0;
}

export function addPastEvent(panel: Panel, event: Required<LoadEvent>): void {
  eventsByPanel.set(panel, [...eventsOf(panel), event]);
}

function free({ load }: Circuit): void {
  load.held = false;
  if (load.charger) load.charger.limit = undefined;
}

/** Frees a circuit. In the third generation the event ends with its last circuit. */
export function release(circuit: Circuit): void {
  const { panel } = circuit;
  free(circuit);
  if (isThirdGeneration(panel) && !heldCircuits(panel).length) endEvent(panel);
}

export function endEvent(panel: Panel): void {
  const event = runningEvent(panel);
  if (!event) return;
  event.circuits.forEach(free);
  event.end = panel.home.model.now;
}
