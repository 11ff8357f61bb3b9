/*
 * Renames the panel with the given resource id by writing its trait. The trait data supplies the
 * current name and the serial number, PanelNameForm collects the new name, and useSave wraps
 * rename and reports whether it is running. The form is told that the name must differ, so an
 * unchanged one can't be saved.
 */
import {
  devicesSerialNumberSelector,
  panelInstanceSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { useTranslation } from '@/texts/gen3';
import { sendTraitSetRequest, type TraitInstance } from '@/trait-client/gen3';
import { addressTrait } from '@/trait-client/shared/traitMessages';
import { useSave } from '../parts/useSave';
import { PanelNameForm } from './PanelNameForm';

/** Renames any panel of the home, from the settings. */
export function EditPanelName({ panelResourceId }: { panelResourceId: string }) {
  const { t } = useTranslation();
  const panel = useTraitData(panelInstanceSelector(panelResourceId));
  // The selector works on a list of ids, so it gets a list of one and the result is looked up by
  // the same id.
  const serialNumber = useTraitData(
    (data) => devicesSerialNumberSelector([panelResourceId])(data)[panelResourceId] ?? '',
  );
  const [save, isSaving] = useSave(rename);

  return (
    <PanelNameForm
      testID="edit-panel-name-sheet"
      title={t('editPanelName.title')}
      subtitle={t('editPanelName.subtitle', { serialNumber })}
      currentName={panel?.state.name}
      mustDiffer
      isSaving={isSaving}
      onSave={(name) => panelResourceId && save(panelResourceId, panel, name)}
    />
  );
}

async function rename(panelId: string, panel: TraitInstance | undefined, name: string) {
  // The write is addressed with the panel's own metadata and instance id. Without them nothing can
  // be sent, so the promise rejects first.
  if (!panel) throw new Error(`No state of panel ${panelId}`);
  await sendTraitSetRequest(PanelTrait, {
    payload: PanelTrait.create({ name }),
    instanceMetadata: addressTrait(panelId, {
      traitMetadata: panel.traitMetadata,
      traitInstanceId: { id: panel.traitInstanceId },
    }),
  });
}
