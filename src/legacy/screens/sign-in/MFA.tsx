import type { StackScreenProps } from '@react-navigation/stack';
import { useLayoutEffect } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { OTPTextInput } from '@/legacy/components/forms/OTPTextInput';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { headerGenerator } from '@/legacy/navigation/headers/headerGenerator';
import {
  DEFAULT_CONTAINER_STYLE,
  DEFAULT_TITLE_STYLE,
} from '@/legacy/navigation/headers/headerStyles';
import { useStatusBarStyle } from '@/shell/hooks';
import { MfaTypes } from '@/shell/services/auth';
import { buildTranslate, i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit';
import { CODE_LENGTH, useMFA } from './useMFA';

export type MFAParams = {
  challengeName: string;
  _email: string;
  /** For another code: the provider sends one with each sign-in. */
  _password: string;
  selectedBuildingId?: string;
};

const authenticatorTexts = buildTranslate('screens.Login.MFA.TOTP');
const messageTexts = buildTranslate('screens.Login.MFA.SMS');

const BackButton = () => <NavigationBackButton />;

/** Asks for the code that a sign-in needs beside the password. */
export function MFA({ route, navigation }: StackScreenProps<{ MFA: MFAParams }, 'MFA'>) {
  const { challengeName, _email, _password, selectedBuildingId } = route.params;
  const { bottom } = useSafeAreaInsets();
  const { otp, setOtp, otpError, isLoading, isResendLoading, ...mfa } = useMFA();
  const translate = challengeName === MfaTypes.TOTP ? authenticatorTexts : messageTexts;
  const title = translate('title');
  useStatusBarStyle('light-content');

  useLayoutEffect(() => {
    navigation.setOptions({
      header: headerGenerator({
        containerStyle: DEFAULT_CONTAINER_STYLE,
        title,
        titleStyle: DEFAULT_TITLE_STYLE,
        LeftComponent: BackButton,
      }),
    });
  }, [navigation, title]);

  const verify = () => {
    Keyboard.dismiss();
    mfa.onMFAVerification(_email, selectedBuildingId);
  };

  return (
    <ScrollView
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
        value={otp}
        numberOfDigits={CODE_LENGTH}
        onChangeValue={setOtp}
        onFilled={verify}
        error={otpError}
      />
      <View style={styles.resend}>
        {isResendLoading ? (
          <LoadingIndicator />
        ) : (
          <TextOnlyButton
            text={i18n.t('screens.securityStack.verifySMS.resendCode')}
            textColor={PaletteTavelin.gray600}
            textStyle={styles.link}
            style={styles.linkPlace}
            onPress={() => mfa.onResendCode(_email, _password)}
          />
        )}
      </View>
      <View style={styles.progress}>{isLoading && <LoadingIndicator />}</View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 24, paddingTop: 32 },
  title: {
    color: PaletteTavelin.white100,
    fontFamily: FontsTavelin.semiBold,
    fontSize: 24,
    lineHeight: 30,
  },
  description: { marginTop: 12, color: PaletteTavelin.gray600, fontSize: 16, lineHeight: 22 },
  label: {
    marginTop: 40,
    marginBottom: 16,
    color: PaletteTavelin.white100,
    fontFamily: FontsTavelin.medium,
    fontSize: 16,
  },
  resend: { height: 50, justifyContent: 'center' },
  link: { fontFamily: FontsTavelin.medium, fontSize: 14, textDecorationLine: 'underline' },
  linkPlace: { paddingVertical: 12 },
  progress: { flexGrow: 1, minHeight: 56, justifyContent: 'flex-end' },
});
