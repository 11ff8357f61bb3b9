/*
 * Lets the user choose which charge the backup times are based on, the current one or a full one.
 * The choice itself lives with the caller, which passes in the value and its setter; a tap reports
 * the new charge and closes the modal.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { ModalHandler } from '@/shell/modals';
import { i18n } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { BatterySelectionCard } from './BatterySelectionCard';
import { Charge, type ChargeChoice, getChargeTextMap, useBatteryPercentage } from './charge';

/**
 * Read once when the module loads. It serves as the visible heading and as the spoken name of the
 * radio group.
 */
const title = i18n.t('common.backupPriorities.chargeSelection.title');

export function BackupChargeSelectionModal({ selectedCharge, setSelectedCharge }: ChargeChoice) {
  const percentage = useBatteryPercentage();
  // Builds the props that both cards have in common. The percentage is passed separately, since it
  // is live for the current charge and fixed at 100 for the full one.
  const cardOf = (charge: Charge) => ({
    title: getChargeTextMap(charge),
    isSelected: charge === selectedCharge,
    onPress() {
      setSelectedCharge(charge);
      ModalHandler.close();
    },
  });
  return (
    <View style={styles.modal}>
      <Text role="heading" maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.title}>
        {title}
      </Text>
      <View role="radiogroup" aria-label={title} style={styles.cards}>
        <BatterySelectionCard {...cardOf(Charge.CURRENT_CHARGE)} batteryPercentage={percentage} />
        <BatterySelectionCard {...cardOf(Charge.FULL_CHARGE)} batteryPercentage={100} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  modal: { paddingHorizontal: 24, paddingTop: 36, paddingBottom: 56, gap: 24 },
  title: { ...TextStyles.title, color: PaletteTavelin.white100, textAlign: 'center' },
  cards: { gap: 10 },
});
