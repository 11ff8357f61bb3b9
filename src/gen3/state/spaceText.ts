import { gen3Texts } from '@/texts/gen3';

/** "Space 13 & 15": the second pole sits in the next space of the same column. */
export const getSpaceText = (tabNumber: number, { isTwoPole }: { isTwoPole: boolean }): string =>
  isTwoPole
    ? gen3Texts.t('breakerDetails.header.twoPoleSpaceSubtitle', {
        tabNumber1: tabNumber,
        tabNumber2: tabNumber + 2,
      })
    : gen3Texts.t('breakerDetails.header.onePoleSpaceSubtitle', { tabNumber });
