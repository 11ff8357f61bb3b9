/*
 * Renames the current panel through the app store instead of a direct trait write. The form's save
 * starts the store's request, whose state drives the loading button.
 */
import { useAppState } from '@/gen3/state/appState';
import { RequestState } from '@/gen3/state/requestState';
import { panelStateSelector } from '@/gen3/state/selectors';
import { closeSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { useCloseWithPanel } from '../parts/useCloseWithPanel';
import { useRequestOutcome } from '../parts/useRequestOutcome';
import { PanelNameForm } from './PanelNameForm';

/** Renames the current panel, from its menu. */
export function EditPanelNameLegacy() {
  const { t } = useTranslation();
  const panel = useAppState(panelStateSelector);
  useCloseWithPanel();
  // Watches the same request state that the form shows as saving, and hands over closeSheet for
  // its completion, so a successful rename ends the sheet.
  useRequestOutcome({
    getState: ({ panelState }) => panelState.setPanelNameRequestState,
    reset: panel.resetSetPanelNameRequestState,
    onComplete: closeSheet,
  });

  return (
    <PanelNameForm
      testID="edit-panel-name-legacy-sheet"
      title={t('panelView.editPanel.editPanelName')}
      currentName={panel.panelName}
      isSaving={panel.setPanelNameRequestState === RequestState.InProgress}
      onSave={panel.sendSetPanelNameRequest}
    />
  );
}
