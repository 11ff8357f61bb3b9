import { StyleSheet, View } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { showGenericErrorAlert } from '@/shell/alerts';
import { useBusyAction } from '@/shell/hooks';
import { AuthService, MfaTypes } from '@/shell/services/auth';
import { showDropdown } from '@/store/alert';
import { useAppDispatch } from '@/store/hooks';
import { buildTranslate } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit';
import { useFactorVerification } from './useFactorVerification';
import { VerificationPage } from './VerificationPage';

const translate = buildTranslate('screens.securityStack.verifySMS');
const resentTexts = buildTranslate('screens.Login.MFA.resendCodeDropdown');

const textMessage = {
  type: MfaTypes.SMS,
  verify: (_: unknown, code: string) => AuthService.verifyUserPhoneNumber(code),
  successTexts: {
    title: translate('successBannerTitle'),
    message: translate('successBannerSubtitle'),
  },
};

export function SMSVerification() {
  const verification = useFactorVerification(textMessage);
  const { isResendLoading, onResendCode } = useResendCode();
  return (
    <VerificationPage
      {...verification}
      title={translate('expandedTitle')}
      description={translate('description')}
    >
      <View style={styles.resend}>
        {isResendLoading ? (
          <LoadingIndicator />
        ) : (
          <TextOnlyButton
            text={translate('resendCode')}
            textColor={PaletteTavelin.gray600}
            textStyle={styles.link}
            style={styles.linkPlace}
            onPress={onResendCode}
          />
        )}
      </View>
    </VerificationPage>
  );
}

function useResendCode() {
  const dispatch = useAppDispatch();

  const [onResendCode, isResendLoading] = useBusyAction(async () => {
    try {
      await AuthService.initiateUserPhoneNumberVerification();
      const texts = { title: resentTexts('title'), message: resentTexts('subtitle') };
      dispatch(showDropdown({ type: 'success', ...texts }));
    } catch (error) {
      console.warn(error);
      showGenericErrorAlert((error as Error).message);
      SentryService.captureExceptionWithScope(error, { action: 'Resend 2FA code' });
    }
  });

  return { isResendLoading, onResendCode };
}

const styles = StyleSheet.create({
  resend: { height: 50, alignItems: 'center', justifyContent: 'center' },
  link: { ...TextStyles.label, textDecorationLine: 'underline' },
  linkPlace: { paddingVertical: 12 },
});
