import { useStore } from 'react-redux';
import { emptyCallback, sleep } from '@/core/utilities';
import { updateSpace } from '@/legacy/api/operations/updateSpace';
import { checkName } from '@/legacy/components/editable-text/checkName';
import { EditableText } from '@/legacy/components/editable-text/EditableText';
import { useLatestCallback, useMergeState } from '@/shell/hooks';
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
  if (name && name !== knownName) update({ knownName: name, spaceName: name });

  // The field shows a new name at once, so it must take back one that wasn't saved.
  const takeBack = useLatestCallback((unsaved: string) => {
    if (spaceName === unsaved) update({ spaceName: name ?? '' });
  });

  const save = async (close: () => void) => {
    const names = allPanelSpacesListSelector(store.getState()).map((circuit) => circuit.name);
    const { name: typed, isNew, error } = checkName(spaceName, name ?? '', names);
    if (error) {
      update({ editLoading: true });
      await sleep(REFUSAL_DELAY);
      return update({ editLoading: false, inputError: error });
    }
    if (isNew) {
      const variables = { panelId, spaceId, name: typed };
      const onError = () => takeBack(typed);
      store.dispatch(updateSpace({ variables, onError, onEnd: emptyCallback }));
    }
    update({ spaceName: typed });
    close();
  };

  return (
    <EditableText
      text={spaceName}
      onChangeText={(text) => update({ spaceName: text, inputError: false })}
      onPressSave={save}
      saveButtonDisabled={editLoading}
      error={inputError || undefined}
      testID="circuit-dashboard-editable"
    />
  );
}
