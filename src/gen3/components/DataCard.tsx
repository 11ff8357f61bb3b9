/*
 * Draws a fixed-height tile with a round icon badge above a centred caption. The tile itself is a
 * plain box that shares its row's width evenly through `flex`, and the touchable inside wraps just
 * the badge and caption.
 */
import { Box, type ColorToken, Icon, type IconName, Text, Touchable } from '@/ui-kit';

/**
 * `testId` names the touchable, and the icon gets the same ID with `-icon` added.
 */
type Props = {
  testId: string;
  icon: IconName;
  iconColor: ColorToken;
  text: string;
  onPress: () => void;
};

/** A tall tile for a row of tiles. Only its badge and caption take a press. */
export const DataCard = ({ testId, icon, iconColor, text, onPress }: Props) => (
  <Box
    flex={1}
    height={200}
    alignItems="center"
    justifyContent="center"
    backgroundColor="neutral.925"
    borderRadius={10}
    borderWidth={1}
    borderColor="neutral.800"
  >
    <Touchable testID={testId} onPress={onPress} style={{ alignItems: 'center', gap: 10 }}>
      <Box
        width={70}
        height={70}
        borderRadius={200}
        alignItems="center"
        justifyContent="center"
        backgroundColor="neutral.900"
      >
        <Icon testID={`${testId}-icon`} name={icon} color={iconColor} size={36} />
      </Box>
      <Text variant="secondaryContentHighlight" color="neutral.000" textAlign="center">
        {text}
      </Text>
    </Touchable>
  </Box>
);
