import type { Home } from '../homes/build';
import type { Span } from './windows';

const HOUR = 3_600_000;

type Shares = Record<'battery' | 'grid' | 'solar', number>;

function sharesOf({ battery, grid, solar }: Shares): Shares {
  const all = battery + grid + solar || 1;
  return { battery: battery / all, grid: grid / all, solar: solar / all };
}

/** Where the energy that `used` gives came from, as shares of one: what runs at noon runs on the sun. */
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
