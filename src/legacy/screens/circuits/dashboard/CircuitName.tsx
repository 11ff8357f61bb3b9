import { useStore } from 'react-redux';
import { sleep } from '@/core/utilities';
import { updateSpace } from '@/legacy/api/operations/updateSpace';
import { EditableText } from '@/legacy/components/editable-text/EditableText';
import { useMergeState } from '@/shell/hooks';
import type { RootState } from '@/store';
import { useAppSelector } from '@/store/hooks';
import { allPanelSpacesListSelector, selectedCircuitSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';

const REFUSAL_DELAY = 1000;

export const circuitDashboardScreenInitialData = (name?: string | null) => ({
  inputError: false,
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

  const save = async (close: () => void) => {
    const typed = spaceName.trim();
    if (spaceName === name) return close();
    if (typed !== name) {
      if (allPanelSpacesListSelector(store.getState()).some((other) => other.name === typed)) {
        update({ editLoading: true });
        await sleep(REFUSAL_DELAY);
        return update({ editLoading: false, inputError: true });
      }
      store.dispatch(updateSpace({ variables: { panelId, spaceId, name: typed } }));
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
      error={inputError ? i18n.t('errors.duplicateName') : undefined}
      testID="circuit-dashboard-editable"
    />
  );
}
