/*
 * Holds the user at a page of changed terms until the box is ticked and the acceptance has been
 * sent. The tick lives in local state and enables the button, which runs `accept` with the user id
 * from the store. Once that succeeds the app opens, while the way back leads to a sign-out
 * instead.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TermsOfServiceAndPrivacyPolicyCheckButton } from '@/legacy/components/forms/TermsOfServiceAndPrivacyPolicyCheckButton';
import { termsOfServiceTexts } from '@/legacy/components/forms/termsOfService';
import { PaletteTavelin } from '@/legacy/components/theme';
import { userAcceptToS } from '@/legacy/navigation/acceptTerms';
import { useBusyAction, useOwnScreen, useStatusBarStyle } from '@/shell/hooks';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { useAppSelector } from '@/store/hooks';
import { userIdSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { Button, Icon, Text } from '@/ui-kit';
import { useWayBack } from './useBackToSignIn';

/** Asks the user to accept changed terms before the app opens. */
export function PrivacyPolicyAndToS() {
  const { top, bottom } = useSafeAreaInsets();
  const screen = useOwnScreen();
  const userId = useAppSelector(userIdSelector);
  // Starts unticked on each mount, so an earlier tick that was never sent doesn't count. The same
  // value drives the check button and the `disabled` state of the continue button.
  const [policyCheck, setPolicyCheck] = useState(false);
  useStatusBarStyle('light-content');
  // The app doesn't open until the user has accepted, so going back signs them out.
  useWayBack(() => AuthService.logOut());

  // The acceptance is awaited first, so a rejected request never reaches the navigation. The user
  // may also go back while it runs, which signs them out. The check afterwards keeps a late answer
  // from opening the app over whatever screen has come to the front since.
  const [accept, loading] = useBusyAction(async () => {
    await userAcceptToS({ userId });
    if (screen.isInFront()) NavigationService.navigateToApp();
  });

  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[styles.column, { paddingTop: top + 80, paddingBottom: bottom + 46 }]}
    >
      <View style={styles.explanation}>
        <Text variant="header3" color="neutral.000" role="heading">
          {termsOfServiceTexts('title')}
        </Text>
        <Text color="neutral.400" style={styles.subtitle}>
          {termsOfServiceTexts('subtitle')}
        </Text>
        <Text variant="primaryContentHighlight" color="neutral.000" style={styles.updates}>
          {termsOfServiceTexts('newUpdates')}
        </Text>
        {(['policy', 'termsOfService'] as const).map((page) => (
          <View key={page} style={styles.update}>
            <Icon name="check" size={24} color="system.informational" />
            <Text variant="primaryContentHighlight" color="neutral.000">
              {termsOfServiceTexts(page)}
            </Text>
          </View>
        ))}
      </View>
      <TermsOfServiceAndPrivacyPolicyCheckButton
        policyCheck={policyCheck}
        setPolicyCheck={setPolicyCheck}
        testID="terms-check"
      />
      <View style={styles.button}>
        <Button
          variant="primary"
          label={i18n.t('common.buttons.continue')}
          disabled={!policyCheck}
          loading={loading}
          onPress={accept}
        />
      </View>
    </ScrollView>
  );
}

/**
 * `column` fills at least the screen's height and `explanation` takes the spare room, which pushes
 * the check button and the continue button to the bottom. On a small screen the content is taller
 * than that and scrolls.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { flexGrow: 1, paddingHorizontal: 20 },
  explanation: { flexGrow: 1, marginBottom: 24 },
  subtitle: { marginTop: 16 },
  updates: { marginTop: 40 },
  update: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 16 },
  button: { marginTop: 35 },
});
