/*
 * Builds the sentence about limited and powered-up circuits as a list of plain and bold runs, in
 * reading order. Fixed wording comes from the translated texts, and names are put between them.
 */
import { listItemsOnBoldText, type TextRun } from '@/core/utilities';
import { affectedCircuitsTexts as texts } from './texts';

export interface Affected {
  isRecapScreen: boolean;
  limitedCircuits: string[];
  poweredUpCircuits: string[];
}

const plain = (text: string): TextRun => ({ text, bold: false });

/**
 * No names would leave a hole in the sentence, so a bold fallback fills it.
 */
function namesOr(names: string[], fallback: string): TextRun[] {
  const runs = listItemsOnBoldText(names);
  return runs.length ? runs : [{ text: fallback, bold: true }];
}

export function createLimitedAndPoweredUpTextInfo({
  isRecapScreen,
  limitedCircuits,
  poweredUpCircuits,
}: Affected): TextRun[] {
  const limited = namesOr(limitedCircuits, texts('fallbackEmptyLimitedCircuits'));
  // A recap leaves out poweredUpCircuits: with A limited and D powered up, it names just A.
  if (isRecapScreen) return [plain(texts('limitedPower')), ...limited, plain(texts('dot'))];
  return [
    plain(texts('limitingPower')),
    ...limited,
    plain(texts('toPowerYour')),
    ...namesOr(poweredUpCircuits, texts('fallbackEmptyPoweredCircuits')),
    plain(texts('circuits')),
  ];
}
