/*
 * Shows the chosen value, either as plain text or as an editable field, next to an arrow that
 * opens the list in a modal. The value belongs to the owner: a choice only calls `onPressItem`,
 * and the text changes when a new `value` comes in. The only state held here is the edit mode,
 * which hides the arrow, and the text's measured height, which places it.
 */
import { type LayoutChangeEvent, StyleSheet, TouchableOpacity, View } from 'react-native';
import { useMergeState } from '@/shell/hooks';
import { ModalHandler } from '@/shell/modals';
import { CustomIcon, CustomIconKey } from '../CustomIcon';
import { EditableText, type EditableTextProps } from '../editable-text/EditableText';
import { Row } from '../Row';
import { Text } from '../Text';
import { PaletteTavelin, TextStyles } from '../theme';
import type { ModalSelectorItem } from './Item';
import { Modal } from './Modal';

export type { ModalSelectorItem };

/**
 * The arrow is centred on the text with this size: a text 40 high gives a top margin of (40 - 18)
 * / 2 = 11.
 */
export const ICON_SIZE = 18;

/**
 * The three props left out are set by the component itself, the text from `value`.
 */
interface ModalSelectorProps
  extends Omit<EditableTextProps, 'text' | 'editButtonPosition' | 'onTextContainerLayout'> {
  /** The title of the list. */
  title?: string;
  /**
   * Without it, the edit and save callbacks are not used, and of the field's own props only
   * `textStyle` and `testID` have an effect.
   */
  isEditable?: boolean;
  /** The value that is shown. Entries of the list with this label are marked. */
  value: string;
  data: readonly ModalSelectorItem[];
  onPressItem: (item: ModalSelectorItem) => void;
}

/** One value in large letters, with an arrow that opens the list of the others. */
export function ModalSelector({
  title = '',
  isEditable,
  value,
  data,
  onPressItem,
  onPressEdit,
  onPressSave,
  ...field
}: ModalSelectorProps) {
  // Each update names one of the two values and relies on the merge to keep the other.
  // `textHeight` is undefined until the first layout; until then the arrow is transparent but
  // already takes up its space.
  const [{ isOnEditMode, textHeight }, setState] = useMergeState<{
    isOnEditMode: boolean;
    textHeight?: number;
  }>({ isOnEditMode: false });

  const measure = ({ nativeEvent }: LayoutChangeEvent) =>
    setState({ textHeight: nativeEvent.layout.height });

  /** Lets `onPressEdit` or `onPressSave` decide when the mode changes. */
  const changeMode = (toEditMode: boolean, ask: typeof onPressEdit) => (change: () => void) => {
    // Switches the mode here and in the field together, so that the arrow and the field agree. An
    // owner who waits for a server keeps this function and calls it on success; if it is not
    // called, the mode stays as it was.
    const complete = () => {
      setState({ isOnEditMode: toEditMode });
      change();
    };
    if (ask) ask(complete);
    else complete();
  };

  // The modal's content holds the props of the render in which the arrow was pressed, so a later
  // `value` or `data` doesn't reach it through this function.
  const openList = () =>
    ModalHandler.open(
      () => <Modal title={title} selectedLabel={value} data={data} onPressItem={onPressItem} />,
      { name: title },
    );

  // In the editable case `testID` reaches the field through `field`, so the row takes it only for
  // plain text, and it isn't given twice.
  return (
    <Row
      alignItems="flex-start"
      style={[styles.row, isEditable && styles.editable]}
      testID={isEditable ? undefined : field.testID}
    >
      {isEditable ? (
        <View style={styles.free}>
          <EditableText
            {...field}
            text={value}
            editButtonPosition="bottom"
            onPressEdit={changeMode(true, onPressEdit)}
            onPressSave={changeMode(false, onPressSave)}
            onTextContainerLayout={measure}
          />
        </View>
      ) : (
        <Text onLayout={measure} style={[styles.free, styles.value, field.textStyle]}>
          {value}
        </Text>
      )}
      {!isOnEditMode && (
        <View style={textHeight ? { marginTop: (textHeight - ICON_SIZE) / 2 } : styles.unplaced}>
          <TouchableOpacity
            accessibilityRole="button"
            aria-label={title || value}
            hitSlop={16}
            onPress={openList}
            testID="modal-selector-arrow-button"
          >
            <CustomIcon iconKey={CustomIconKey.ARROW_DOWN} size={ICON_SIZE} />
          </TouchableOpacity>
        </View>
      )}
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', columnGap: 12 },
  editable: { minHeight: 50 },
  free: { flex: 1 },
  value: { ...TextStyles.pageTitle, color: PaletteTavelin.white100 },
  unplaced: { opacity: 0 },
});
