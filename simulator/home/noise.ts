/** A random number in [0, 1), always the same for the same seed, so that a home's past never changes. */
export function chance(seed: number): number {
  let x = (seed * 2654435761) >>> 0;
  x = Math.imul(x ^ (x >>> 15), 2246822519);
  x = Math.imul(x ^ (x >>> 13), 3266489917);
  return ((x ^ (x >>> 16)) >>> 0) / 4294967296;
}

/** A smooth, irregular wave in [-1, 1], by which live figures vary a little. */
export function drift(seconds: number, seed: number): number {
  return (
    0.6 * Math.sin(seconds / 7.3 + seed) +
    0.3 * Math.sin(seconds / 2.9 + seed * 3) +
    0.1 * Math.sin(seconds / 61 + seed * 7)
  );
}
