/*
 * Draws a full-height apology with a warning icon, translated texts and one button. It keeps no
 * state of its own: a press first tells the caller, which may clear the error it holds, and then
 * asks the platform to restart the app.
 */
import { StyleSheet, View } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { restartApp } from '@/platform/appRestart';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('screens.ErrorFallback');

interface Props {
  error?: unknown;
  resetError?: () => void;
}

/** What is shown when the app's screens can't be drawn. */
export function ErrorFallback({ resetError }: Props) {
  const relaunch = () => {
    // The caller is told before the restart is asked for. `ErrorBoundary` uses this to drop its
    // stored error. A caller that passes nothing still gets the restart.
    resetError?.();
    restartApp();
  };
  return (
    <View style={styles.screen} testID="error-fallback">
      <View style={styles.icon}>
        <CustomIcon iconKey={CustomIconKey.WARNING} color={PaletteTavelin.red100} size={64} />
      </View>
      <Text role="heading" style={styles.header}>
        {translate('header')}
      </Text>
      <Text style={styles.description}>{translate('description')}</Text>
      <View style={styles.button}>
        <WideButton text={translate('retryButton')} onPress={relaunch} />
      </View>
    </View>
  );
}

/**
 * The content is packed against the bottom of the screen, with 50 units left free below the
 * button.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    justifyContent: 'flex-end',
    paddingBottom: 50,
    backgroundColor: PaletteTavelin.black500,
  },
  icon: { height: 70, marginTop: 50, alignItems: 'center', justifyContent: 'center' },
  header: {
    marginTop: 30,
    marginBottom: 15,
    textAlign: 'center',
    fontFamily: FontsTavelin.medium,
    fontWeight: '600',
    fontSize: 20,
    lineHeight: 24,
    color: PaletteTavelin.white100,
  },
  description: {
    paddingHorizontal: 30,
    textAlign: 'center',
    fontFamily: FontsTavelin.regular,
    fontSize: 14,
    lineHeight: 20,
    color: PaletteTavelin.gray600,
  },
  button: { marginTop: 72, paddingHorizontal: 30 },
});
