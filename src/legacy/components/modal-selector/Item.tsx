/*
 * Draws one entry of a choice list as a wide button, with its label on the left and a round mark
 * on the right.
 */
import { StyleSheet, View } from 'react-native';
import { Row } from '../Row';
import { Text } from '../Text';
import { PaletteTavelin, TextStyles } from '../theme';
import { WideButton } from '../WideButton';

/**
 * The list uses `value` as its key and `label` to find the marked entry, so both should be unique
 * within one list.
 */
export interface ModalSelectorItem {
  label: string;
  value: string;
  disabled?: boolean;
}

interface ItemProps extends ModalSelectorItem {
  isSelected: boolean;
  onPress: (item: ModalSelectorItem) => void;
  testID?: string;
}

/**
 * A press builds a new object from the props, so the receiver can't compare it by identity with
 * the entry in its data. `disabled` arrives as false where the entry left it out.
 */
export const Item = ({
  label,
  value,
  disabled = false,
  isSelected,
  onPress,
  testID,
}: ItemProps) => (
  <WideButton
    containerStyle={styles.button}
    disabled={disabled}
    isCurrent={isSelected}
    onPress={() => onPress({ value, label, disabled })}
    testID={testID}
  >
    <Row alignItems="center" style={styles.row}>
      <Text style={[styles.label, disabled && styles.dimmed]}>{label}</Text>
      <View style={[styles.dot, isSelected && styles.selected]} />
    </Row>
  </WideButton>
);

/**
 * The border lies inside the dot's 25 points, so a selected dot keeps its size: 8 on each side
 * leave a centre of 9.
 */
const styles = StyleSheet.create({
  button: { height: 80, marginTop: 10 },
  row: { flex: 1, columnGap: 12, paddingHorizontal: 18 },
  label: { ...TextStyles.label, flex: 1, lineHeight: 20, color: PaletteTavelin.white100 },
  dimmed: { opacity: 0.5 },
  dot: { width: 25, height: 25, borderRadius: 13, backgroundColor: PaletteTavelin.gray100 },
  selected: {
    borderWidth: 8,
    borderColor: PaletteTavelin.white100,
    backgroundColor: PaletteTavelin.black100,
  },
});
