import type { Home, Panel } from './build';

interface SentBreakerMap {
  panel: string;
  to: string[];
}

const sent = new WeakMap<Home, SentBreakerMap[]>();

export const breakerMapsOf = (home: Home): SentBreakerMap[] => sent.get(home) ?? [];

/** No e-mail leaves the simulator: the terminal tells of it, and a test can ask. */
export function sendBreakerMap({ home, name }: Panel, recipients: string[]): void {
  const to = [...new Set(recipients)];
  sent.set(home, [...breakerMapsOf(home), { panel: name, to }]);
  console.log(`Breaker map of "${name}" sent to ${to.join(', ')}`);
}
