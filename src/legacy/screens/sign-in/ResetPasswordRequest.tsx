/*
 * Takes an address and asks for a password reset link. `submit` checks the input and calls
 * `sendLink`, which on success shows a message and goes back, and on failure puts the error in the
 * form or in an alert. A long press on the heading leads to the testing mode of the new password's
 * form.
 */
import { useState } from 'react';
import { Keyboard, Pressable, StyleSheet } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { Title } from '@/legacy/components/Title';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { ENV, Environment } from '@/platform/environment';
import { tellInAlert } from '@/shell/graphql/requestErrors';
import { useBusyAction, useOwnScreen } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { untilSignOut } from '@/shell/signOut';
import { isEmailAddress } from '@/shell/validation';
import { showDropdown } from '@/store/alert';
import { buildTranslate, i18n } from '@/texts/legacy';
import { EmailField } from './EmailField';
import { requestErrorText } from './resetErrors';
import { SignInPage } from './SignInPage';
import { SubmitButton } from './SubmitButton';

const translate = buildTranslate('screens.ResetPasswordRequest');

/** Opens the new password's form in its testing mode, but only in a build for the integration environment. */
function hiddenAccess(): void {
  // In other builds the long press ends here without any sign to the user.
  if (ENV !== Environment.INTEGRATION) return;
  NavigationService.navigate(Routes.AUTH, {
    screen: Routes.FORGOT_PASSWORD,
    params: { hiddenAccess: true },
  });
}

/** Sends the link with which a forgotten password is replaced. */
export function ResetPasswordRequest() {
  const { isInFront, goBack, tell } = useOwnScreen();
  const [email, setEmail] = useState('');
  const [error, setError] = useState('');

  // The message and the step back both come after the awaited request, so a failure skips them and
  // leaves the form with its address still filled in.
  const [sendLink, loading] = useBusyAction(async () => {
    try {
      await untilSignOut(AuthService.forgotPassword(email.trim().toLowerCase()));
      tell(
        showDropdown({
          type: 'success',
          title: translate('successModal.title'),
          message: translate('successModal.subtitle', { email }),
        }),
      );
      goBack();
    } catch (failure) {
      // The user may have left while the request ran. The form's error is then out of sight, so
      // the same text goes into an alert.
      if (isInFront()) setError(requestErrorText(failure));
      else tellInAlert(failure, requestErrorText(failure));
    }
  });

  // The keyboard closes only after both checks pass, so a user with a wrong address can go on
  // typing at once.
  async function submit() {
    setError('');
    if (!email) return setError(i18n.t('errors.emptyEmail'));
    if (!isEmailAddress(email)) return setError(i18n.t('errors.invalidEmailAddress'));
    Keyboard.dismiss();
    await sendLink();
  }

  // The heading is pressable only for the long press. `accessible={false}` and `tabIndex={-1}`
  // keep it from being offered as a control to screen readers and keyboard focus.
  return (
    <SignInPage keyboardOffset={-206}>
      <Pressable accessible={false} tabIndex={-1} onLongPress={hiddenAccess} style={styles.heading}>
        <Title>{translate('title')}</Title>
        <Text style={styles.subtitle}>{translate('subtitle')}</Text>
      </Pressable>
      <EmailField
        value={email}
        onChangeText={setEmail}
        placeholder={translate('inputPlaceholder')}
        error={error}
        onSubmitEditing={submit}
        testID="reset-password-request-email-input"
      />
      <SubmitButton text={translate('submitButton')} loading={loading} onPress={submit} />
    </SignInPage>
  );
}

const styles = StyleSheet.create({
  heading: { marginBottom: 24 },
  subtitle: { ...TextStyles.paragraphLarge, marginTop: 8, color: PaletteTavelin.gray1700 },
});
