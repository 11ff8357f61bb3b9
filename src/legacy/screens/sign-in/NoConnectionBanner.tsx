/*
 * Draws a white alert panel while the store says that the network is gone, and nothing otherwise.
 * Connection and demo mode both come from selectors, so the panel appears and disappears with the
 * store and needs no props.
 */
import { Platform, StatusBar, StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { DROPLET_HEIGHT } from '@/legacy/navigation/droplet';
import { useStatusBarStyle } from '@/shell/hooks/focus';
import { useAppSelector } from '@/store/hooks';
import { isConnectedToNetworkSelector, isDemoModeSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('noConnectionBanner');

/**
 * Worked out once when the module loads. On Android a status bar of 24 gives 24 + 30 = 54, and a
 * missing height counts as 0 and gives 30.
 */
const statusBarHeight = Platform.select({
  ios: 60,
  android: (StatusBar.currentHeight ?? 0) + 30,
  default: 24,
});

/** Stands above all screens of `Auth` while there is no internet. */
export function NoConnectionBanner() {
  const isConnected = useAppSelector(isConnectedToNetworkSelector);
  const isDemoMode = useAppSelector(isDemoModeSelector);
  // Dark status bar content is needed on the white panel. The hook runs before the early return so
  // that it's called on each render, connected or not.
  useStatusBarStyle(isConnected ? 'light-content' : 'dark-content');
  if (isConnected) return null;
  const paddingTop = statusBarHeight + (isDemoMode ? DROPLET_HEIGHT : 0);
  return (
    <View accessibilityRole="alert" style={[styles.panel, { paddingTop }]}>
      <Text style={styles.title}>{translate('title')}</Text>
      <Text style={styles.description}>{translate('description')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    width: '100%',
    paddingHorizontal: 24,
    paddingBottom: 20,
    backgroundColor: PaletteTavelin.white100,
  },
  title: { ...TextStyles.labelLarge, color: PaletteTavelin.black1000 },
  description: { ...TextStyles.paragraph, marginTop: 4, color: PaletteTavelin.gray1700 },
});
