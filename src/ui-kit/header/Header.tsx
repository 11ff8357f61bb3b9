/*
 * Lays out a screen's head: a row with an element at either end, then an optional hero icon, the
 * title and a subtitle that may hold links. Outer props go to the surrounding Box and can replace
 * its spacing.
 */
import type { ReactNode } from 'react';
import { Box, type BoxProps, Text } from '../primitives';
import { TextLink, type TextParam } from '../text-link/TextLink';
import {
  BORDER_BOTTOM_WIDTH,
  ELEMENT_SIZE,
  GAP,
  HORIZONTAL_PADDING,
  VERTICAL_PADDING,
} from './constants';

export type HeaderProps = Omit<BoxProps, 'children'> & {
  title?: string;
  subtitle?: TextParam[];
  heroIcon?: ReactNode;
  leftElement?: ReactNode;
  rightElement?: ReactNode;
  withDivider?: boolean;
};

/**
 * Stands in for a missing side element, so the row keeps its height of 24 when both are absent.
 * The default applies to undefined only; null leaves that side empty.
 */
const emptyElement = <Box width={ELEMENT_SIZE} height={ELEMENT_SIZE} />;

/**
 * Without a title, the text drops its header role, so no empty heading is announced.
 */
export const Header = ({
  title,
  subtitle,
  heroIcon,
  leftElement = emptyElement,
  rightElement = emptyElement,
  withDivider = false,
  ...boxProps
}: HeaderProps) => (
  <Box
    width="100%"
    gap={GAP}
    paddingHorizontal={HORIZONTAL_PADDING}
    paddingVertical={VERTICAL_PADDING}
    {...(withDivider && { borderBottomWidth: BORDER_BOTTOM_WIDTH, borderColor: 'dividerColor' })}
    {...boxProps}
  >
    <Box flexDirection="row" justifyContent="space-between">
      <Box testID="header-left-element">{leftElement}</Box>
      <Box testID="header-right-element">{rightElement}</Box>
    </Box>
    {heroIcon}
    <Text variant="header4" color="primaryText" accessibilityRole={title ? 'header' : undefined}>
      {title}
    </Text>
    {subtitle && <TextLink testID="header-subtitle" textParamList={subtitle} />}
  </Box>
);
