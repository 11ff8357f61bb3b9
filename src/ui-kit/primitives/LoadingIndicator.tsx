/*
 * Centres a spinner in a box that screen readers announce as loading. The colour tokens are turned
 * into colours here, so `Spinner` needs no theme. Box props come after the defaults and can
 * replace them, such as `flex` or the label.
 */
import { type ColorToken, useTheme } from '../theme';
import { Box, type BoxProps } from './Box';
import { Spinner } from './Spinner';

const DEFAULT_COLORS: ColorToken[] = [
  'energy.battery',
  'energy.grid',
  'energy.solar',
  'energy.home',
];

export type LoadingIndicatorProps = Omit<BoxProps, 'color'> & {
  size?: number;
  /**
   * The arc takes these in turn, one for each cycle.
   */
  color?: ColorToken[];
  thickness?: number;
};

export const LoadingIndicator = ({
  size = 30,
  color = DEFAULT_COLORS,
  thickness = 3,
  ...boxProps
}: LoadingIndicatorProps) => {
  const { colors } = useTheme();
  return (
    <Box
      flex={1}
      alignItems="center"
      justifyContent="center"
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel="Loading"
      {...boxProps}
    >
      <Spinner size={size} thickness={thickness} colors={color.map((token) => colors[token])} />
    </Box>
  );
};
