import { useEffect, useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { appState } from '@/gen3/state/appState';
import { isKindraDisconnectReason } from '@/gen3/state/traits/kindraControl';
import { isValidTraitInfo } from '@/gen3/state/traits/traitInfo';
import { SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests as SwitchCommands } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { openSheet } from '@/shell/sheets';
import { useSendTraitCommandRequestLegacy } from '@/trait-client/queries/traitRequests';
import { addressTrait, isOk } from '@/trait-client/shared/traitMessages';
import type { BreakerTabDetails } from './breakerTabDetails';
import {
  DISCONNECT_SWITCH_REQUEST,
  OVERRIDE_DISCONNECT_SWITCH_REQUEST,
  RELEASE_DISCONNECT_SWITCH_REQUEST,
} from './switchRequests';
import { useConfirmation } from './useConfirmation';

/** The panel also accepts a command that can't move the breaker, such as "on" during an outage. */
const BREAKER_WAIT_MS = 10_000;

/** One press. What comes late for an earlier one is told apart by its identity. */
type Change = { from: SwitchState; isOn: boolean };

/**
 * The toggle's position and its press, for one breaker: key the caller by that breaker. The toggle
 * runs ahead while a change is pending, and otherwise shows what the breaker reports.
 */
export function useBreakerSwitch(panelResourceId: string, breaker: BreakerTabDetails) {
  const { switchState, disconnectReasons, switchLoadManagementTraitInfo: target } = breaker;
  const [pending, setPending] = useState<Change>();
  const [accepted, setAccepted] = useState<Change>();
  if (pending && pending.from !== switchState) setPending(undefined);

  useEffect(() => {
    if (!pending || pending !== accepted) return;
    const timer = setTimeout(() => setPending(undefined), BREAKER_WAIT_MS);
    return () => clearTimeout(timer);
  }, [pending, accepted]);

  const confirm = useConfirmation();
  const { mutate } = useSendTraitCommandRequestLegacy<SwitchCommands>({
    mutationOptions: { onError: (error) => SentryService.captureException(error) },
  });

  const returnToggle = (change: Change) =>
    setPending((current) => (current === change ? undefined : current));

  function handleSwitchLoadManagementCommandRequest(
    change: Change,
    commandRequest: SwitchCommands,
  ) {
    if (!isValidTraitInfo(target)) {
      console.error(
        'Cannot send switch load management command request as breaker details are undefined.',
      );
      return returnToggle(change);
    }
    const instanceMetadata = addressTrait(panelResourceId, target);
    mutate(
      { commandRequest, messageType: SwitchCommands, instanceMetadata },
      {
        onError: () => returnToggle(change),
        onSuccess: ({ response }) =>
          response.oneofKind === 'standardResponse' && !isOk(response.standardResponse)
            ? returnToggle(change)
            : setAccepted(change),
      },
    );
  }

  function handleOnOffToggleChanged(isOn: boolean) {
    if (pending) return;
    const change = { from: switchState, isOn };
    setPending(change);
    const send = (request: SwitchCommands) =>
      handleSwitchLoadManagementCommandRequest(change, request);
    const sendIfConfirmed = (request: SwitchCommands) =>
      confirm((isConfirmed) => (isConfirmed ? send(request) : returnToggle(change)));

    if (isOn && isKindraDisconnectReason(disconnectReasons)) {
      const onTurnOnAnyway = sendIfConfirmed(OVERRIDE_DISCONNECT_SWITCH_REQUEST);
      openSheet('TurnOnKindraBreakerWarning', { onTurnOnAnyway });
    } else if (isOn) {
      send(RELEASE_DISCONNECT_SWITCH_REQUEST);
    } else if (appState.getState().userState.skipBreakerSafetyWallModal) {
      send(DISCONNECT_SWITCH_REQUEST);
    } else {
      const answer = sendIfConfirmed(DISCONNECT_SWITCH_REQUEST);
      openSheet('BreakerSafetyWall', {
        onSheetClosed: (isWithoutChoice) => answer(!isWithoutChoice),
      });
    }
  }

  return {
    // A breaker that isn't known to be off may be live, and its status says so too.
    isOn: pending ? pending.isOn : switchState !== SwitchState.OPEN,
    handleOnOffToggleChanged,
  };
}
