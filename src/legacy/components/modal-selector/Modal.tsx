/*
 * Shows a title and a scrolling list of entries, under a handle that closes the modal. A press on
 * an entry goes straight to the caller's `onPressItem`. The list is as high as its entries need,
 * up to a share of the window's height, and scrolls beyond that.
 */
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { kebabCase } from '@/core/utilities';
import { ModalHandler } from '@/shell/modals';
import { HandleIcon } from '../HandleIcon';
import { Text } from '../Text';
import { PaletteTavelin, TextStyles } from '../theme';
import { Item, type ModalSelectorItem } from './Item';

/**
 * Counted twice, in the list's greatest height and in the padding under its entries, so that the
 * padding takes nothing from the entries' share. In a window 800 high, the list may take 800 * 0.6
 * + 40 = 520.
 */
const SPACE_BELOW = 40;

/**
 * `selectedLabel` is compared with labels, not with values: entries that share the label are all
 * marked, and a text that matches none marks nothing.
 */
interface ModalProps {
  title: string;
  selectedLabel: string;
  data: readonly ModalSelectorItem[];
  onPressItem: (item: ModalSelectorItem) => void;
}

/** The entries to choose from. A choice doesn't close the list: the screen that opened it does. */
export function Modal({ title, selectedLabel, data, onPressItem }: ModalProps) {
  const { height } = useWindowDimensions();
  return (
    <View style={styles.modal} testID="modal-selector-modal">
      <HandleIcon width={40} onClose={() => ModalHandler.close()} />
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <FlatList
        data={data}
        keyExtractor={({ value }) => value}
        renderItem={({ item }) => (
          <Item
            {...item}
            isSelected={item.label === selectedLabel}
            onPress={onPressItem}
            testID={`modal-selector-item-${kebabCase(item.label)}`}
          />
        )}
        showsVerticalScrollIndicator={false}
        style={[styles.list, { maxHeight: height * 0.6 + SPACE_BELOW }]}
        contentContainerStyle={styles.entries}
        testID="modal-selector-flat-list"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  modal: {
    width: '100%',
    alignItems: 'center',
    paddingTop: 30,
    paddingHorizontal: 20,
  },
  title: { ...TextStyles.pageTitle, textAlign: 'center', color: PaletteTavelin.white100 },
  list: { width: '100%', marginTop: 30 },
  // This space belongs to the list, so that a long list scrolls down to the modal's edge.
  entries: { paddingBottom: SPACE_BELOW },
});
