/*
 * Takes a new password twice and submits it with the address and code from the reset link.
 * `submit` checks the input and then calls `send`, which runs either the real request in `save`
 * or, with `hiddenAccess`, the imitation in `pretend`. One `error` string is shared by both
 * fields. Going back runs `leave`, which picks the destination from the state of the app and the
 * session.
 */
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { sleep } from '@/core/utilities';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { PasswordRules } from '@/legacy/components/forms/PasswordRules';
import { Text } from '@/legacy/components/Text';
import { Title } from '@/legacy/components/Title';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { redirectUser } from '@/legacy/navigation/redirectUser';
import { tellInAlert } from '@/shell/graphql/requestErrors';
import { useBusyAction, useOwnScreen } from '@/shell/hooks';
import type { RouteProps } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { AuthService, getUserId } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { clearErrorAndSave, passwordValidator } from '@/shell/validation';
import { store } from '@/store';
import { showDropdown } from '@/store/alert';
import { useAppDispatch } from '@/store/hooks';
import { buildTranslate, i18n } from '@/texts/legacy';
import { MARGIN_INPUT } from './constants';
import { submitErrorText } from './resetErrors';
import { SignInPage } from './SignInPage';
import { SubmitButton } from './SubmitButton';
import { useWayBack } from './useBackToSignIn';

const translate = buildTranslate('screens.ResetPassword');
const testingTexts = buildTranslate('screens.TestingScreen');

/**
 * Leads the user back to where they were, since the reset link signs nobody out. If the link has
 * started the app and somebody is signed in, the start-up goes on.
 */
async function leave(): Promise<void> {
  // An app that is already open needs no session lookup, so this case is settled first.
  if (NavigationService.isAppOpen()) return NavigationService.navigateToApp();
  // Demo mode counts as being signed in. It's tested first, so the user id is only awaited outside
  // demo mode.
  const isSomebodyIn = store.getState().app.isDemoMode || (await getUserId());
  if (!isSomebodyIn) return NavigationService.navigateToAuth();
  // The loading screen is opened before the redirect is awaited, so it's the one requested while
  // `redirectUser` works out where to go.
  NavigationService.navigate(Routes.APP_LOADING_GUARD);
  await redirectUser(store.dispatch);
}

/** Takes the new password of somebody who has followed a reset link. */
export function ResetPassword({ route }: RouteProps<typeof Routes.FORGOT_PASSWORD>) {
  // Each parameter has a default, so the testing mode can open this screen with `hiddenAccess`
  // alone and leave the address and code empty.
  const { _email = '', _code = '', hiddenAccess = false } = route.params ?? {};
  const dispatch = useAppDispatch();
  const [password, setPassword] = useState('');
  const [repeated, setRepeated] = useState('');
  const [error, setError] = useState('');
  const repeatField = useRef<TextInput>(null);
  const { isInFront } = useOwnScreen();
  useWayBack(leave);

  // Reports each failure to Sentry, whether or not the user still sees the form. The text then
  // goes into the form if this screen is in front, and into an alert if not, since an error set on
  // a covered form would go unnoticed. The failure isn't thrown on, so `send` ends normally in
  // both cases.
  async function save() {
    try {
      await AuthService.forgotPasswordSubmit(_email, _code, password, isInFront);
    } catch (failure) {
      SentryService.captureExceptionWithScope(failure, { deep_linking: 'reset_password_submit' });
      if (isInFront()) setError(submitErrorText(failure));
      else tellInAlert(failure, submitErrorText(failure));
    }
  }

  // Waits three seconds in place of a request, then shows the success message. No password is
  // sent, and the address and code aren't used.
  async function pretend() {
    await sleep(3000);
    dispatch(
      showDropdown({
        type: 'success',
        title: testingTexts('dropdownTitle'),
        message: testingTexts('dropdownSubtitle'),
      }),
    );
  }

  // Only the action differs between the modes. The checks in `submit` and the button's spinner are
  // the same, so the testing mode shows the form as it really behaves.
  const [send, loading] = useBusyAction(hiddenAccess ? pretend : save);

  // The old error is cleared first, then the rules are checked before the repetition. Two entries
  // that differ, the first of them too weak, give only the message about the requirements.
  async function submit() {
    setError('');
    if (!passwordValidator.validate(password)) {
      return setError(i18n.t('errors.passwordRequirements'));
    }
    // The comparison is exact: a trailing space or another case counts as a mismatch.
    if (repeated !== password) return setError(i18n.t('errors.passwordMismatch'));
    await send();
  }

  // Both fields are marked when there's an error, but only the second shows its text, so the
  // message appears once. The first field's return key moves the focus on, and
  // `submitBehavior="submit"` keeps the keyboard open meanwhile.
  return (
    <SignInPage keyboardOffset={-150}>
      {hiddenAccess && (
        <Text align="center" style={styles.testing}>
          {testingTexts('title')}
        </Text>
      )}
      <View style={styles.heading}>
        <Title>{translate('title')}</Title>
        <Text style={styles.subtitle}>{translate('subtitle')}</Text>
      </View>
      <FormTextInput
        value={password}
        onChangeText={clearErrorAndSave(setPassword, setError)}
        floatingLabel
        isPassword
        placeholder={translate('passwordPlaceholder')}
        error={!!error}
        autoComplete="new-password"
        textContentType="newPassword"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => repeatField.current?.focus()}
        styleContainer={styles.field}
        testID="reset-password-input"
      />
      <FormTextInput
        ref={repeatField}
        value={repeated}
        onChangeText={clearErrorAndSave(setRepeated, setError)}
        floatingLabel
        isPassword
        placeholder={translate('confirmPlaceholder')}
        error={!!error}
        errorMessage={error}
        autoComplete="new-password"
        textContentType="newPassword"
        returnKeyType="done"
        onSubmitEditing={Keyboard.dismiss}
        styleContainer={styles.field}
        testID="reset-password-repeat-input"
      />
      <PasswordRules />
      <SubmitButton text={translate('submitButton')} loading={loading} onPress={submit} />
    </SignInPage>
  );
}

const styles = StyleSheet.create({
  testing: { marginTop: -24, marginBottom: 16 },
  heading: { marginBottom: 24 },
  subtitle: { ...TextStyles.paragraphLarge, marginTop: 8, color: PaletteTavelin.gray1700 },
  field: { marginBottom: MARGIN_INPUT },
});
