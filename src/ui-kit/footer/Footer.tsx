/*
 * Stacks a screen's bottom content in a padded column, with a line above it on request. `boxProps`
 * comes last and may override even the divider. With `withDivider` false, the spread adds nothing.
 */
import { Box, type BoxProps } from '../primitives';
import {
  BORDER_TOP_WIDTH,
  FLEX_DIRECTION,
  GAP,
  HORIZONTAL_PADDING,
  TOP_PADDING,
  WIDTH,
} from './constants';

export type FooterProps = BoxProps & { withDivider?: boolean };

export const Footer = ({ withDivider = false, ...boxProps }: FooterProps) => (
  <Box
    flexDirection={FLEX_DIRECTION}
    gap={GAP}
    paddingHorizontal={HORIZONTAL_PADDING}
    paddingTop={TOP_PADDING}
    width={WIDTH}
    {...(withDivider && { borderTopWidth: BORDER_TOP_WIDTH, borderColor: 'dividerColor' })}
    {...boxProps}
  />
);
