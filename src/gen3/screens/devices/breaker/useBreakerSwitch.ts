/*
 * Turns a press of the toggle into a command for the panel. `chooseCommand` picks the command,
 * asking the homeowner in a sheet where needed, and `moveBreaker` sends it and waits until the
 * switch load's state shows it as taken. `useBusyAction` wraps both steps, so the time in which a
 * sheet waits for its answer belongs to the action too.
 */
import { useMutation } from '@tanstack/react-query';
import { useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { emptyCallback } from '@/core/utilities';
import { appState } from '@/gen3/state/appState';
import { isTurnedOff, isTurnedOn, type SwitchLoad } from '@/gen3/state/breakerHold';
import { isKindraDisconnectReason } from '@/gen3/state/traits/kindraControl';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { openSheet } from '@/shell/sheets';
import { TraitResponseError } from '@/trait-client/gen3/queries/traitMutations';
import type { BreakerTabDetails } from './breakerTabDetails';
import { moveBreaker } from './moveBreaker';
import {
  DISCONNECT_SWITCH_REQUEST,
  OVERRIDE_DISCONNECT_SWITCH_REQUEST,
  RELEASE_DISCONNECT_SWITCH_REQUEST,
} from './switchRequests';
import { useConfirmation } from './useConfirmation';

/**
 * The toggle's position and what a press does, for one breaker: key the caller by that breaker.
 * While a press is being carried out, the toggle already shows the position that was asked for.
 */
export function useBreakerSwitch(panelResourceId: string, breaker: BreakerTabDetails) {
  const { disconnectReasons, switchLoadManagementTraitInfo: target } = breaker;
  const confirm = useConfirmation();
  const { mutateAsync: move } = useMutation({
    mutationFn: moveBreaker,
    onError(error) {
      // Errors of other kinds, such as a wait that runs out, are reported here because the `catch`
      // after `move` drops them.
      if (!(error instanceof TraitResponseError)) SentryService.captureException(error);
    },
  });

  /** Returns no command if the homeowner cancels. */
  async function chooseCommand(isOn: boolean) {
    if (isOn && !isKindraDisconnectReason(disconnectReasons)) {
      // Not `isTurnedOn`: after the release an outage may still hold the switch open, and the
      // command counts as taken all the same.
      const isTaken = (load: SwitchLoad) => !isTurnedOff(load);
      return { command: RELEASE_DISCONNECT_SWITCH_REQUEST, isTaken };
    }
    if (isOn) {
      const isSure = await confirm((onTurnOnAnyway) =>
        openSheet('TurnOnKindraBreakerWarning', { onTurnOnAnyway }),
      );
      return isSure && { command: OVERRIDE_DISCONNECT_SWITCH_REQUEST, isTaken: isTurnedOn };
    }
    const isSure =
      appState.getState().userState.skipBreakerSafetyWallModal ||
      (await confirm((answer) =>
        openSheet('BreakerSafetyWall', {
          // The sheet tells whether it closed without a choice, the reverse of what `answer`
          // takes.
          onSheetClosed: (isWithoutChoice) => answer(!isWithoutChoice),
        }),
      ));
    return isSure && { command: DISCONNECT_SWITCH_REQUEST, isTaken: isTurnedOff };
  }

  const [asksForOn, setAsksForOn] = useState(false);
  const [handleOnOffToggleChanged, isPending] = useBusyAction(async (isOn: boolean) => {
    setAsksForOn(isOn);
    const chosen = await chooseCommand(isOn);
    // `onError` has already run by now. Swallowing the rejection lets the action end normally.
    if (chosen) await move({ panelResourceId, target, ...chosen }).catch(emptyCallback);
  });

  // If a breaker is on and the homeowner presses "off", `isOn` is false while the sheet is open. A
  // cancel ends the action without a command, and `isOn` is true again.
  return {
    isOn: isPending ? asksForOn : isTurnedOn(breaker),
    handleOnOffToggleChanged,
  };
}
