import { StyleSheet, View } from 'react-native';
import { useResendCode } from '@/legacy/components/forms/useResendCode';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { AuthService, MfaTypes } from '@/shell/services/auth';
import { buildTranslate } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit';
import { useFactorVerification } from './useFactorVerification';
import { VerificationPage } from './VerificationPage';

const translate = buildTranslate('screens.securityStack.verifySMS');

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
  const { isResendLoading, isResendPaused, onResendCode } = useResendCode(() =>
    AuthService.initiateUserPhoneNumberVerification(),
  );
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
            textStyle={[styles.link, isResendPaused && styles.paused]}
            style={styles.linkPlace}
            disabled={isResendPaused}
            onPress={onResendCode}
          />
        )}
      </View>
    </VerificationPage>
  );
}

const styles = StyleSheet.create({
  resend: { height: 50, alignItems: 'center', justifyContent: 'center' },
  link: { ...TextStyles.label, textDecorationLine: 'underline' },
  paused: { opacity: 0.4 },
  linkPlace: { paddingVertical: 12 },
});
