/*
 * Holds the bar and title styles that the screen headers share.
 */
import type { TextStyle, ViewStyle } from 'react-native';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { DROPLET_HEIGHT } from '../droplet';

const HEADER_HEIGHT = 50;
const FEED_HORIZONTAL_PADDING = 20;

/**
 * `satisfies` keeps `height` a plain number, so that the feed's header can add to it.
 */
export const DEFAULT_CONTAINER_STYLE = {
  height: HEADER_HEIGHT,
  backgroundColor: PaletteTavelin.black1000,
} satisfies ViewStyle;

/** In a simulated home the bar leaves room for the banner's handle. */
export const DEFAULT_CONTAINER_STYLE_SWH = {
  height: HEADER_HEIGHT + DROPLET_HEIGHT,
  marginTop: 20,
  backgroundColor: PaletteTavelin.black1000,
} satisfies ViewStyle;

export const DEFAULT_TITLE_STYLE: TextStyle = {
  ...TextStyles.title,
  color: PaletteTavelin.white100,
};

/**
 * Laid over the header's own title style: left instead of centred, and 20 at the sides instead of
 * 48.
 */
export const DEFAULT_BIG_TITLE_TEXT_CONTAINER: ViewStyle = {
  alignItems: 'flex-start',
  paddingHorizontal: FEED_HORIZONTAL_PADDING,
};

export const DEFAULT_BIG_TITLE_STYLE: TextStyle = {
  ...TextStyles.screenTitle,
  color: PaletteTavelin.white100,
};
