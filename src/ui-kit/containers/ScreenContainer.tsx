/*
 * Fills the screen inside the safe area; the caller's props override these defaults.
 */
import { Box, type BoxProps } from '../primitives';
import { useSafeSpacing } from './useSafeSpacing';

export const ScreenContainer = (props: BoxProps) => (
  <Box flex={1} backgroundColor="backgroundColor" {...useSafeSpacing()} {...props} />
);
