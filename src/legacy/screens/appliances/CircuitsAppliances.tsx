/*
 * Shows a circuit's appliances with a search bar, an icon picker and a save button. What the user
 * does goes as an action to the changeChoice reducer, whose single choice object feeds the list,
 * the search card and the saving hook. Nothing here writes to the store: save and exit come from
 * useSaveAppliances, which gets the whole choice.
 */
import { useEffect, useReducer, useRef } from 'react';
import { FlatList, Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppliancesIcons } from '@/legacy/components/appliances';
import { BottomFade } from '@/legacy/components/BottomFade';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import type { AppliancesIconKey } from '@/legacy/components/CustomIcon';
import { ExitButton } from '@/legacy/components/ExitButton';
import { SearchBar } from '@/legacy/components/SearchBar';
import { SelectedCount } from '@/legacy/components/SelectedCount';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useRouteParams, useStatusBarStyle } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { selectedCircuitAppliancesSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import {
  changeChoice,
  countOthers,
  filterCatalogue,
  hasName,
  isEnrolled,
  startChoice,
} from './applianceChoice';
import { ListItem } from './ListItem';
import { SearchCard } from './SearchCard';
import { useSaveAppliances } from './useSaveAppliances';

/**
 * Added to the bottom inset both for the list's padding and for the fade. With an inset of 34 the
 * list ends 134 above the screen's edge, while the button starts at 54, so the last row can scroll
 * clear of it.
 */
const SAVE_BUTTON_ROOM = 100;

/** The homeowner says what one circuit powers. */
export function CircuitsAppliances() {
  const { spaceId } = useRouteParams(Routes.CIRCUIT_APPLIANCES);
  const { bottom } = useSafeAreaInsets();
  const appliances = useAppSelector(selectedCircuitAppliancesSelector(spaceId));
  // startChoice runs on the first render only, so a later change in the store doesn't overwrite
  // what the user has chosen but not saved.
  const [choice, change] = useReducer(changeChoice, appliances, startChoice);
  const { saved, selection, catalogue, search, searchIcon, isPickerOpen } = choice;
  const { hasChanges, isSaving, save, exit } = useSaveAppliances(spaceId, choice);
  useStatusBarStyle('light-content');

  // The cards share this one ref. It leaves out the entry whose icon is being changed, since the
  // next chosen one takes its place: 25 selected with one of them being edited counts as 24.
  const selectedCount = useRef(0);
  useEffect(() => {
    selectedCount.current = countOthers(choice);
  }, [choice]);

  // The reducer closes the picker with this action, which brings the list back.
  const chooseIcon = (icon: AppliancesIconKey) => {
    change({ type: 'chooseIcon', icon });
    Keyboard.dismiss();
  };

  // The picker takes the list's place while it is open. Rows are keyed by name and icon together,
  // because two saved appliances may share a name and differ in icon. A row is selected by what is
  // chosen now, but enrolled by what was saved. The count above the list gives way to the search
  // results, and its plural "s" starts at two.
  return (
    <View style={styles.screen}>
      <View style={styles.top}>
        <ExitButton onPress={exit} />
        <SearchBar
          search={search}
          setSearch={(text) => change({ type: 'search', text })}
          placeholder={i18n.t('screens.ModalSpaces.searchPlaceholder')}
          customStyles={styles.search}
        />
        {!!search && <SearchCard choice={choice} selectedCount={selectedCount} change={change} />}
      </View>

      {isPickerOpen && (
        <View style={styles.picker}>
          <AppliancesIcons
            applianceIcon={searchIcon}
            setApplianceIcon={chooseIcon}
            setOpenIcons={(isOpen) => change({ type: 'showPicker', isOpen })}
            testID="circuits"
          />
        </View>
      )}
      {!isPickerOpen && !!appliances && (
        <FlatList
          data={filterCatalogue(catalogue, search)}
          keyExtractor={({ name, icon }) => `${name}/${icon}`}
          renderItem={({ item }) => (
            <ListItem
              entry={item}
              isSelected={hasName(selection, item.name)}
              isEnrolled={isEnrolled(saved, item.name)}
              selectedCount={selectedCount}
              change={change}
            />
          )}
          ListHeaderComponent={
            search ? null : (
              <SelectedCount count={selection.length}>
                {i18n.t('screens.AppliancesDashboard.selectedAppliances', {
                  appliances: selection.length,
                  plural: selection.length > 1 ? 's' : '',
                })}
              </SelectedCount>
            )
          }
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.list, { paddingBottom: bottom + SAVE_BUTTON_ROOM }]}
          testID="circuit-appliances-flat-list"
        />
      )}

      <BottomFade height={bottom + SAVE_BUTTON_ROOM} />
      <View style={[styles.save, { bottom: bottom + 20 }]}>
        <ButtonFlat
          text={i18n.t('screens.ModalSpaces.saveChanges')}
          color={PaletteTavelin.green100}
          disabled={!hasChanges}
          loading={isSaving}
          onPress={save}
          testID="save-circuit-appliances-button"
        />
      </View>
    </View>
  );
}

/**
 * The save button lies over the list and takes no room in the layout, hence the extra padding
 * there.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black500 },
  top: { rowGap: 16, paddingTop: 24, paddingBottom: 6, paddingHorizontal: 20 },
  search: { marginTop: 8 },
  picker: { flex: 1, paddingTop: 12, paddingHorizontal: 20 },
  list: { paddingTop: 4, paddingHorizontal: 20 },
  save: { position: 'absolute', right: 20, left: 20 },
});
