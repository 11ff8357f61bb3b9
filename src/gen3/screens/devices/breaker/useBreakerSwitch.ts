import { useMutation } from '@tanstack/react-query';
import { useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { emptyCallback } from '@/core/utilities';
import { appState } from '@/gen3/state/appState';
import { isKindraDisconnectReason } from '@/gen3/state/traits/kindraControl';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { openSheet } from '@/shell/sheets';
import { TraitResponseError } from '@/trait-client/queries/traitRequests';
import type { BreakerTabDetails } from './breakerTabDetails';
import { moveBreaker } from './moveBreaker';
import {
  DISCONNECT_SWITCH_REQUEST,
  OVERRIDE_DISCONNECT_SWITCH_REQUEST,
  RELEASE_DISCONNECT_SWITCH_REQUEST,
} from './switchRequests';
import { useConfirmation } from './useConfirmation';

/**
 * The toggle's position and its press, for one breaker: key the caller by that breaker. The toggle
 * runs ahead while a press is being carried out, and otherwise shows what the breaker reports.
 */
export function useBreakerSwitch(panelResourceId: string, breaker: BreakerTabDetails) {
  const { switchState, disconnectReasons, switchLoadManagementTraitInfo: target } = breaker;
  const confirm = useConfirmation();
  const { mutateAsync: move } = useMutation({
    mutationFn: moveBreaker,
    onError(error) {
      if (!(error instanceof TraitResponseError)) SentryService.captureException(error);
    },
  });

  /** No command if the homeowner thinks better of it. */
  async function chooseCommand(isOn: boolean) {
    if (isOn && !isKindraDisconnectReason(disconnectReasons)) {
      return RELEASE_DISCONNECT_SWITCH_REQUEST;
    }
    if (isOn) {
      const isSure = await confirm((onTurnOnAnyway) =>
        openSheet('TurnOnKindraBreakerWarning', { onTurnOnAnyway }),
      );
      return isSure && OVERRIDE_DISCONNECT_SWITCH_REQUEST;
    }
    const isSure =
      appState.getState().userState.skipBreakerSafetyWallModal ||
      (await confirm((answer) =>
        openSheet('BreakerSafetyWall', {
          onSheetClosed: (isWithoutChoice) => answer(!isWithoutChoice),
        }),
      ));
    return isSure && DISCONNECT_SWITCH_REQUEST;
  }

  const [asksForOn, setAsksForOn] = useState(false);
  const [handleOnOffToggleChanged, isPending] = useBusyAction(async (isOn: boolean) => {
    setAsksForOn(isOn);
    const command = await chooseCommand(isOn);
    if (command) await move({ panelResourceId, target, command, isOn }).catch(emptyCallback);
  });

  return {
    // A breaker that isn't known to be off may be live, and its status says so too.
    isOn: isPending ? asksForOn : switchState !== SwitchState.OPEN,
    handleOnOffToggleChanged,
  };
}
