/*
 * Tells whether Kindra is behind an open switch or a throttled appliance, using one shared test of
 * the control source. One matching reason or request is enough, whatever else is listed beside it,
 * and a missing list of reasons or a missing appliance load gives false.
 */
import type {
  SwitchLoadManagementTrait,
  SwitchLoadManagementTrait_DisconnectReason,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import {
  ControlFunctionSource,
  ControllableApplianceState,
} from '@/messages/io/wexo/traits/common/load_management/load_management';
import type { ApplianceLoadManagementTrait } from '@/messages/io/wexo/traits/load_management/load_management';

/**
 * BACKUP is not among these sources, so a switch held open by it alone isn't put down to Kindra.
 */
const isKindraControlSource = (source: ControlFunctionSource): boolean =>
  source === ControlFunctionSource.POWER_LOAD_MANAGER || source === ControlFunctionSource.BACKSTOP;

/** Whether Kindra is among those who hold a switch open. */
export const isKindraDisconnectReason = (
  reasons: readonly SwitchLoadManagementTrait_DisconnectReason[] = [],
): boolean =>
  reasons.some(
    ({ reason }) =>
      reason.oneofKind === 'controlFunctionSource' &&
      isKindraControlSource(reason.controlFunctionSource),
  );

export const isDisconnectedByKindra = (load: SwitchLoadManagementTrait): boolean =>
  isKindraDisconnectReason(load.disconnectReasons);

/** Goes by what Kindra asks for: the appliance's own state doesn't tell who throttles it. */
export const isApplianceLoadThrottledByKindra = (
  load: ApplianceLoadManagementTrait | undefined,
): boolean =>
  load?.controlRequests.some(
    ({ source, controlType }) =>
      isKindraControlSource(source) && controlType === ControllableApplianceState.THROTTLED,
  ) ?? false;
