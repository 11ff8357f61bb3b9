import type { Home, Panel } from '../homes/build';

export type Source = 'solar' | 'battery';

/** A two-pole breaker through which solar, the battery or both feed the first panel. */
export interface Feeder {
  tabNumber: number;
  name: string;
  amps: number;
  sources: Source[];
}

const NAMES: Record<Source, string> = { solar: 'Solar', battery: 'Battery' };

export const sourcesOf = ({ definition }: Home): Source[] =>
  (['battery', 'solar'] as const).filter((source) => definition[source]);

export function feedersOf(panel: Panel): Feeder[] {
  const { home } = panel;
  const tabs = home.panels[0] === panel ? (home.definition.sourceTabs ?? {}) : {};
  return [...new Set(Object.values(tabs))].map((tabNumber) => {
    const sources = sourcesOf(home).filter((source) => tabs[source] === tabNumber);
    const name = sources.map((source) => NAMES[source]).join(' & ');
    return { tabNumber, name, amps: sources.includes('battery') ? 60 : 50, sources };
  });
}
