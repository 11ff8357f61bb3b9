/** A segment's place in the chart. */
export enum SegmentColorsEnum {
  FIRST = 0,
  SECOND = 1,
  THIRD = 2,
  FOURTH = 3,
  FIFTH = 4,
  OTHER = 5,
}

export type Gradient = readonly [start: string, end: string];

/**
 * getShares picks colours by rank, so the enum's values must keep counting from 0 in ranking
 * order, with OTHER after the five ranks.
 */
export const SEGMENT_COLORS: Record<SegmentColorsEnum, Gradient> = {
  [SegmentColorsEnum.FIRST]: ['#2EDBB1', '#158E71'],
  [SegmentColorsEnum.SECOND]: ['#2466D3', '#15489D'],
  [SegmentColorsEnum.THIRD]: ['#D663FF', '#7925E3'],
  [SegmentColorsEnum.FOURTH]: ['#2AD9FF', '#0B788F'],
  [SegmentColorsEnum.FIFTH]: ['#7153EB', '#3C2698'],
  [SegmentColorsEnum.OTHER]: ['#20252D', '#20252D'],
};
