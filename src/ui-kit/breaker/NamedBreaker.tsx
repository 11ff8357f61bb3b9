/*
 * Draws a breaker slot with circuit names at one end and their ratings in small badges at the
 * other. The side mirrors the arrangement, and the number of poles sets the height. Names and
 * ratings form two independent columns, each centred vertically, and a press anywhere on the box
 * goes to the parent.
 */
import { Box, Text, Touchable } from '../primitives';
import {
  AMP_LABEL_CORNER_RADIUS,
  AMP_LABEL_SIZE,
  AMPS_GAP,
  BORDER_RADIUS,
  BORDER_WIDTH,
  getBreakerHeight,
  LABEL_GAP,
  LABEL_TEXT_PADDING,
  PADDING,
  type Poles,
  type Side,
} from './constants';
import { useBreakerColors } from './useBreakerColors';

type Props = {
  poles?: Poles;
  side?: Side;
  testID?: string;
  onPress?: () => void;
  /**
   * Each name gets one line and is cut off with an ellipsis when it doesn't fit.
   */
  namedLabels: string[];
  /**
   * Nothing matches these with the names, so the caller must pass both lists in the same order for
   * a rating to stand beside its circuit. A badge has a fixed height but grows in width with a
   * long rating.
   */
  ampLabels: (string | number)[];
};

export const NamedBreaker = ({
  poles,
  side = 'left',
  testID,
  onPress,
  namedLabels,
  ampLabels,
}: Props) => {
  const colors = useBreakerColors().named;
  // On the left the names come first and the ratings sit at the right end; otherwise the row is
  // reversed. The names' padding switches sides too, so that it stays between them and the
  // ratings. The names' column takes the width that the badges leave over.
  const isLeft = side === 'left';
  return (
    <Touchable dims style={{ borderRadius: BORDER_RADIUS }} testID={testID} onPress={onPress}>
      <Box
        height={getBreakerHeight(poles)}
        backgroundColor={colors.backgroundColor}
        borderColor={colors.borderColor}
        borderRadius={BORDER_RADIUS}
        borderWidth={BORDER_WIDTH}
        paddingHorizontal={PADDING}
        flexDirection={isLeft ? 'row' : 'row-reverse'}
        justifyContent="space-between"
      >
        <Box
          flex={1}
          gap={LABEL_GAP}
          justifyContent="center"
          paddingRight={isLeft ? LABEL_TEXT_PADDING : 0}
          paddingLeft={isLeft ? 0 : LABEL_TEXT_PADDING}
        >
          {namedLabels.map((name, position) => (
            <Text
              // biome-ignore lint/suspicious/noArrayIndexKey: two circuits can have one name.
              key={position}
              variant="secondaryContentHighlight"
              color={colors.textColor}
              numberOfLines={1}
              ellipsizeMode="tail"
            >
              {name}
            </Text>
          ))}
        </Box>
        <Box gap={AMPS_GAP} justifyContent="center">
          {ampLabels.map((amps, position) => (
            <Box
              // biome-ignore lint/suspicious/noArrayIndexKey: two circuits can have one rating.
              key={position}
              minWidth={AMP_LABEL_SIZE}
              height={AMP_LABEL_SIZE}
              backgroundColor={colors.ampLabelBackgroundColor}
              borderRadius={AMP_LABEL_CORNER_RADIUS}
              paddingHorizontal={2}
              alignItems="center"
              justifyContent="center"
            >
              <Text
                variant="amps"
                color={colors.ampLabelColor}
                numberOfLines={1}
                testID="amp-label-text"
              >
                {amps}
              </Text>
            </Box>
          ))}
        </Box>
      </Box>
    </Touchable>
  );
};
