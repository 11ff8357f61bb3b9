import type { Home, Panel } from './build';

interface SentBreakerMap {
  panel: string;
  to: string[];
}

const sent = new WeakMap<Home, SentBreakerMap[]>();

export const breakerMapsOf = (home: Home): SentBreakerMap[] => sent.get(home) ?? [];

/** Prints who would get the e-mail, and keeps it for tests. The simulator sends none. */
export function sendBreakerMap({ home, name }: Panel, recipients: string[]): void {
  const to = [...new Set(recipients)];
  sent.set(home, [...breakerMapsOf(home), { panel: name, to }]);
  console.log(`Breaker map of "${name}" sent to ${to.join(', ')}`);
}
