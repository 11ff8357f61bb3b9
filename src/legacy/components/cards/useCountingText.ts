import { useEffect, useState } from 'react';
import {
  type SharedValue,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { addCommaAndRoundAnimated } from '@/core/utilities';
import { animationParameters } from './animationParameters';

interface CountingTextOptions {
  /** Counts to a new number instead of showing it at once. */
  animated?: boolean;
  decimalPlaces?: number;
  forceDecimalPlaces?: boolean;
}

interface CountingText {
  text: SharedValue<string>;
  initialText: string;
}

/** A number, or a text that reads as one; NaN for every other text. */
const numberIn = (value?: number | string): number =>
  value === undefined || value === '' ? Number.NaN : Number(value);

/** The text of a figure that counts to its new value. A text that is no number shows as it is. */
export function useCountingText(
  value: number | string | undefined,
  { animated = false, decimalPlaces, forceDecimalPlaces }: CountingTextOptions = {},
): CountingText {
  const number = numberIn(value);
  const isNumber = !Number.isNaN(number);
  const plainText = String(value ?? '');
  const figure = useSharedValue(isNumber ? number : 0);

  useEffect(() => {
    if (Number.isNaN(number)) return;
    figure.set(animated ? withTiming(number, animationParameters) : number);
  }, [figure, number, animated]);

  const format = (current: number) => {
    'worklet';
    if (!isNumber) return plainText;
    return addCommaAndRoundAnimated(current, { decimalPlaces, forceDecimalPlaces });
  };
  const [initialText] = useState(() => format(number));
  const text = useDerivedValue(() => format(figure.get()));
  return { text, initialText };
}
