/*
 * Lets the user rename a circuit in place. The typed text lives in local state and reaches the
 * store only on saving, after a check against the names of the other circuits. A refused name
 * brings up an error after a short wait; an accepted one shows at once and the field closes while
 * the request is still running. The stored name can change in the meantime, so it is compared with
 * the last one seen, and it returns to the field if the request fails.
 */
import { useStore } from 'react-redux';
import { sleep } from '@/core/utilities';
import { updateSpace } from '@/legacy/api/operations/updateSpace';
import { checkName } from '@/legacy/components/editable-text/checkName';
import { EditableText } from '@/legacy/components/editable-text/EditableText';
import { useBusyAction, useLatestCallback, useMergeState } from '@/shell/hooks';
import type { RootState } from '@/store';
import { useAppSelector } from '@/store/hooks';
import { allPanelSpacesListSelector, selectedCircuitSelector } from '@/store/selectors';

const REFUSAL_DELAY = 1000;

export const circuitDashboardScreenInitialData = (name?: string | null) => ({
  inputError: false as string | false,
  editLoading: false,
  spaceName: name ?? '',
});

/** The circuit's name, which no other circuit of the home may have. */
export function CircuitName({ panelId, spaceId }: { panelId: string; spaceId: string }) {
  const store = useStore<RootState>();
  const name = useAppSelector((state) => selectedCircuitSelector(spaceId)(state).name);
  const [{ spaceName, editLoading, inputError, knownName }, update] = useMergeState({
    ...circuitDashboardScreenInitialData(name),
    knownName: name,
  });
  // Takes over a name that was changed elsewhere, unless the user has edited the field.
  if (name && name !== knownName) {
    // With "Oven" known and still in the field, a stored change to "Stove" replaces the text; had
    // the user typed "Grill", only knownName would move on. Updating knownName in both cases makes
    // the condition above false again, so this update during rendering doesn't repeat.
    const isUntouched = spaceName === (knownName ?? '');
    update({ knownName: name, ...(isUntouched && { spaceName: name }) });
  }

  // The field shows a new name before it is saved, so after a failure the old name has to return.
  const takeBack = useLatestCallback((unsaved: string) => {
    // Only the very text that failed is replaced, so anything the user has typed since then stays.
    if (spaceName === unsaved) update({ spaceName: name ?? '' });
  });

  const [rename, isRenaming] = useBusyAction(
    (typed: string) =>
      new Promise<void>((onEnd) => {
        const variables = { panelId, spaceId, name: typed };
        const onError = () => takeBack(typed);
        // The promise resolves through onEnd alone, so the save button stays disabled until that
        // is called.
        store.dispatch(updateSpace({ variables, onError, onEnd }));
      }),
  );

  const save = async (close: () => void) => {
    // Read at the moment of saving, so the component needs no subscription to the names of all
    // circuits.
    const names = allPanelSpacesListSelector(store.getState()).map((circuit) => circuit.name);
    const { name: typed, isNew, error } = checkName(spaceName, name ?? '', names);
    if (error) {
      // Saving is disabled during the wait, and the field stays open because this path returns
      // before close.
      update({ editLoading: true });
      await sleep(REFUSAL_DELAY);
      return update({ editLoading: false, inputError: error });
    }
    // An unchanged name closes the field without a request. The field takes the checked form of
    // the name, since takeBack compares it with exactly what was sent.
    if (isNew) rename(typed);
    update({ spaceName: typed });
    close();
  };

  return (
    <EditableText
      text={spaceName}
      onChangeText={(text) => update({ spaceName: text, inputError: false })}
      onPressSave={save}
      saveButtonDisabled={editLoading || isRenaming}
      error={inputError || undefined}
      testID="circuit-dashboard-editable"
    />
  );
}
