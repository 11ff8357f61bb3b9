import { listItemsOnBoldText, type TextRun } from '@/core/utilities';
import { affectedCircuitsTexts as texts } from './texts';

export interface Affected {
  isRecapScreen: boolean;
  limitedCircuits: string[];
  poweredUpCircuits: string[];
}

const plain = (text: string): TextRun => ({ text, bold: false });

function namesOr(names: string[], fallback: string): TextRun[] {
  const runs = listItemsOnBoldText(names);
  return runs.length ? runs : [{ text: fallback, bold: true }];
}

export function createLimitedAndPoweredUpTextInfo({
  isRecapScreen,
  limitedCircuits,
  poweredUpCircuits,
}: Affected): TextRun[] {
  if (isRecapScreen) {
    return [
      plain(texts('limitedPower')),
      ...listItemsOnBoldText(limitedCircuits),
      plain(texts('dot')),
    ];
  }
  return [
    plain(texts('limitingPower')),
    ...namesOr(limitedCircuits, texts('fallbackEmptyLimitedCircuits')),
    plain(texts('toPowerYour')),
    ...namesOr(poweredUpCircuits, texts('fallbackEmptyPoweredCircuits')),
    plain(texts('circuits')),
  ];
}
