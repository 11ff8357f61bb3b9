/*
 * Lays out the offer to e-mail the breaker map: title, the address it goes to, a picture of the
 * sheet, and buttons to accept or decline. The sending, its progress and the closing afterwards
 * belong to the hook, and this component just shows what the hook returns.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { closeModalCallback } from '@/shell/alerts';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { BreakerMapPicture } from './BreakerMapPicture';
import { translate, useSendBreakerMap } from './useSendBreakerMap';

/** The height that texts and buttons need. On a small phone the picture shrinks to make room for them. */
const ROOM_FOR_TEXTS = 430;

/** Offers to e-mail the sheet that tells which breaker feeds what. */
export function SendBreakerMapModal() {
  // Added to the modal's own 8 points of bottom padding, so that the decline button stays clear of
  // the system's gesture area.
  const { bottom } = useSafeAreaInsets();
  // Limits the picture, which is 296 high at most. A window of 896 leaves 896 - 430 = 466, so the
  // picture keeps its full height; one of 667 leaves 237, and the drawing scales down inside its
  // view box.
  const { height } = useWindowDimensions();
  // `email` is an empty string while the store has no address, and the subtitle is then built with
  // that.
  const { email, isSending, send } = useSendBreakerMap();
  return (
    <View style={[styles.modal, { paddingBottom: bottom + 8 }]}>
      <Text role="heading" maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.title}>
        {translate('title')}
      </Text>
      <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.subtitle}>
        {translate('subtitle', { email })}
      </Text>
      <View aria-hidden style={[styles.picture, { maxHeight: height - ROOM_FOR_TEXTS }]}>
        <BreakerMapPicture />
      </View>
      <WideButton
        text={translate('yesSendBreakerMap')}
        showLoadingSpinner
        loading={isSending}
        onPress={send}
        testID="yes-send-breaker-map-button"
      />
      <TextOnlyButton
        text={translate('notRightNow')}
        textColor={PaletteTavelin.gray600}
        onPress={closeModalCallback}
        style={styles.decline}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  modal: { paddingTop: 36, paddingHorizontal: 28 },
  title: { ...TextStyles.title, color: PaletteTavelin.white100, textAlign: 'center' },
  subtitle: {
    ...TextStyles.paragraph,
    marginTop: 8,
    color: PaletteTavelin.gray600,
    textAlign: 'center',
  },
  picture: { width: 229, height: 296, alignSelf: 'center', marginVertical: 24 },
  decline: { alignItems: 'center' },
});
