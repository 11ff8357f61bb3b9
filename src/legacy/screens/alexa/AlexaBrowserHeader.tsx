/*
 * Draws a close button at the right edge of a bar and leaves the closing itself to the caller's
 * `close`.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { PaletteTavelin } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';

/** The bar above the sign-in pages of the identity provider and of Amazon. */
export function AlexaBrowserHeader({ close }: { close: () => void }) {
  return (
    <View style={styles.bar}>
      <TouchableOpacity
        role="button"
        aria-label={i18n.t('common.buttons.close')}
        onPress={close}
        style={styles.button}
        testID="alexa-browser-close-button"
      >
        <CustomIcon iconKey={CustomIconKey.CLOSE} size={22} color={PaletteTavelin.black1000} />
      </TouchableOpacity>
    </View>
  );
}

/**
 * The padding widens the touch area beyond the icon: 20 + 22 + 20 makes it 62 wide, at a height of
 * 50.
 */
const styles = StyleSheet.create({
  bar: { alignItems: 'flex-end' },
  button: { height: 50, justifyContent: 'center', paddingHorizontal: 20 },
});
