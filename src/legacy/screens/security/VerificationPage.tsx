/*
 * Lays out the code entry for a second factor, with no state of its own. The code, the error and
 * the loading flag come from `useFactorVerification`, and typed digits go back through `setCode`.
 * The error is passed on twice: the field shows it, and the page scrolls to it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { OTPTextInput } from '@/legacy/components/forms/OTPTextInput';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit';
import { SecurityPage } from './SecurityPage';
import { OTP_LENGTH, type useFactorVerification } from './useFactorVerification';

/**
 * Takes the hook's whole result as props, so a screen can spread it, and a change to what the hook
 * returns reaches this type by itself.
 */
interface VerificationPageProps extends ReturnType<typeof useFactorVerification> {
  title: string;
  description: string;
  children?: ReactNode;
}

/** Asks for the first code of a second factor. The last digit starts the check. */
export const VerificationPage = ({
  title,
  description,
  code,
  setCode,
  isLoading,
  error,
  submit,
  children,
}: VerificationPageProps) => (
  <SecurityPage title={title} description={description} error={error}>
    <Text style={styles.label}>{i18n.t('screens.securityStack.common.enterCode')}</Text>
    <OTPTextInput
      value={code}
      numberOfDigits={OTP_LENGTH}
      onChangeValue={setCode}
      onFilled={submit}
      error={error}
    />
    {children}
    <View style={styles.progress}>{isLoading && <LoadingIndicator />}</View>
  </SecurityPage>
);

/**
 * The progress row has a fixed height, so the indicator comes and goes without moving the page.
 */
const styles = StyleSheet.create({
  label: {
    ...TextStyles.labelLarge,
    marginTop: 32,
    marginBottom: 12,
    color: PaletteTavelin.white100,
  },
  progress: { height: 56, marginTop: 16 },
});
