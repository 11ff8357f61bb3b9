/*
 * Works out which breakers of the first panel carry solar, the battery or a further panel. The
 * list is built from the home's definition at each call.
 */
import type { Home, Panel } from '../homes/build';

export type Source = 'solar' | 'battery';

/** A two-pole breaker of the first panel: solar, the battery or both feed it, or it feeds a further panel. */
export interface Feeder {
  tabNumber: number;
  name: string;
  amps: number;
  sources: Source[];
  fedPanel?: Panel;
}

const NAMES: Record<Source, string> = { solar: 'Solar', battery: 'Battery' };

export const sourcesOf = ({ definition }: Home): Source[] =>
  (['battery', 'solar'] as const).filter((source) => definition[source]);

export function feedersOf(panel: Panel): Feeder[] {
  const { home } = panel;
  // Further panels have no feeders of their own.
  if (home.panels[0] !== panel) return [];
  const tabs = home.definition.sourceTabs ?? {};
  // The set yields one feeder per tab: solar and battery both on one tab become a single 'Battery
  // & Solar' of 60 amps.
  const sourceFeeders = [...new Set(Object.values(tabs))].map((tabNumber): Feeder => {
    const sources = sourcesOf(home).filter((source) => tabs[source] === tabNumber);
    const name = sources.map((source) => NAMES[source]).join(' & ');
    return { tabNumber, name, amps: sources.includes('battery') ? 60 : 50, sources };
  });
  const panelFeeders = home.panels.flatMap((fedPanel): Feeder[] => {
    const { name, mainBreaker: amps, definition } = fedPanel;
    // A panel without a feeder tab is left out.
    return definition.feederTab
      ? [{ tabNumber: definition.feederTab, name, amps, sources: [], fedPanel }]
      : [];
  });
  return [...sourceFeeders, ...panelFeeders];
}
