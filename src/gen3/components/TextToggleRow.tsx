/*
 * Sets a text beside a switch, and gives the switch the same text as its accessibility label, as
 * it has no words of its own.
 */
import { Box, Text, Toggle } from '@/ui-kit';

type Props = {
  testID: string;
  text: string;
  /** The switch's position, also when the owner changes it without a press. */
  isOn: boolean;
  /**
   * The row keeps no state, so the owner has to pass the new value back as `isOn`.
   */
  onToggle: (isOn: boolean) => void;
};

export const TextToggleRow = ({ testID, text, isOn, onToggle }: Props) => (
  <Box
    testID={testID}
    flexDirection="row"
    alignItems="center"
    justifyContent="space-between"
    gap={20}
  >
    <Text
      testID={`${testID}-text`}
      variant="primaryContentText"
      color="neutral.350"
      numberOfLines={2}
      flexShrink={1}
    >
      {text}
    </Text>
    <Toggle
      testID={`${testID}-toggle-switch`}
      variant="homeowner"
      accessibilityLabel={text}
      isOn={isOn}
      onToggle={onToggle}
    />
  </Box>
);
