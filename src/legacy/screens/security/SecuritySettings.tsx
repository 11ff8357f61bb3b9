/*
 * Shows the two kinds of second factor and sends a press on to the right screen. Both options are
 * worked out from the single `MFAChallenge` value of the MFA context, so they can't both be
 * active. The page keeps no state of its own: when the context value changes, the options follow.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import type { PlainRoute } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { MfaTypes } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate } from '@/texts/legacy';
import { ClockGlyph, MessageGlyph } from './glyphs';
import { useMFAConfigContext } from './MFAConfig';
import { SecurityOption } from './SecurityOption';
import { SecurityPage } from './SecurityPage';

const translate = buildTranslate('screens.securityStack.securitySettings');

/** Offers the kinds of second factor. Only one can be on. */
export function SecuritySettings() {
  const { MFAChallenge } = useMFAConfigContext();
  // The text has to come as a pair: a bold opening and the rest of the note.
  const [headsUp, oneAtATime] = translate('headsUp');

  // With NOMFA both options are open and lead to their set-up. With SMS, the SMS option is active
  // and the TOTP one is disabled. A value that is neither NOMFA nor one of the two kinds disables
  // both, which keeps the user out of set-up while the current factor is unknown.
  const optionOf = (type: MfaTypes, setUpRoute: PlainRoute) => ({
    active: MFAChallenge === type,
    disabled: MFAChallenge !== MfaTypes.NOMFA && MFAChallenge !== type,
    // A factor that is on opens its own page instead of being set up again.
    onPress: () =>
      MFAChallenge === MfaTypes.NOMFA
        ? NavigationService.navigate(setUpRoute)
        : NavigationService.navigate(Routes.MFA_ENABLED, { MFAType: MFAChallenge }),
  });

  return (
    <SecurityPage description={translate('description')}>
      <View style={styles.options}>
        <SecurityOption
          {...optionOf(MfaTypes.SMS, Routes.SETUP_SMS)}
          label={translate('options.useSMS')}
          Glyph={MessageGlyph}
          testID="security-option-sms"
        />
        <SecurityOption
          {...optionOf(MfaTypes.TOTP, Routes.SETUP_TOTP)}
          label={translate('options.useAuthApp')}
          Glyph={ClockGlyph}
          testID="security-option-totp"
        />
      </View>
      <Text style={styles.note}>
        <Text style={[styles.note, styles.bold]}>{headsUp}</Text>
        {oneAtATime}
      </Text>
    </SecurityPage>
  );
}

const styles = StyleSheet.create({
  options: { gap: 12, marginVertical: 32 },
  note: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  bold: { color: PaletteTavelin.white100, fontFamily: FontsTavelin.bold },
});
