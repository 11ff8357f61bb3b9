/*
 * Renders one piece of an alert card's content: a text, a picture, a ready-made drawing or a
 * numbered list. The `variant` tells the members of the union apart, so each branch can read just
 * the fields that belong to it. Texts and list steps share one style from the theme.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, type ImageStyle } from 'react-native';
import { Box, Text } from '../primitives';
import { useTheme } from '../theme';

export enum AlertCardContentItemsVariants {
  IMAGE = 'IMAGE',
  DRAWING = 'DRAWING',
  TEXT = 'TEXT',
  TEXT_LIST = 'TEXT_LIST',
}

export type AlertCardContentItemProps =
  | { variant: AlertCardContentItemsVariants.TEXT; text: string }
  | {
      variant: AlertCardContentItemsVariants.IMAGE;
      source: ImageSourcePropType;
      style?: ImageStyle;
    }
  | { variant: AlertCardContentItemsVariants.DRAWING; drawing: ReactNode }
  | { variant: AlertCardContentItemsVariants.TEXT_LIST; textList: string[]; startAt?: number };

/**
 * The height is left open so that it follows from width and ratio: at 1.5, a picture 300 wide
 * becomes 200 high. The given style is spread last and therefore wins over the defaults.
 */
export const getImageStyle = (style?: ImageStyle): ImageStyle => ({
  width: '100%',
  height: undefined,
  aspectRatio: 1.5,
  alignSelf: 'center',
  borderRadius: 18,
  ...style,
});

export const AlertCardContentItem = (item: AlertCardContentItemProps) => {
  const { contentTextVariant, contentTextColor } = useTheme().components.alertCard;
  const textStyle = { variant: contentTextVariant, color: contentTextColor };
  switch (item.variant) {
    case AlertCardContentItemsVariants.TEXT:
      return <Text {...textStyle}>{item.text}</Text>;
    case AlertCardContentItemsVariants.IMAGE:
      return (
        <Box width="100%">
          <Image source={item.source} style={getImageStyle(item.style)} resizeMode="contain" />
        </Box>
      );
    case AlertCardContentItemsVariants.DRAWING:
      return <Box alignSelf="center">{item.drawing}</Box>;
    // A step's number is its position plus the start, so a start of 4 gives 4, 5, 6. A missing
    // start counts as 1, but 0 is kept. Digits of equal width keep the texts aligned, and only the
    // text may shrink.
    case AlertCardContentItemsVariants.TEXT_LIST:
      return (
        <Box>
          {item.textList.map((text, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the steps keep their places.
            <Box key={position} flexDirection="row">
              <Text {...textStyle} flexShrink={0} fontVariant={['tabular-nums']}>
                {`${(item.startAt ?? 1) + position}. `}
              </Text>
              <Text {...textStyle} flexShrink={1}>
                {text}
              </Text>
            </Box>
          ))}
        </Box>
      );
    // A variant outside the enum renders nothing.
    default:
      return null;
  }
};
