/*
 * Offers the operating modes as radio buttons inside a row that opens and closes. The parent holds
 * both the chosen mode and the open state, and the field only reports presses through onChoose and
 * onOpenChange.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { onSpaceBar } from '@/legacy/components/spaceBar';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { FieldRow } from './FieldRow';
import { type OperatingMode, translate } from './form';

/**
 * The Record type demands a text for each mode, so a mode added to the type fails to compile until
 * it is named here. The texts are read once, when the module loads.
 */
const modeTexts: Record<OperatingMode, string> = {
  TIME_OF_USE: translate('savingsMode'),
  SELF_CONSUMPTION: translate('selfConsumption'),
  BACKUP: translate('fullBackup'),
  UNKNOWN: translate('iDontKnow'),
};

/**
 * The buttons follow the order of the keys above, from TIME_OF_USE to UNKNOWN. Object.keys is
 * typed as plain strings, hence the cast.
 */
const modes = Object.keys(modeTexts) as OperatingMode[];

interface Choice {
  chosen?: OperatingMode;
  onChoose: (mode: OperatingMode) => void;
}

export function OperatingModeField({
  isOpen,
  onOpenChange,
  ...choice
}: Choice & { isOpen: boolean; onOpenChange: (isOpen: boolean) => void }) {
  const label = translate('operatingModeLabel');
  // Before a mode is chosen the value is undefined, so the closed row shows its label alone and no
  // button is checked.
  return (
    <FieldRow
      label={label}
      value={choice.chosen && modeTexts[choice.chosen]}
      isOpen={isOpen}
      onPress={() => onOpenChange(!isOpen)}
      testID="calibrate-battery-mode"
    >
      <View role="radiogroup" aria-label={label} style={styles.list}>
        {modes.map((mode) => (
          <OperatingModeButton key={mode} mode={mode} {...choice} />
        ))}
      </View>
    </FieldRow>
  );
}

export function OperatingModeButton({ mode, chosen, onChoose }: Choice & { mode: OperatingMode }) {
  // Shared by the tap and the space bar, so both choose in the same way.
  const choose = () => onChoose(mode);
  return (
    <TouchableOpacity
      role="radio"
      aria-checked={mode === chosen}
      onPress={choose}
      {...onSpaceBar(choose)}
      style={[styles.button, mode === chosen && styles.chosen]}
    >
      <Text style={styles.text}>{modeTexts[mode]}</Text>
    </TouchableOpacity>
  );
}

/**
 * Each button has a border, transparent until chosen, so choosing one changes its colour without
 * shifting the layout.
 */
const styles = StyleSheet.create({
  list: { gap: 8, paddingBottom: 10 },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 12,
    borderWidth: 1.5,
    borderColor: PaletteTavelin.transparent,
    backgroundColor: PaletteTavelin.black200,
  },
  chosen: { borderColor: PaletteTavelin.white100 },
  text: { ...TextStyles.body, color: PaletteTavelin.white100 },
});
