/*
 * Holds the three commands that a press of a breaker's toggle can lead to. None depends on the
 * breaker, so they are built once and shared; `moveBreaker` adds the target when it sends one.
 * Disconnecting and releasing must name the same reason, or a release wouldn't match the hold that
 * the app placed.
 */
import {
  SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests as SwitchCommands,
  type SwitchLoadManagementTrait_DisconnectReason,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { ManualControlSource } from '@/messages/io/wexo/traits/common/load_management/load_management';

/** The app's reason to hold a switch open. Releasing it leaves an outage's or Kindra's hold. */
const disconnectReason: SwitchLoadManagementTrait_DisconnectReason = {
  reason: { oneofKind: 'manualControlSource', manualControlSource: ManualControlSource.HOME_APP },
};

export const DISCONNECT_SWITCH_REQUEST = SwitchCommands.create({
  request: { oneofKind: 'disconnectSwitchRequest', disconnectSwitchRequest: { disconnectReason } },
});

export const RELEASE_DISCONNECT_SWITCH_REQUEST = SwitchCommands.create({
  request: {
    oneofKind: 'releaseDisconnectSwitchRequest',
    releaseDisconnectSwitchRequest: { disconnectReason },
  },
});

/**
 * Carries no reason, unlike the other two. `useBreakerSwitch` picks it when Kindra's hold is among
 * the disconnect reasons.
 */
export const OVERRIDE_DISCONNECT_SWITCH_REQUEST = SwitchCommands.create({
  request: { oneofKind: 'overrideDisconnectSwitchRequest', overrideDisconnectSwitchRequest: {} },
});
