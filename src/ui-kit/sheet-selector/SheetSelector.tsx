/*
 * Draws a field that looks like an input but opens a sheet when pressed. With the "dropdown"
 * variant it copies its options and renderer into the shared store and opens the sheet that reads
 * from there; otherwise it hands the current choice to `onRenderSheet` and leaves the sheet to the
 * owner. The choice always belongs to the owner and comes back in as `selectedOption`.
 */
import type { ReactNode } from 'react';
import { Keyboard } from 'react-native';
import { Box, Text, type TextProps, Touchable } from '../primitives';
import type { BodyProps } from '../sheet/Body';
import type { SheetHeaderProps } from '../sheet/SheetHeader';
import {
  BORDER_RADIUS,
  BOX_HEIGHT,
  HORIZONTAL_PADDING,
  VERTICAL_GAP,
} from '../text-input/constants';
import { InputWrapper } from '../text-input/InputWrapper';
import { ValidationIcon } from '../text-input/ValidationIcon';
import type { ColorToken } from '../theme';
import { type OnRenderItem, type Option, store } from './store';

export type SheetSelectorProps<Item extends Option> = {
  testID?: string;
  selectedOption?: Item;
  selectedOptionTextProps?: TextProps;
  options?: Item[];
  isSmall?: boolean;
  placeholder?: string;
  errorText?: string;
  showError?: boolean;
  fieldLabel?: string;
  disabled?: boolean;
  /**
   * Shown only while nothing is selected and the field is enabled, of full size and without
   * `showError`.
   */
  rightIcon?: ReactNode;
  variant?: 'dropdown';
  headerProps?: SheetHeaderProps;
  bodyProps?: BodyProps;
  /**
   * Used by the dropdown only. It has to call the `onSelectItem` it is given, which closes the
   * sheet, and to pass the choice on to the owner.
   */
  onRenderItem?: OnRenderItem<Item>;
  /**
   * Used only without the "dropdown" variant.
   */
  onRenderSheet?: (selectedOption?: Item) => void;
  showCheckIcon?: boolean;
};

/**
 * A placeholder keeps its one colour when the field is disabled; only a chosen text turns paler.
 */
const textColor = (isSelected: boolean, disabled: boolean): ColorToken => {
  if (!isSelected) return 'neutral.500';
  return disabled ? 'neutral.400' : 'neutral.1000';
};

export const SheetSelector = <Item extends Option>({
  testID,
  selectedOption,
  selectedOptionTextProps,
  options,
  isSmall = false,
  placeholder,
  errorText,
  showError = false,
  fieldLabel,
  disabled = false,
  rightIcon,
  variant,
  headerProps,
  bodyProps,
  onRenderItem,
  onRenderSheet,
  showCheckIcon = false,
}: SheetSelectorProps<Item>) => {
  // A small field shows neither the error text nor the error icon, even when `showError` is set.
  const isInError = showError && !isSmall;
  // An option without a label counts as no choice: the placeholder is shown in its own colour.
  const isSelected = Boolean(selectedOption?.label);
  const shownText = selectedOption?.label ?? placeholder;

  const openDropdown = () => {
    // Read at the press and not through the hook, so the selectors on a screen don't render again
    // whenever the dropdown opens or closes.
    const { updateStoreData, openSheet, closeSheet } = store.getState();
    // An input elsewhere may still have the focus, and its keyboard would take up the room of the
    // sheet.
    Keyboard.dismiss();
    // `onClose` comes after the spread, so that the header's button closes the dropdown whatever
    // `headerProps` hold. The cast holds because the renderer only gets options from the same
    // call, which are of type `Item`. No `onSelect` is passed, which also clears one left by an
    // earlier opener.
    updateStoreData(
      { ...headerProps, onClose: closeSheet },
      { ...bodyProps },
      options,
      onRenderItem as OnRenderItem<Option> | undefined,
    );
    // Comes after the data, or the sheet could open with the options of the selector used before.
    openSheet();
  };

  return (
    <InputWrapper
      fieldLabel={fieldLabel}
      testID={testID}
      errorText={errorText}
      isSmall={isSmall}
      showError={isInError}
    >
      <Touchable
        disabled={disabled}
        onPress={variant === 'dropdown' ? openDropdown : () => onRenderSheet?.(selectedOption)}
        accessibilityRole="combobox"
        accessibilityLabel={[fieldLabel, shownText].filter(Boolean).join(', ')}
        style={{ borderRadius: BORDER_RADIUS }}
      >
        <Box
          flexDirection="row"
          justifyContent="space-between"
          alignItems="center"
          gap={VERTICAL_GAP}
          height={BOX_HEIGHT}
          paddingHorizontal={HORIZONTAL_PADDING}
          borderRadius={BORDER_RADIUS}
          backgroundColor={disabled ? 'neutral.200' : 'neutral.000'}
        >
          <Text
            flex={1}
            variant="formFieldLarge"
            color={textColor(isSelected, disabled)}
            testID={isSelected ? 'selected-text' : 'placeholder-text'}
            {...selectedOptionTextProps}
          >
            {shownText}
          </Text>
          {!selectedOption && !disabled && !showError && !isSmall && rightIcon}
          {!disabled && (
            <ValidationIcon
              showError={isInError}
              input={selectedOption?.label}
              showCheckIcon={showCheckIcon}
            />
          )}
        </Box>
      </Touchable>
    </InputWrapper>
  );
};
