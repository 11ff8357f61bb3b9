import { useStore } from 'zustand';
import {
  devicesSerialNumberSelector,
  panelInstanceSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { closeSheet, openSheet, sheetState } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { dataStore, sendTraitSetRequest, type TraitInstance } from '@/trait-client';
import { addressTrait } from '@/trait-client/shared/traitMessages';
import { useIsStillOpen } from '../parts/useIsStillOpen';
import { PanelNameForm } from './PanelNameForm';

/** Renames any panel of the home, from the settings. */
export function EditPanelName({ panelResourceId }: { panelResourceId: string }) {
  const { t } = useTranslation();
  const panel = useStore(dataStore, panelInstanceSelector(panelResourceId));
  const serialNumber = useStore(
    dataStore,
    (data) => devicesSerialNumberSelector([panelResourceId])(data)[panelResourceId] ?? '',
  );
  const isStillOpen = useIsStillOpen();

  const [save, isSaving] = useBusyAction(async (name: string) => {
    if (!panelResourceId) return;
    try {
      await rename(panelResourceId, panel, name);
      if (isStillOpen()) closeSheet();
    } catch (error) {
      console.error(error);
      showFailure(isStillOpen());
    }
  });

  return (
    <PanelNameForm
      testID="edit-panel-name-sheet"
      title={t('editPanelName.title')}
      subtitle={t('editPanelName.subtitle', { serialNumber })}
      currentName={panel?.state.name}
      mustDiffer
      isSaving={isSaving}
      onSave={save}
    />
  );
}

async function rename(panelId: string, panel: TraitInstance | undefined, name: string) {
  if (!panel) throw new Error(`No state of panel ${panelId}`);
  await sendTraitSetRequest(PanelTrait, {
    payload: PanelTrait.create({ name }),
    instanceMetadata: addressTrait(panelId, {
      traitMetadata: panel.traitMetadata,
      traitInstanceId: { id: panel.traitInstanceId },
    }),
  });
}

/** Over a sheet that was opened meanwhile, it would pass for a failure of that one. */
function showFailure(isStillOpen: boolean): void {
  if (isStillOpen || sheetState.getState().stack.length === 0) openSheet('ErrorSheet');
}
