/*
 * Collects an address, checks it and asks `AuthService` to send the invitation again. Both the
 * button and the keyboard's submit key run `submit`, which stops at the first failed check. One
 * `error` string serves the local checks and the result that the service reports, and it's shown
 * at the email field.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { Title } from '@/legacy/components/Title';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useBusyAction, useOwnScreen } from '@/shell/hooks';
import type { RouteProps } from '@/shell/routeParams';
import type { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { clearErrorAndSave, isEmailAddress } from '@/shell/validation';
import { buildTranslate, i18n } from '@/texts/legacy';
import { EmailField } from './EmailField';
import { SignInPage } from './SignInPage';
import { SubmitButton } from './SubmitButton';
import { useBackToSignIn } from './useBackToSignIn';

const translate = buildTranslate('screens.RequestInviteLogin');

/** Sends an invitation again to the address that is typed here. */
export function RequestInviteLogin({ route }: RouteProps<typeof Routes.REQUEST_INVITE_LOGIN>) {
  // Missing parameters count as `false`. The one flag goes to both the back handling and the page,
  // so the two can't disagree about the arrow.
  const hideBackButton = route.params?.hideBackButton ?? false;
  const { isInFront } = useOwnScreen();
  const [email, setEmail] = useState('');
  const [error, setError] = useState('');
  // Surrounding spaces are cut only for the request, so the field keeps what was typed. `setError`
  // is passed as `onResult`, which lets the service put its text under the field.
  const [resend, loading] = useBusyAction(() =>
    AuthService.resendInvite(email.trim(), { fromManual: true, onResult: setError, isInFront }),
  );
  useBackToSignIn(hideBackButton);

  // The empty check comes first because it has its own message. A field with only spaces isn't
  // empty and goes on to the format check.
  async function submit() {
    Keyboard.dismiss();
    if (!email) return setError(i18n.t('errors.emptyEmail'));
    if (!isEmailAddress(email)) return setError(i18n.t('errors.invalidEmail'));
    await resend();
  }

  return (
    <SignInPage hideBackButton={hideBackButton} keyboardOffset={-156}>
      <Title>{translate('title')}</Title>
      <Text style={styles.paragraph}>{translate('bulletFirst')}</Text>
      <Text style={[styles.paragraph, styles.last]}>{translate('bulletSecond')}</Text>
      <EmailField
        value={email}
        onChangeText={clearErrorAndSave(setEmail, setError)}
        placeholder={translate('inputPlaceholder')}
        error={error}
        onSubmitEditing={submit}
        testID="request-invite-email-input"
      />
      <SubmitButton text={translate('submitButton')} loading={loading} onPress={submit} />
    </SignInPage>
  );
}

const styles = StyleSheet.create({
  paragraph: { ...TextStyles.paragraphLarge, marginTop: 12, color: PaletteTavelin.gray1700 },
  last: { marginBottom: 24 },
});
