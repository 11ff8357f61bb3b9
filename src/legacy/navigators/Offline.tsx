/*
 * Shows a full-screen warning with a title, an explanation and one button, and keeps no state: the
 * way on is the restart behind that button.
 */
import { StyleSheet, View } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { restartApp } from '@/platform/appRestart';
import { clearLastDeepLink } from '@/platform/deepLinks';
import { buildTranslate } from '@/texts/legacy';

/**
 * The keys used below start at the name of the screen. The button borrows its text from
 * `ErrorFallback`, so a change of that text shows here too.
 */
const translate = buildTranslate('screens');

/** The only screen of an app that was started without internet. Its button restarts the app. */
export function Offline() {
  // The deep link is cleared first, because code placed after `restartApp` cannot be counted on to
  // run.
  const relaunch = () => {
    clearLastDeepLink();
    restartApp();
  };
  return (
    <View style={styles.screen}>
      <CustomIcon iconKey={CustomIconKey.WARNING} color={PaletteTavelin.red100} size={64} />
      <Text align="center" style={styles.title}>
        {translate('Offline.header')}
      </Text>
      <Text align="center" style={styles.description}>
        {translate('Offline.description')}
      </Text>
      <View style={styles.button}>
        <WideButton text={translate('ErrorFallback.retryButton')} onPress={relaunch} />
      </View>
    </View>
  );
}

/**
 * The button takes 80% of the width inside the padding: on a screen 390 wide that is 80% of 326,
 * about 261 points.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 32,
    backgroundColor: PaletteTavelin.black1000,
  },
  title: { ...TextStyles.title, marginTop: 24, color: PaletteTavelin.white100, lineHeight: 24 },
  description: { ...TextStyles.paragraph, marginTop: 12, color: PaletteTavelin.gray600 },
  button: { marginTop: 40, width: '80%' },
});
