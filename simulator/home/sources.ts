import type { Home } from '../homes/build';
import type { Span } from './windows';

const HOUR = 3_600_000;

type Shares = Record<'battery' | 'grid' | 'solar', number>;

function sharesOf({ battery, grid, solar }: Shares): Shares {
  const all = battery + grid + solar || 1;
  return { battery: battery / all, grid: grid / all, solar: solar / all };
}

/**
 * The shares of battery, grid and sun in the energy used in a span, worked out hour by hour: a circuit
 * that runs at noon runs on the sun. `used` returns the energy between two instants.
 */
export function sourcesOf(
  { model }: Home,
  span: Span,
  used: (from: number, to: number) => number,
): Shares {
  const sum = { battery: 0, grid: 0, solar: 0 };
  const end = Math.min(span.to, model.now);
  for (let from = Math.max(span.from, model.recordedSince); from < end; from += HOUR) {
    const to = Math.min(from + HOUR, end);
    const energy = used(from, to);
    if (!energy) continue;
    const { battery, grid, solar } = sharesOf({
      battery: model.energy('batteryToHome', from, to),
      grid: model.energy('gridToHome', from, to),
      solar: model.energy('solarToHome', from, to),
    });
    sum.battery += energy * battery;
    sum.grid += energy * grid;
    sum.solar += energy * solar;
  }
  return sharesOf(sum);
}
