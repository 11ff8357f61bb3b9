/*
 * Shows a text that becomes an input at a press on "Edit" and a text again once it is saved. The
 * text stays with the parent, which hears of changes through onChangeText; only isEditable is kept
 * here, and an effect passes it on to the input as focus or blur. With onPressEdit or onPressSave,
 * the parent decides when the field opens or closes. The keyboard's submit and the check button
 * both end in save.
 */
import { useEffect, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
} from 'react-native';
import { i18n } from '@/texts/legacy';
import { CustomIcon, CustomIconKey } from '../CustomIcon';
import { Row } from '../Row';
import { Text } from '../Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '../theme';
import { DashedLine } from './DashedLine';
import { GenericTextInput } from './GenericTextInput';
import type { GenericTextInputHandle } from './useGenericTextInput';

export interface EditableTextProps {
  text?: string;
  /** What a screen reader calls the field. */
  name?: string;
  onChangeText?: (text: string) => void;
  editButtonPosition?: 'right' | 'bottom';
  /** Runs at a press on "Edit". The field then opens only when `open` is called. */
  onPressEdit?: (open: () => void) => void;
  /** Runs when the text is to be saved. The field then closes only when `close` is called. */
  onPressSave?: (close: () => void) => void;
  error?: string;
  editButtonDisabled?: boolean;
  saveButtonDisabled?: boolean;
  textStyle?: StyleProp<TextStyle>;
  /**
   * Gets the layout of the box around the input, without the button beside it.
   */
  onTextContainerLayout?: (event: LayoutChangeEvent) => void;
  testID?: string;
}

/**
 * The 0 matters for a button at the bottom, which stays mounted while the field is open: it keeps
 * its place but can't be seen.
 */
export const getEditButtonOpacity = (isEditable: boolean, disabled: boolean): number => {
  if (isEditable) return 0;
  return disabled ? 0.5 : 1;
};

export const getSaveButtonOpacity = (disabled: boolean): number => (disabled ? 0.5 : 1);

/** A name in large letters that is edited where it stands. */
export function EditableText({
  text,
  name = i18n.t('common.spokenNames.name'),
  onChangeText,
  editButtonPosition = 'right',
  onPressEdit,
  onPressSave,
  error,
  editButtonDisabled = false,
  saveButtonDisabled = false,
  textStyle,
  onTextContainerLayout,
  testID,
}: EditableTextProps) {
  const field = useRef<GenericTextInputHandle>(null);
  const [isEditable, setIsEditable] = useState(false);

  // Runs after the render that changes readOnly, so the input is already editable when it is asked
  // to take the focus.
  useEffect(() => {
    if (isEditable) field.current?.focus();
    else field.current?.blur();
  }, [isEditable]);
  // save takes the focus away before the parent has judged the text, so a new error gives it back
  // for another try.
  useEffect(() => {
    if (error) field.current?.focus();
  }, [error]);

  const edit = () => {
    const open = () => setIsEditable(true);
    if (onPressEdit) onPressEdit(open);
    else open();
  };
  const save = () => {
    // The keyboard's submit doesn't pass through the check button, so the button's disabled state
    // has to be tested here too.
    if (saveButtonDisabled || !isEditable) return;
    const close = () => setIsEditable(false);
    if (!onPressSave) return close();
    // The field stays open until the parent calls close, so the effect on isEditable doesn't blur
    // it yet. Without onPressSave, that effect does it.
    field.current?.blur();
    onPressSave(close);
  };

  // On the right, the edit button gives way to the check button. At the bottom it stays mounted
  // while the field is open, and goes only when an open field has an error, so that the message
  // moves up into its place.
  const isRight = editButtonPosition === 'right';
  const editButton = (
    <View style={{ opacity: getEditButtonOpacity(isEditable, editButtonDisabled) }}>
      <TouchableOpacity
        accessibilityRole="button"
        aria-hidden={isEditable}
        disabled={editButtonDisabled || isEditable}
        hitSlop={12}
        onPress={edit}
        style={isRight ? styles.control : styles.controlBelow}
        testID="editable-text-edit-button"
      >
        <Text style={styles.edit}>{i18n.t('common.buttons.edit')}</Text>
      </TouchableOpacity>
    </View>
  );

  return (
    <View testID={testID}>
      <Row alignItems="center">
        <View onLayout={onTextContainerLayout} style={[styles.field, !isEditable && styles.closed]}>
          <GenericTextInput
            ref={field}
            aria-label={name}
            value={text}
            readOnly={!isEditable}
            tabIndex={isEditable ? 0 : -1}
            onChangeText={onChangeText}
            onSubmitEditing={save}
            returnKeyType="done"
            textStyle={[styles.text, textStyle]}
            testID="editable-text-input"
          />
        </View>
        {isEditable && (
          <View style={{ opacity: getSaveButtonOpacity(saveButtonDisabled) }}>
            <TouchableOpacity
              accessibilityRole="button"
              aria-label={i18n.t('common.spokenNames.save')}
              disabled={saveButtonDisabled}
              hitSlop={12}
              onPress={save}
              style={styles.control}
              testID="editable-text-save-button"
            >
              <CustomIcon iconKey={CustomIconKey.CHECK} size={24} />
            </TouchableOpacity>
          </View>
        )}
        {!isEditable && isRight && editButton}
      </Row>
      <View style={{ opacity: isEditable ? 1 : 0 }}>
        <DashedLine />
      </View>
      {!isRight && !(isEditable && error) && editButton}
      {!!error && (
        <View role="alert" style={styles.error}>
          <Text style={styles.errorText}>{error}</Text>
        </View>
      )}
    </View>
  );
}

/**
 * A closed field takes no touches, so a tap on the text can't focus the read-only input. Its
 * controls are at least 44 wide and 36 high, except the one below the text, which is as wide as
 * its label and starts at the left edge.
 */
const styles = StyleSheet.create({
  field: { flex: 1, paddingVertical: 4 },
  closed: { pointerEvents: 'none' },
  // Without the browser's outline, since the dashed line shows where the focus is.
  text: {
    fontFamily: FontsTavelin.semiBold,
    fontSize: 24,
    color: PaletteTavelin.white100,
    outlineWidth: 0,
  },
  control: { minWidth: 44, height: 36, alignItems: 'flex-end', justifyContent: 'center' },
  controlBelow: { alignSelf: 'flex-start', paddingVertical: 4, paddingRight: 12 },
  edit: { ...TextStyles.label, fontSize: 13, color: PaletteTavelin.gray3000 },
  error: { marginTop: 8, padding: 12, borderRadius: 8, backgroundColor: PaletteTavelin.red100 },
  errorText: { ...TextStyles.paragraph, color: PaletteTavelin.white100 },
});
