import type { StatsBarRow } from './bars';

/** A bar as a card draws it. Its width is relative to the largest bar of the card. */
export interface ParsedBarRow extends Omit<StatsBarRow, 'energyPercent'> {
  /** What the row's number counts up to. */
  energyValue: number;
  width: `${number}%`;
}

export const widthToNumber = (text: string): number => Number.parseInt(text, 10);

/** The width in percent of the largest bar, rounded to hundredths. */
export const widthPercentage = (width: string, max: number): number =>
  Math.round((widthToNumber(width) / max) * 10_000) / 100 || 0;

export function calculateWidth(
  bars: readonly StatsBarRow[],
  sort = false,
): (StatsBarRow & { width: string })[] {
  const share = ({ energyPercent }: StatsBarRow) => widthToNumber(energyPercent) || 0;
  const max = Math.max(0, ...bars.map(share));
  const ordered = sort ? [...bars].sort((a, b) => share(b) - share(a)) : bars;
  return ordered.map((bar) => ({ ...bar, width: `${widthPercentage(bar.energyPercent, max)}%` }));
}

const firstNumber = (text: string, pattern: RegExp): number =>
  Number(text.match(pattern)?.[0] ?? 0);

/** The number that counts up is the share or, without `animatedPercentage`, the number in the label. */
export function parseBardData(
  bars: readonly StatsBarRow[],
  { sort = false, animatedPercentage = true } = {},
): ParsedBarRow[] {
  return calculateWidth(bars, sort).map(({ energyPercent, ...bar }) => {
    const share = firstNumber(energyPercent, /\d+/);
    const numberInLabel = /\d+(\.\d+)?/;
    return {
      ...bar,
      width: share <= 1 ? '1%' : (bar.width as `${number}%`),
      ...(animatedPercentage
        ? { energyValue: share }
        : {
            energyValue: firstNumber(bar.task, numberInLabel),
            task: bar.task.replace(numberInLabel, ' '),
          }),
    };
  });
}
