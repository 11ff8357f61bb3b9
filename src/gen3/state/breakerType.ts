/** A breaker's shape. The values are the names of the circuit-breaker trait's alternatives. */
export enum BreakerType {
  OnePStandard = 'onePStandard',
  OnePTandem = 'onePTandem',
  TwoPStandard = 'twoPStandard',
  TwoPTandemQuad = 'twoPTandemQuad',
  TwoPQuad = 'twoPQuad',
  None = 'none',
}

export const isTwoPole = (shape: BreakerType | undefined): boolean =>
  shape === BreakerType.TwoPStandard ||
  shape === BreakerType.TwoPTandemQuad ||
  shape === BreakerType.TwoPQuad;
