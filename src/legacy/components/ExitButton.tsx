/*
 * Draws a 20-point close icon as a button that passes its presses to `onPress` and holds no state;
 * `hitSlop` adds 10 points per side, which makes the touch area 40 points wide.
 */
import { TouchableOpacity } from 'react-native';
import { i18n } from '@/texts/legacy';
import { CustomIcon, CustomIconKey } from './CustomIcon';

interface ExitButtonProps {
  onPress?: () => void;
  testID?: string;
}

/** Closes a screen that draws its own heading. */
export const ExitButton = ({ onPress, testID = 'exit-button-touchable' }: ExitButtonProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    aria-label={i18n.t('common.buttons.close')}
    hitSlop={10}
    onPress={onPress}
    style={{ width: 20 }}
    testID={testID}
  >
    <CustomIcon iconKey={CustomIconKey.CLOSE} size={20} />
  </TouchableOpacity>
);
