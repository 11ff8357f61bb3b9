/** The page whose offset lies nearest. Of two that are as near, the first. */
export function nearestPage(offsets: readonly number[], x: number): number {
  const distances = offsets.map((offset) => Math.abs(offset - x));
  return Math.max(distances.indexOf(Math.min(...distances)), 0);
}
