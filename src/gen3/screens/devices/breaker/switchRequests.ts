import {
  SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests as SwitchCommands,
  type SwitchLoadManagementTrait_DisconnectReason,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { ManualControlSource } from '@/messages/io/wexo/traits/common/load_management/load_management';

/** The panel keeps who holds a switch open, and a release takes only that one's hold away. */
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

export const OVERRIDE_DISCONNECT_SWITCH_REQUEST = SwitchCommands.create({
  request: { oneofKind: 'overrideDisconnectSwitchRequest', overrideDisconnectSwitchRequest: {} },
});
