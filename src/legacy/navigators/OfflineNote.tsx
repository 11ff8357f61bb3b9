/*
 * Shows a strip with one line of text while the store reports no network, and announces it to
 * screen readers as an alert.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';

/** Says that the phone is offline: the figures on the screen are no longer live. */
export function OfflineNote({ bottomInset }: { bottomInset: number }) {
  // Read from the store, so the note comes and goes with the connection and needs no prop from its
  // parent.
  const isConnected = useAppSelector(isConnectedToNetworkSelector);
  // With a connection nothing is rendered, so the note takes no room in the layout. Otherwise the
  // inset is added to the lower padding: an inset of 34 gives 42 below the text and leaves 8 above
  // it.
  if (isConnected) return null;
  return (
    <View accessibilityRole="alert" style={[styles.note, { paddingBottom: 8 + bottomInset }]}>
      <Text style={styles.text}>{i18n.t('noConnectionBanner.title')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { alignItems: 'center', paddingTop: 8, backgroundColor: PaletteTavelin.black100 },
  text: { ...TextStyles.body, color: PaletteTavelin.white100 },
});
