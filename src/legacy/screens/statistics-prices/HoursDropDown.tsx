/*
 * Shows an hour in a pressable field and lets it be changed on a wheel in a modal window. Turning
 * the wheel changes only the hour held here; the parent hears of it when Done is pressed. Closing
 * the window in another way leaves the parent's value alone, though the wheel's position is kept
 * for the next opening.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { PaletteTavelin } from '@/legacy/components/theme';
import { FullScreenModal } from '@/platform/FullScreenModal';
import { useOnLeave } from '@/shell/hooks';
import { type ColorToken, Icon, type IconName, TEXT_VARIANTS, Text, Touchable } from '@/ui-kit';
import { TimePicker, TimePickerVariant } from './TimePicker';

/**
 * Passed on under this name so that a form can choose a variant without importing the picker.
 */
export const HoursDropDownVariant = TimePickerVariant;

const ICON_SIZE = 24;
const SELECTED_COLOR = 'neutral.900';
const UNSELECTED_COLOR = 'neutral.500';

/**
 * The empty check comes first, so a field without an hour shows the arrow even if isError is true.
 * The warning and the check mark are for chosen hours only.
 */
function getHoursDropDownIconProps(
  selected: string,
  isError: boolean,
): { iconName: IconName; iconColor: ColorToken } {
  if (!selected) return { iconName: 'dropDown', iconColor: 'neutral.1000' };
  if (isError) return { iconName: 'warning', iconColor: 'system.critical' };
  return { iconName: 'check', iconColor: 'mint.400' };
}

interface HoursDropDownProps {
  variant: TimePickerVariant;
  /** The title of the wheel's window. */
  title: string;
  /**
   * Also the first part of the accessible name; once an hour is chosen, that hour follows after a
   * comma.
   */
  placeholder: string;
  /** The chosen hour as it is shown; empty while there is none. */
  selected: string;
  /** Where the wheel stands at first; later it opens where it was left. */
  defaultTimeIndex: number;
  isError: boolean;
  /**
   * Gets the index of the wheel's row, which is the hour as a number from 0, not the text shown in
   * the field.
   */
  onValueChange: (hour: number) => void;
}

/** A field that shows an hour, and opens a wheel to choose it. */
export function HoursDropDown({
  variant,
  title,
  placeholder,
  selected,
  defaultTimeIndex,
  isError,
  onValueChange,
}: HoursDropDownProps) {
  const [isOpen, setOpen] = useState(false);
  // The default is read on the first render only. If the wheel isn't moved, Done reports this
  // value: a default of 16 calls onValueChange(16), so accepting the preset hour counts as a
  // choice.
  const [hour, setHour] = useState(defaultTimeIndex);
  const { iconName, iconColor } = getHoursDropDownIconProps(selected, isError);

  // Puts the keyboard away first, since a price field of the same form may still have it open.
  const open = () => {
    Keyboard.dismiss();
    setOpen(true);
  };
  const close = () => setOpen(false);
  // Like a close request from the modal, this closes the window without calling onValueChange.
  useOnLeave(close);
  const choose = () => {
    onValueChange(hour);
    close();
  };

  return (
    <>
      <Touchable
        dims
        aria-label={selected ? `${placeholder}, ${selected}` : placeholder}
        aria-expanded={isOpen}
        onPress={open}
        style={styles.field}
      >
        <Text
          variant={TEXT_VARIANTS.FORM_FIELD.LARGE}
          numberOfLines={1}
          adjustsFontSizeToFit
          // As large as the prices above, which don't grow either.
          allowFontScaling={false}
          color={selected ? SELECTED_COLOR : UNSELECTED_COLOR}
          style={styles.text}
          testID={selected ? 'selected-text' : 'placeholder-text'}
        >
          {selected || placeholder}
        </Text>
        <Icon name={iconName} color={iconColor} size={ICON_SIZE} testID="dropdown-icon" />
      </Touchable>
      <FullScreenModal
        name={title}
        visible={isOpen}
        onRequestClose={close}
        animationType="fade"
        transparent
        statusBarTranslucent
      >
        <View style={styles.backdrop}>
          <TimePicker
            variant={variant}
            title={title}
            defaultSelectedIndex={hour}
            onTimeChange={setHour}
            handleOnPress={choose}
          />
        </View>
      </FullScreenModal>
    </>
  );
}

const styles = StyleSheet.create({
  field: {
    flex: 1,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.white100,
  },
  text: { flex: 1 },
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
});
