import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native';
import { copyToClipboard } from '@/legacy/components/copyToClipboard';
import { i18n } from '@/texts/legacy';
import { ICONS, Icon } from '@/ui-kit';

interface CopyPasswordButtonProps {
  password: string;
  style: StyleProp<ViewStyle>;
}

/** Copies the password of a panel's own Wi-Fi network. It stands in a sentence, after the password. */
export const CopyPasswordButton = ({ password, style }: CopyPasswordButtonProps) => (
  <TouchableOpacity
    role="button"
    aria-label={i18n.t('screens.securityStack.setupTOTP.clipboardLabel')}
    hitSlop={16}
    onPress={copyToClipboard(password)}
    style={style}
    testID="copy-network-password"
  >
    <Icon name={ICONS.COPY} size={16} color="neutral.000" />
  </TouchableOpacity>
);
