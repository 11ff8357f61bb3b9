/*
 * Shows a radio mark with an optional text and reports its state to screen readers as one element.
 * It holds no state and handles no press: the parent passes `checked`.
 */
import Svg, { Circle } from 'react-native-svg';
import { Box, Text } from '../primitives';
import { useTheme } from '../theme';
import { ICON_SIZE, ICON_TEXT_GAP } from './constants';

export type CircleCheckProps = { checked?: boolean; text?: string };

export const CircleCheck = ({ checked = false, text }: CircleCheckProps) => {
  const { colors, components } = useTheme();
  const { iconBorderColor, iconFillColor, selectedTextColor, defaultTextColor } =
    components.circleCheckProperties;
  // The ring's stroke reaches 11 + 1 = 12 units from the centre, just filling the 24-unit grid,
  // and the dot of radius 8 leaves a gap of 2 inside it. An empty text renders nothing.
  return (
    <Box
      flexDirection="row"
      columnGap={ICON_TEXT_GAP}
      accessible
      accessibilityRole="radio"
      aria-checked={checked}
    >
      <Svg width={ICON_SIZE} height={ICON_SIZE} viewBox="0 0 24 24" fill="none">
        <Circle cx={12} cy={12} r={11} stroke={colors[iconBorderColor]} strokeWidth={2} />
        {checked && <Circle cx={12} cy={12} r={8} fill={colors[iconFillColor]} />}
      </Svg>
      {text ? (
        <Text
          flexShrink={1}
          variant="formFieldRegular"
          lineHeight={ICON_SIZE}
          color={checked ? selectedTextColor : defaultTextColor}
        >
          {text}
        </Text>
      ) : null}
    </Box>
  );
};
