/*
 * Lets the user name an Area, tick its circuits and save or delete it. The screen holds the search
 * text, the selection and the Area's id; `useRoomEditor` holds the name and the requests, and
 * reads the selection on each render to tell whether there is anything to save. The list is worked
 * out again from the store, the saved Area and the search. Without an id the screen creates an
 * Area. With one it updates it and also offers deletion, and `onCreated` can move it from the
 * first mode to the second while it stays open.
 */
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { BottomFade } from '@/legacy/components/BottomFade';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { ExitButton } from '@/legacy/components/ExitButton';
import { EditableText } from '@/legacy/components/editable-text/EditableText';
import { SearchBar } from '@/legacy/components/SearchBar';
import { SelectedCount } from '@/legacy/components/SelectedCount';
import { SelectionCard } from '@/legacy/components/SelectionCard';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useMergeState, useRouteParams, useStatusBarStyle } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { mostUpstreamPanelSpacesSelector, selectedRoomSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { NoneFound } from '../NoneFound';
import { getRoomsDashboardInitialData, listCandidates } from './candidates';
import { useRoomEditor } from './useRoomEditor';

/**
 * The heights depend on each other. One button of 48 in the container of 58 leaves 10 free, and
 * two in the container of 116 leave 20, which `space-around` spreads above, between and below
 * them. Change them together, or the buttons touch or overflow.
 */
const ROOMS_DASHBOARD_BUTTON_HEIGHT = 48;
const CREATE_ROOM_CONTAINER_HEIGHT = 58;
const EDIT_ROOM_BUTTONS_CONTAINER_HEIGHT = 116;
const EDIT_ROOM_BUTTONS_CONTAINER_HEIGHT_BOTTOM_POSITION = 30;
/**
 * Covers the 30 by which the buttons are raised from the bottom edge, plus 20 of air between them
 * and the last card.
 */
const SCROLL_VIEW_BOTTOM_OFFSET = 50;

const translate = buildTranslate('screens.RoomsDashboard');
const { black500, green100, red100 } = PaletteTavelin;

/** The homeowner makes an Area, or changes one: its name and its circuits. */
export function RoomsDashboard() {
  const { roomId: givenId, roomIndex } = useRouteParams(Routes.ROOMS_DASHBOARD);
  // State rather than the bare route parameter, because an Area created here gets its id while the
  // screen is open.
  const [roomId, setRoomId] = useState(givenId);
  // `room.spaces` is read without a check on `room` further on, so the selector has to return an
  // object even when there is no id yet.
  const room = useAppSelector(selectedRoomSelector(roomId ?? ''));
  const spaces = useAppSelector(mostUpstreamPanelSpacesSelector);
  // The selection is the user's draft and holds only ids. It is kept apart from `room`, which
  // stays the saved state that the draft is compared with.
  const [{ search, selectedRoomSpacesId: selection }, update] = useMergeState(
    getRoomsDashboardInitialData(room),
  );
  // Passing `setRoomId` as `onCreated` turns the create mode into the edit mode: the delete button
  // appears, the container grows and the next save is an update of the same Area instead of a
  // second creation.
  const editor = useRoomEditor({ room, roomId, roomIndex, selection, onCreated: setRoomId });
  useStatusBarStyle('light-content');

  // Adds or removes one id. With `['a', 'b']` selected, a press on `a` gives `['b']`, and a second
  // press gives `['b', 'a']`. The order differs from before, which doesn't count as a change.
  const toggle = (spaceId: string) => {
    if (selection.includes(spaceId)) {
      return update({ selectedRoomSpacesId: selection.filter((id) => id !== spaceId) });
    }
    // Choosing a circuit ends the search, so the whole list and the count come back. Both fields
    // go into one update. Removing a circuit, above, leaves the search and the keyboard as they
    // are.
    update({ search: '', selectedRoomSpacesId: [...selection, spaceId] });
    Keyboard.dismiss();
  };

  const candidates = listCandidates(spaces, room, search);
  const buttonsHeight = roomId ? EDIT_ROOM_BUTTONS_CONTAINER_HEIGHT : CREATE_ROOM_CONTAINER_HEIGHT;
  // The container is positioned over the list, so the list needs this much padding to let its last
  // card scroll clear of the buttons: 58 + 50 = 108 when creating, 116 + 50 = 166 when editing.
  // The fade gets the same height.
  const roomBelow = buttonsHeight + SCROLL_VIEW_BOTTOM_OFFSET;
  return (
    <View style={styles.screen} testID="rooms-dashboard">
      <View style={styles.top}>
        <ExitButton onPress={editor.onGoBack} />
        <EditableText
          text={editor.roomName}
          onChangeText={editor.setRoomName}
          onPressSave={editor.updateRoomName}
          saveButtonDisabled={editor.isLoading}
          error={editor.nameError}
          testID="rooms-dashboard-room-name-text-input"
        />
        <SearchBar search={search} setSearch={(text) => update({ search: text })} />
      </View>
      <SelectedCount count={search ? 0 : selection.length} style={styles.count}>
        {translate('selectedCircuits', {
          circuits: selection.length,
          plural: selection.length > 1 ? 's' : '',
        })}
      </SelectedCount>

      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.list, { paddingBottom: roomBelow }]}
      >
        {!candidates.length && <NoneFound />}
        {candidates.map(({ spaceId, name }) => (
          <SelectionCard
            key={spaceId}
            text={name ?? ''}
            height={64}
            isSelected={selection.includes(spaceId)}
            onPress={() => toggle(spaceId)}
            testID={`rooms-dashboard-${spaceId}-selection-card`}
          />
        ))}
      </ScrollView>

      <BottomFade height={roomBelow} />
      <View style={[styles.buttons, { height: buttonsHeight }]}>
        {editor.isLoading ? (
          <LoadingIndicator size={48} testID="rooms-dashboard-loading-indicator" />
        ) : (
          <>
            <ButtonFlat
              text={translate('saveChangesButton')}
              color={green100}
              disabled={!editor.isChanged}
              onPress={editor.updateCircuitsRoom}
              customStyle={styles.button}
            />
            {!!roomId && (
              <ButtonFlat
                text={translate('deleteButton')}
                color={red100}
                onPress={editor.onDelete}
                customStyle={styles.button}
              />
            )}
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: black500 },
  top: { rowGap: 16, paddingTop: 24, paddingHorizontal: 20 },
  count: { paddingHorizontal: 20 },
  list: { rowGap: 10, paddingTop: 1, paddingHorizontal: 20 },
  buttons: {
    position: 'absolute',
    bottom: EDIT_ROOM_BUTTONS_CONTAINER_HEIGHT_BOTTOM_POSITION,
    width: '85%',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'space-around',
  },
  button: { height: ROOMS_DASHBOARD_BUTTON_HEIGHT },
});
