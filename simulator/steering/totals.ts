import { FLOWS, type Flows } from '../home/model';
import type { Steering } from '../steering';

/** Kilowatt-hours by flow, and by the name of each circuit. */
export type Totals = Flows & { circuits: Record<string, number> };

export const steering: Steering = {
  /** What the home's meters counted from `since` to `until` (or now), to compare with what a screen shows. */
  totals({ since, until }: { since: string; until?: string }, { home: { model, panels } }) {
    const end = until ? Date.parse(until) : model.now;
    const counted = (meter: string) => model.energy(meter, Date.parse(since), end);
    const circuits = panels.flatMap((panel) => panel.circuits);
    return {
      ...Object.fromEntries(FLOWS.map((flow) => [flow, counted(flow)])),
      circuits: Object.fromEntries(circuits.map(({ name, load }) => [name, counted(load.id)])),
    };
  },
};
