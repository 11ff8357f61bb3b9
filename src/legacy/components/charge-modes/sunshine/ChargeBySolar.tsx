/*
 * Shows the description, the slider for the top-up hours, a note and a link to the FAQs. Merely
 * showing it already writes the solar charge mode into the shared configuration, without a press.
 * The slider adds its hours through the same context.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { openChargeWithSunshineFAQs } from '@/legacy/components/charger-avatar/chargerLook';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { EVSE_CHARGE_MODE } from '@/store/enums';
import { useWexoDriveChargeConfigContext } from '../chargeConfigContext';
import { bySolarModalTexts } from '../texts';
import { SolarSlider } from './SolarSlider';

/** Charging from the solar power that the home doesn't use, topped up after midnight if wanted. */
export function ChargeBySolar() {
  const { updateChargeConfiguration } = useWexoDriveChargeConfigContext();
  // Runs again whenever the update function is a new one, so the context has to keep it stable:
  // otherwise the update could cause a render that causes the next update. The arrow hands its
  // result to React as a cleanup, so the update must not return a value of another kind.
  useEffect(
    () => updateChargeConfiguration({ chargeMode: EVSE_CHARGE_MODE.SOLAR_CHARGING }),
    [updateChargeConfiguration],
  );

  return (
    <View style={styles.content}>
      <Text style={styles.description}>{bySolarModalTexts('description')}</Text>
      <SolarSlider />
      <Text style={[styles.aside, styles.note]}>{bySolarModalTexts('note').trimEnd()}</Text>
      <Text allowFontScaling={false} style={styles.aside}>
        {bySolarModalTexts('visitFAQs.beforeUnderlineText')}
        <Text
          role="link"
          allowFontScaling={false}
          onPress={openChargeWithSunshineFAQs}
          style={[styles.aside, styles.link]}
          testID="wexo-faq-link"
        >
          {bySolarModalTexts('visitFAQs.underlineText')}
        </Text>
        {bySolarModalTexts('visitFAQs.afterUnderlineText')}
      </Text>
    </View>
  );
}

/**
 * The minimum height equals that of a question in the older form.
 */
const styles = StyleSheet.create({
  content: { minHeight: 380 },
  description: { ...TextStyles.body, lineHeight: 18, color: PaletteTavelin.gray600 },
  aside: { ...TextStyles.body, lineHeight: 24, color: PaletteTavelin.gray1100 },
  note: { marginTop: 70, marginBottom: 24, fontStyle: 'italic' },
  link: { textDecorationLine: 'underline' },
});
