/*
 * Keeps the draft of an Area's name and sends the draft to the server. Three versions meet here:
 * what the user typed and selected, what was last sent, and what the store holds. Their comparison
 * gives `isChanged`, which enables saving, decides whether leaving needs a question, and decides
 * after a save whether the screen closes. Requests report success with a dropdown and failure to
 * the crash reports.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { SentryService } from '@/core/crashReports';
import {
  CREATE_ROOM,
  createRoom,
  DELETE_ROOM,
  deleteRoom,
  UPDATE_ROOM,
  updateRoom,
} from '@/legacy/api/operations/rooms';
import { checkName } from '@/legacy/components/editable-text/checkName';
import { showUnsavedChangesAlert } from '@/shell/alerts';
import { useLatestCallback, useOwnScreen } from '@/shell/hooks';
import { showDropdown } from '@/store/alert';
import type { Room } from '@/store/building';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector, loadingSelector, roomsNamesSelector } from '@/store/selectors';
import { buildTranslate, i18n } from '@/texts/legacy';
import { askBeforeDeleting } from './askBeforeDeleting';
import { isSelectionChanged } from './candidates';

const translate = buildTranslate('screens.RoomsDashboard');

interface RoomDraft {
  room: Room;
  /** Missing for an Area that is yet to be made. */
  roomId?: string;
  /**
   * Used just for the suggested name of a new Area, where it is the number after the tag.
   */
  roomIndex?: number;
  selection: string[];
  /** Called if the user made more changes while the Area was being created: they are yet to be saved. */
  onCreated: (roomId: string) => void;
}

/** An Area's name, and the requests that create, change and delete the Area. */
export function useRoomEditor({ room, roomId, roomIndex = 1, selection, onCreated }: RoomDraft) {
  const dispatch = useAppDispatch();
  const { goBack } = useOwnScreen();
  const buildingId = useAppSelector(buildingIdSelector);
  const roomsNames = useAppSelector(roomsNamesSelector);
  const isLoading = !!useAppSelector(loadingSelector('addUpdateOrRemoveRoom'));
  const givenName = roomId ? room.name : `${translate('tagRoom')} ${roomIndex}`;
  // Undefined until the user types, so the field follows the given name. An emptied field is an
  // empty string, which `??` keeps, so the suggestion doesn't jump back in.
  const [typed, setTyped] = useState<string>();
  const text = typed ?? givenName;
  const [nameError, setNameError] = useState<string>();
  // A snapshot of the latest save, used only while loading. After a failure the comparison falls
  // back to `room`, so the draft counts as unsaved again.
  const [sent, setSent] = useState<Room>();

  // A new Area has no saved name to compare with, hence the `undefined`.
  const { name, isNew, error } = checkName(text, roomId ? room.name : undefined, roomsNames);
  // Changes that are being saved count as saved: leaving the screen doesn't lose them.
  const saved = (isLoading && sent) || { ...room, name: givenName };
  const isChanged = name !== saved.name || isSelectionChanged(selection, saved);

  const setRoomName = (newName: string) => {
    setTyped(newName);
    setNameError(undefined);
  };
  const tell = (what: 'create' | 'update' | 'delete', roomName: string) => {
    const title = i18n.t('common.infoUpdatedModal.title');
    const message = translate(`${what}RoomSubtitle`, { room: roomName });
    dispatch(showDropdown({ type: 'success', title, message }));
  };
  // Runs when a request completes, by which time the user may have changed the draft. It needs the
  // `isChanged` of that moment, not of the render that sent the request. If there are newer
  // changes the screen stays open, and a created Area hands over its id so that they can be saved
  // as an update.
  const leaveIfAllIsSaved = useLatestCallback((createdId?: string) => {
    if (!isChanged) goBack();
    else if (createdId) onCreated(createdId);
  });
  const failureOf = (query: string) => (failure: unknown) =>
    SentryService.captureExceptionWithScope(failure, { query });

  // Saves the name alone and keeps the screen open. For a new Area the name just stays in the
  // draft, to be sent with the creation.
  const updateRoomName = (exitEditMode: () => void) => {
    if (error) return setNameError(error);
    exitEditMode();
    setRoomName(name);
    if (!isNew || !roomId) return;
    Keyboard.dismiss();
    // The circuits in this snapshot are the saved ones, so a changed selection still counts as
    // unsaved while the name is on its way.
    setSent({ ...room, name });
    const onComplete = () => tell('update', name);
    const variables = { buildingId, roomId, name };
    dispatch(updateRoom({ variables, onComplete, onError: failureOf(UPDATE_ROOM) }));
  };

  const updateCircuitsRoom = () => {
    if (error) return setNameError(error);
    // While the Area is being created it has no id, so later changes can't be saved yet.
    if (isLoading && !roomId) return;
    // Has the shape of a `Room`, so `isSelectionChanged` can compare the draft with it. The ids in
    // the request are the full new set, not the difference.
    setSent({ ...room, name, spaces: selection.map((spaceId) => ({ spaceId })) });
    if (roomId) {
      dispatch(
        updateRoom({
          variables: { buildingId, roomId, spaceIds: selection, ...(isNew && { name }) },
          onComplete() {
            tell('update', name);
            leaveIfAllIsSaved();
          },
          onError: failureOf(UPDATE_ROOM),
        }),
      );
    } else {
      dispatch(
        createRoom({
          variables: { buildingId, name, spaceIds: selection },
          onComplete(created) {
            tell('create', name);
            leaveIfAllIsSaved(created?.roomId);
          },
          onError: failureOf(CREATE_ROOM),
        }),
      );
    }
  };

  const onDelete = () =>
    askBeforeDeleting(() =>
      dispatch(
        deleteRoom({
          variables: { buildingId, roomId: roomId ?? '' },
          onComplete() {
            tell('delete', room.name);
            // Goes back without looking at `isChanged`, since the draft has no Area left to belong
            // to.
            goBack();
          },
          onError: failureOf(DELETE_ROOM),
        }),
      ),
    );

  // The question's save answer runs the same save as the button, which closes the screen once the
  // request completes and nothing newer is unsaved.
  const onGoBack = () => {
    Keyboard.dismiss();
    if (!isChanged) return goBack();
    showUnsavedChangesAlert(updateCircuitsRoom, goBack, 'rooms-dashboard-unsaved-alert-modal');
  };

  return {
    roomName: text,
    nameError,
    isChanged,
    isLoading,
    setRoomName,
    updateRoomName,
    updateCircuitsRoom,
    onDelete,
    onGoBack,
  };
}
