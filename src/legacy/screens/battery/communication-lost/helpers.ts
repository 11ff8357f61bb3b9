/*
 * Provides the texts of the communication-lost screen and the notice shown after a manual switch.
 * The state picks the wording in both cases, and a tap on the notice leads back to that screen.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { sleepWithCallback } from '@/core/utilities';
import { DropdownOnTapActions, showDropdown } from '@/store/alert';
import type { MultiPanelData } from '@/store/multiPanels';
import { PanelState } from '@/store/onboarding';
import { buildTranslate } from '@/texts/legacy';

type State = MultiPanelData['state'];

/** The notice waits until the home screen is in front. */
const DROPDOWN_DELAY = 500;

export const t = buildTranslate('screens.BackupCommunicationLost');

/** How to find out whether the last known state still holds. */
export const getTroubleshootSteps = (state: State, brand: string): readonly string[] =>
  t(state === PanelState.ON_GRID ? 'steps.onGrid' : 'steps.offGrid', { brand });

/**
 * Nothing is dispatched until the delay is over. The promise lets a caller wait for that, but it
 * may also be ignored.
 */
export function displayPanelStateDropdown(
  dispatch: (notice: UnknownAction) => void,
  state: State,
): Promise<void> {
  // Position in the title and subtitle lists: 0 for ISLANDED, 1 for any other state.
  const which = state === PanelState.ISLANDED ? 0 : 1;
  return sleepWithCallback(DROPDOWN_DELAY, () =>
    dispatch(
      showDropdown({
        type: 'info',
        title: t('modal.title')[which] ?? '',
        message: t('modal.subtitle')[which],
        displayArrow: true,
        onTap: DropdownOnTapActions.GO_TO_BACKUP_COMMUNICATION_LOST_SCREEN,
      }),
    ),
  );
}
