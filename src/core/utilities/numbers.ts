// Animated numbers are formatted on the UI thread, so what they need is marked as a worklet.

/** Rounds to the given decimals, but values below 1 to one decimal: 0.57 reads as 0.6. */
function roundToDecimals(value: number, decimals = 0, forceDecimals = false): string {
  'worklet';
  if (Math.abs(value) < 1 && !forceDecimals) {
    const tenths = Math.round(value * 10) / 10;
    return tenths === 0 ? '0' : tenths.toFixed(1);
  }
  const factor = 10 ** decimals;
  const rounded = Math.round(value * factor) / factor;
  return rounded.toFixed(Number.isInteger(rounded) && !forceDecimals ? 0 : decimals);
}

const hasThousands = (text: string): boolean => {
  'worklet';
  return (text.split('.')[0] ?? '').length >= 4;
};

function addThousandsComma(text: string): string {
  'worklet';
  const [whole = '', fraction = ''] = text.split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',');
  return Number(fraction) > 0 ? `${grouped}.${fraction}` : grouped;
}

const isWrittenWithExponent = (value: number | string): boolean => {
  'worklet';
  return String(value).includes('e');
};

/** A measured value as the screens show it: "0.6", "2" or "1,234.50". */
export function addCommaAndRoundStatic(value: number | string, decimalPlaces?: number): string {
  const number = Number.parseFloat(String(value));
  if (isWrittenWithExponent(value)) return number.toExponential(2);
  const text = roundToDecimals(number, decimalPlaces);
  return hasThousands(text) ? addThousandsComma(text) : text;
}

type AnimatedFormat = {
  /** For the history charts, which show one decimal below 20 and none from there on. */
  fromDiveDeeper?: boolean;
  beforeMeasureText?: string;
  decimalPlaces?: number;
  forceDecimalPlaces?: boolean;
};

const formatForHistory = (value: number): string => {
  'worklet';
  return value >= 20 || Number.isInteger(value) ? String(Math.round(value)) : value.toFixed(1);
};

/** Like `addCommaAndRoundStatic`, for a number that counts up or down on the screen. */
export function addCommaAndRoundAnimated(value: number, format: AnimatedFormat = {}): string {
  'worklet';
  if (isWrittenWithExponent(value)) {
    return Math.round(value) <= 0 ? '0' : value.toExponential(2);
  }
  const text = format.fromDiveDeeper
    ? formatForHistory(value)
    : roundToDecimals(value, format.decimalPlaces, format.forceDecimalPlaces);
  return hasThousands(text) ? addThousandsComma(text) : (format.beforeMeasureText ?? '') + text;
}

/** In steps of 1 / (10 × digits): 1 digit gives tenths, 2 digits give steps of 0.05. */
export function round(value: number, digits = 0): number {
  'worklet';
  const steps = digits === 0 ? 1 : 10 * digits;
  return Math.round(value * steps) / steps;
}

export const roundWorklet = round;

export function roundToNearest(value: number, decimals: number): number {
  const factor = 10 ** decimals;
  return Math.round(value * factor) / factor;
}

/** The nearest valid output in the direction, or else the lowest or highest one. */
export function roundValueBySetOfValidOutputs(
  validOutputs: readonly number[],
  value: number,
  direction: string,
): number | undefined {
  const ascending = [...validOutputs].sort((a, b) => a - b);
  return direction === 'down'
    ? (ascending.findLast((output) => output <= value) ?? ascending[0])
    : (ascending.find((output) => output >= value) ?? ascending.at(-1));
}

const VOLTS = 240;

export const milliampsToAmp = (milliamps: number): string =>
  String(roundToNearest(milliamps / 1000, 1));

export const milliampsToKilowatt = (milliamps: number): string =>
  String(roundToNearest((milliamps / 1000) * (VOLTS / 1000), 1));

/** Whether a text starts with a number. */
export const isNumeric = (value: unknown): value is string =>
  typeof value === 'string' && /^\s*[-+]?\.?\d/.test(value);
