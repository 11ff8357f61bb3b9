/*
 * Shows a coloured box with a title, a close button and, if given, a subtitle. The variant selects
 * the background and border from the colour table.
 */
import { Icon } from '../icons';
import { Box, Text, Touchable } from '../primitives';
import { alertColors, BORDER_RADIUS, BORDER_WIDTH, GAP, PADDING, TEXT_ICON_GAP } from './constants';

export type AlertProps = {
  /**
   * Also the prefix for the test IDs of title and subtitle; the close icon's is fixed.
   */
  testID?: string;
  variant?: keyof typeof alertColors;
  title?: string;
  subtitle?: string;
  /**
   * The alert keeps no state, so closing it means that the parent stops rendering it.
   */
  onClose?: () => void;
};

export const Alert = ({
  testID = 'alert',
  variant = 'good',
  title,
  subtitle,
  onClose,
}: AlertProps) => (
  <Box
    testID={testID}
    width="100%"
    {...alertColors[variant]}
    borderRadius={BORDER_RADIUS}
    borderWidth={BORDER_WIDTH}
    padding={PADDING}
    gap={GAP}
    accessibilityRole="alert"
  >
    <Box flexDirection="row" gap={TEXT_ICON_GAP}>
      <Text flex={1} variant="button" color="neutral.100" testID={`${testID}-title`}>
        {title}
      </Text>
      <Touchable dims onPress={onClose} accessibilityLabel="Close" hitSlop={10}>
        <Icon name="close" size={24} color="neutral.100" testID="alert-close-icon" />
      </Touchable>
    </Box>
    {subtitle && (
      <Text variant="secondaryContentText" color="neutral.100" testID={`${testID}-subtitle`}>
        {subtitle}
      </Text>
    )}
  </Box>
);
