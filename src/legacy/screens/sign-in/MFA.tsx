/*
 * Shows the page for the second sign-in code and passes what is typed to `useMFA`, which holds the
 * code, its error and the states of loading and resending. The address and building from the route
 * parameters feed that hook, while the password is used only when a new code is requested. The
 * component itself picks the texts, sets the navigation header and chooses between the form and an
 * error view. Leaving the screen calls `AuthService.leaveSignIn`.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { OTPTextInput } from '@/legacy/components/forms/OTPTextInput';
import { useScrollToError } from '@/legacy/components/forms/useScrollToError';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { headerGenerator } from '@/legacy/navigation/headers/headerGenerator';
import {
  DEFAULT_CONTAINER_STYLE,
  DEFAULT_TITLE_STYLE,
} from '@/legacy/navigation/headers/headerStyles';
import { useStatusBarStyle } from '@/shell/hooks';
import type { AuthParamList } from '@/shell/routeParams';
import type { Routes } from '@/shell/routes';
import { AuthService, MfaTypes } from '@/shell/services/auth';
import { buildTranslate, i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit';
import { CODE_LENGTH, useMFA } from './useMFA';

const authenticatorTexts = buildTranslate('screens.Login.MFA.TOTP');
const messageTexts = buildTranslate('screens.Login.MFA.SMS');

/**
 * Kept outside the component so that the header receives the same function whenever its options
 * are set, not a new one for each render.
 */
const BackButton = () => <NavigationBackButton />;

/** Asks for the code that a sign-in needs besides the password. */
export function MFA({ route, navigation }: StackScreenProps<AuthParamList, typeof Routes.MFA>) {
  const { challengeName, _email, _password, selectedBuildingId } = route.params;
  const { bottom } = useSafeAreaInsets();
  const mfa = useMFA(_email, selectedBuildingId);
  const { otpError, isLoading } = mfa;
  const page = useScrollToError(otpError);
  // Only the TOTP challenge gets the authenticator texts. Every other challenge name falls back to
  // the message texts, so a new kind of challenge needs its own case here.
  const translate = challengeName === MfaTypes.TOTP ? authenticatorTexts : messageTexts;
  const title = translate('title');
  useStatusBarStyle('light-content');

  // `addListener` returns its own unsubscribe function, and the effect hands that back as its
  // cleanup. The listener therefore goes away on unmount or when `navigation` changes.
  useEffect(() => navigation.addListener('beforeRemove', AuthService.leaveSignIn), [navigation]);

  // A layout effect sets the header before the screen is painted, so no frame shows other options
  // first. `title` is a string and is compared by value, so the header is set again only when the
  // text really differs.
  useLayoutEffect(() => {
    navigation.setOptions({
      headerShown: true,
      header: headerGenerator({
        containerStyle: DEFAULT_CONTAINER_STYLE,
        title,
        titleStyle: DEFAULT_TITLE_STYLE,
        LeftComponent: BackButton,
      }),
    });
  }, [navigation, title]);

  // This error replaces the whole form, code field included, and a retry swaps the card for a
  // spinner. The return must stay below all the hooks, because React needs the same hooks in the
  // same order on each render.
  if (mfa.homeError) {
    return (
      <View style={[styles.screen, styles.home]}>
        {isLoading ? (
          <LoadingIndicator />
        ) : (
          <NotLoaded message={mfa.homeError} onTryAgain={mfa.tryAgain} />
        )}
      </View>
    );
  }
  return (
    <ScrollView
      ref={page}
      style={styles.screen}
      contentContainerStyle={[styles.column, { paddingBottom: bottom + 24 }]}
      keyboardShouldPersistTaps="handled"
    >
      <Text role="heading" align="center" style={styles.title}>
        {translate('expandedTitle')}
      </Text>
      <Text align="center" style={styles.description}>
        {translate('description')}
      </Text>
      <Text align="center" style={styles.label}>
        {translate('cta')}
      </Text>
      <OTPTextInput
        value={mfa.otp}
        numberOfDigits={CODE_LENGTH}
        onChangeValue={mfa.setOtp}
        error={otpError}
      />
      <View style={styles.resend}>
        {mfa.isResendLoading ? (
          <LoadingIndicator />
        ) : (
          <TextOnlyButton
            text={i18n.t('screens.securityStack.verifySMS.resendCode')}
            textColor={PaletteTavelin.gray600}
            textStyle={[styles.link, mfa.isResendPaused && styles.paused]}
            style={styles.linkPlace}
            disabled={mfa.isResendPaused}
            onPress={() => mfa.onResendCode(_password)}
          />
        )}
      </View>
      <View style={styles.progress}>{isLoading && <LoadingIndicator />}</View>
    </ScrollView>
  );
}

/**
 * `resend` has a fixed height, so the fields around it don't jump when the link gives way to a
 * spinner. `progress` takes the remaining height, at least 56, and keeps its spinner at the lower
 * end.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  home: { alignItems: 'center', paddingHorizontal: 24 },
  column: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 24, paddingTop: 32 },
  title: { ...TextStyles.pageTitle, color: PaletteTavelin.white100 },
  description: { ...TextStyles.paragraphLarge, marginTop: 12, color: PaletteTavelin.gray600 },
  label: {
    ...TextStyles.labelLarge,
    marginTop: 40,
    marginBottom: 16,
    color: PaletteTavelin.white100,
  },
  resend: { height: 50, justifyContent: 'center' },
  link: { ...TextStyles.label, textDecorationLine: 'underline' },
  paused: { opacity: 0.4 },
  linkPlace: { paddingVertical: 12 },
  progress: { flexGrow: 1, minHeight: 56, justifyContent: 'flex-end' },
});
