/*
 * Describes the tutorial's pages as data, in the order in which they are shown. Each entry joins
 * translated text to a drawing and the space it gets.
 */
import type { ComponentType } from 'react';
import type { TextStyle, ViewStyle } from 'react-native';
import { buildTranslate } from '@/texts/legacy';
import { BackupTimeCard, MustHaveCard, NiceToHaveCard, TapToPrioritizeCard } from './pictures';

export interface TutorialCard {
  text: readonly string[];
  /** Which pieces of the text are emphasised. */
  bold: readonly number[];
  image: ComponentType;
  imageStyle: ViewStyle;
  textStyle?: TextStyle;
}

const translate = buildTranslate('common.backupPriorities.modal');

/**
 * Matches the columns' view box of 330 by 435. On a low screen `maxHeight` cuts the box, and the
 * drawing shrinks to fit.
 */
const columnStyle = { width: 330, height: 435, maxHeight: '90%', marginBottom: 30 } as const;

/**
 * The `bold` numbers count from 0, so [1, 4] emphasises the second and fifth pieces. Each
 * translation must therefore split its text in the same way.
 */
export const tutorialCards: readonly TutorialCard[] = [
  {
    text: translate('tapToPrioritizeCard'),
    bold: [1, 4],
    image: TapToPrioritizeCard,
    imageStyle: { width: 350, height: 94, marginBottom: 160 },
  },
  {
    text: translate('backupTimeCard'),
    bold: [1, 3, 5],
    image: BackupTimeCard,
    imageStyle: { width: 315, height: 72, marginBottom: 172 },
    textStyle: { paddingHorizontal: 40 },
  },
  { text: translate('mustHaveCard'), bold: [0], image: MustHaveCard, imageStyle: columnStyle },
  { text: translate('niceToHaveCard'), bold: [0], image: NiceToHaveCard, imageStyle: columnStyle },
];
