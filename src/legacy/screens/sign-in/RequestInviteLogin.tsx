import { Keyboard, StyleSheet } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { Title } from '@/legacy/components/Title';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useStateSafe } from '@/shell/hooks';
import { AuthService } from '@/shell/services/auth';
import { clearErrorAndSave, isEmailAddress } from '@/shell/validation';
import { buildTranslate, i18n } from '@/texts/legacy';
import { EmailField } from './EmailField';
import { SignInPage } from './SignInPage';
import { SubmitButton } from './SubmitButton';
import { useBackToSignIn } from './useBackToSignIn';

const translate = buildTranslate('screens.RequestInviteLogin');

interface RequestInviteLoginProps {
  route: { params?: { hideBackButton?: boolean } };
}

/** Sends an invitation again to the address that is typed here. */
export function RequestInviteLogin({ route }: RequestInviteLoginProps) {
  const hideBackButton = route.params?.hideBackButton ?? false;
  const [email, setEmail] = useStateSafe('');
  const [error, setError] = useStateSafe('');
  const [loading, setLoading] = useStateSafe(false);
  useBackToSignIn(hideBackButton);

  async function submit() {
    Keyboard.dismiss();
    if (loading) return;
    if (!email) return setError(i18n.t('errors.emptyEmail'));
    if (!isEmailAddress(email)) return setError(i18n.t('errors.invalidEmail'));
    await AuthService.resendInvite(email, true, setLoading, setError);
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
  paragraph: { marginTop: 12, color: PaletteTavelin.gray1700, fontSize: 16, lineHeight: 22 },
  last: { marginBottom: 24 },
});
