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

/** Holds back the first circuits in the homeowner's order that use power. */
export function startEvent(panel: Panel): void {
  if (runningEvent(panel)) return;
  const { model } = panel.home;
  const rank = (circuit: Circuit) => circuit.plmPriority ?? panel.circuits.length + 1;
  const circuits = panel.circuits
    .filter(({ load }) => !load.alwaysOn && model.power(load) > 0)
    .sort((a, b) => rank(a) - rank(b))
    .slice(0, MOST_HELD);
  circuits.forEach(hold);
  eventsByPanel.set(panel, [...eventsOf(panel), { start: model.now, circuits }]);
}

function hold({ load }: Circuit): void {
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

export function addPastEvent(panel: Panel, event: Required<LoadEvent>): void {
  eventsByPanel.set(panel, [...eventsOf(panel), event]);
}

export function release({ load }: Circuit): void {
  load.held = false;
  if (load.charger) load.charger.limit = undefined;
}

export function endEvent(panel: Panel): void {
  const event = runningEvent(panel);
  if (!event) return;
  event.circuits.forEach(release);
  event.end = panel.home.model.now;
}
