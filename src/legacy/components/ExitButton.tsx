import { TouchableOpacity } from 'react-native';
import { i18n } from '@/texts/legacy';
import { CustomIcon, CustomIconKey } from './CustomIcon';

/** Closes a screen that draws its own heading. */
export const ExitButton = ({ onPress }: { onPress?: () => void }) => (
  <TouchableOpacity
    accessibilityRole="button"
    aria-label={i18n.t('common.buttons.close')}
    hitSlop={10}
    onPress={onPress}
    style={{ width: 20 }}
    testID="exit-button-touchable"
  >
    <CustomIcon iconKey={CustomIconKey.CLOSE} size={20} />
  </TouchableOpacity>
);
