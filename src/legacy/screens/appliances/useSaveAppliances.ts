/*
 * Builds a space update from the chosen appliances and gives the screen a way to save it and a
 * guarded way out. A completed save shows a message and goes back, while `exit` goes back at once
 * or first offers the same `save` in an alert.
 */
import { Keyboard } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { UPDATE_SPACE, updateSpace } from '@/legacy/api/operations/updateSpace';
import { showUnsavedChangesAlert } from '@/shell/alerts';
import { useBusyAction, useOwnScreen } from '@/shell/hooks';
import { showDropdown } from '@/store/alert';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { selectedCircuitSelector } from '@/store/selectors';
import { buildTranslate, i18n } from '@/texts/legacy';
import { type ApplianceChoice, isChanged, toInput } from './applianceChoice';

const translate = buildTranslate('screens.AppliancesDashboard');

/** The two ways to leave the screen: `save`, and `exit`, which asks about unsaved changes. */
export function useSaveAppliances(circuitId: string, choice: ApplianceChoice) {
  const dispatch = useAppDispatch();
  const { goBack } = useOwnScreen();
  const { panelId, spaceId, name, appliances } = useAppSelector(selectedCircuitSelector(circuitId));
  const hasChanges = isChanged(choice);

  const onComplete = () => {
    dispatch(
      showDropdown({
        type: 'success',
        title: i18n.t('common.infoUpdatedModal.title'),
        message: translate('infoUpdatedSubtitle', { circuit: name ?? '' }),
      }),
    );
    goBack();
  };
  // Only reports the error. Going back belongs to `onComplete`, so after a failure the screen
  // stays open with the choice.
  const onError = (error: unknown) =>
    SentryService.captureExceptionWithScope(error, { query: UPDATE_SPACE });

  const inputs = choice.selection.map((entry) => toInput(entry, appliances ?? []));
  const variables = { panelId, spaceId, appliances: inputs };
  const [save, isSaving] = useBusyAction(
    () =>
      new Promise<void>((onEnd) => {
        // The promise resolves through `onEnd` and isn't rejected by `onError`.
        dispatch(updateSpace({ variables, onComplete, onError, onEnd }));
      }),
  );

  const exit = () => {
    Keyboard.dismiss();
    // Leaves without asking during a save too, as the alert would offer to save a second time.
    if (!hasChanges || isSaving) return goBack();
    showUnsavedChangesAlert(save, goBack, 'circuits-appliances-save-question-alert-modal');
  };

  return { hasChanges, isSaving, save, exit };
}
