/*
 * Fetches a key when the screen opens, shows it as a picture and as text, and leads on to the
 * check of the first code. `SetupTOTP` owns the key and the failure flag, while the loading flag
 * comes from the MFA context. `SecurityKey` gets the key as a prop and takes the account's email
 * from the same context for the picture's link. If no key arrives, a page with a retry takes the
 * place of the whole screen.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { copyToClipboard } from '@/legacy/components/copyToClipboard';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit';
import { CopyGlyph } from './glyphs';
import { KeyPicture } from './KeyPicture';
import { useMFAConfigContext } from './MFAConfig';
import { SecurityPage } from './SecurityPage';

const translate = buildTranslate('screens.securityStack.setupTOTP');

/** Hands over the key from which an authenticator app makes its codes. */
export function SetupTOTP() {
  const { getTOTPKey, loadingTOTPkey } = useMFAConfigContext();
  const [code, setCode] = useState('');
  // Kept apart from `code`, because an empty code also occurs before the first load has ended,
  // when nothing has failed yet.
  const [hasFailed, setFailed] = useState(false);
  // Serves both the first load and the retry. Clearing the flag first brings the normal page back,
  // with its loading state, while the new request runs.
  const load = async () => {
    setFailed(false);
    const key = await getTOTPKey();
    setCode(key ?? '');
    // A missing key and an empty one both count as a failure, so the page never stays open with
    // nothing to scan.
    setFailed(!key);
  };
  // An effect event may be called from the effect without being a dependency, so a render doesn't
  // ask for another key.
  const loadAtFirst = useEffectEvent(load);
  useEffect(() => void loadAtFirst(), []);

  // This page has no button to the next step, so nobody gets to the code check from here without a
  // key.
  if (hasFailed) {
    return (
      <SecurityPage>
        <NotLoaded message={translate('notLoaded')} onTryAgain={load} />
      </SecurityPage>
    );
  }
  return (
    <SecurityPage
      footer={
        <ButtonFlat
          text={translate('cta')}
          color={PaletteTavelin.green100}
          loading={loadingTOTPkey}
          onPress={() => NavigationService.navigate(Routes.VERIFY_TOTP)}
          customStyle={styles.button}
          testID="setup-totp-button"
        />
      }
    >
      <SecurityKey code={code} isLoading={loadingTOTPkey} />
      <Text role="heading" style={styles.title}>
        {translate('instructionsTitle')}
      </Text>
      <SecurityStep index={1} text={translate('steps.first')} />
      <SecurityStep index={2} text={translate('steps.second')} />
      <SecurityStep index={3} text={translate('steps.third')} />
    </SecurityPage>
  );
}

/** Groups of four are easier to type off, and break over lines. */
const inGroups = (key: string) => key.match(/.{1,4}/g)?.join(' ');

/** The key as a picture to scan and as a text; a press copies it. */
export function SecurityKey({ code, isLoading }: { code: string; isLoading: boolean }) {
  // The picture's link and the clipboard get the code as it came; only the text on screen is
  // upper-cased and grouped. For example, "abcdefghij" is shown as "ABCD EFGH IJ" but copied
  // unchanged.
  const { currentUser } = useMFAConfigContext();
  // Without a loaded user or an email, the link is made with an empty account name.
  const account = currentUser.current?.attributes?.email ?? '';
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-label={translate('clipboardLabel')}
      disabled={isLoading}
      onPress={copyToClipboard(code)}
      testID="security-key"
      style={styles.card}
    >
      {isLoading && <LoadingIndicator />}
      {!isLoading && !!code && (
        <>
          <KeyPicture
            text={AuthService.generateTOTPLinkForAuthenticatorApp(account, code, 'Home')}
            size={176}
            label={translate('title')}
          />
          <Text align="center" style={styles.key}>
            {inGroups(code.toUpperCase())}
          </Text>
        </>
      )}
      <View style={styles.copy}>
        <CopyGlyph size={24} color={PaletteTavelin.white100} />
        <Text style={styles.copyLabel}>{translate('clipboardLabel')}</Text>
      </View>
    </TouchableOpacity>
  );
}

/**
 * The text takes the width beside the number, so a long step wraps there instead of running off
 * the screen.
 */
const SecurityStep = ({ index, text }: { index: number; text: string }) => (
  <View style={styles.step}>
    <View style={styles.number}>
      <Text style={styles.stepText}>{index}</Text>
    </View>
    <Text style={[styles.stepText, styles.fill]}>{text}</Text>
  </View>
);

/**
 * The card's minimum height keeps it from collapsing while the key is loading. A radius of 15 on a
 * box of 30 by 30 makes the step number's frame a circle.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 210,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 20,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
  },
  key: {
    color: PaletteTavelin.white100,
    fontFamily: FontsTavelin.medium,
    fontSize: 26,
    lineHeight: 32,
  },
  copy: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  copyLabel: { ...TextStyles.label, color: PaletteTavelin.white100 },
  title: {
    marginTop: 24,
    color: PaletteTavelin.white100,
    fontFamily: FontsTavelin.semiBold,
    fontSize: 18,
  },
  step: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 16 },
  number: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    borderWidth: 1,
    borderColor: PaletteTavelin.gray600,
  },
  stepText: { ...TextStyles.paragraph, color: PaletteTavelin.white100 },
  fill: { flex: 1 },
  button: { height: 56 },
});
