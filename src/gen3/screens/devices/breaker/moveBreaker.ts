import { switchLoadsSelector } from '@/gen3/state/traits/deviceSelectors';
import { getTraitInstanceState, isValidTraitInfo } from '@/gen3/state/traits/traitInfo';
import {
  SwitchLoadManagementTrait_SwitchLoadManagementCommandResponses as SwitchAnswers,
  SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests as SwitchCommands,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { TraitInfo } from '@/messages/io/wexo/traits/common/common';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { dataStore } from '@/trait-client/dataStore';
import { sendTraitCommandRequest } from '@/trait-client/queries/traitRequests';
import { addressTrait } from '@/trait-client/shared/traitMessages';
import { waitUntil } from '@/trait-client/traitHelpers';

const CHECK_INTERVAL = 100;
/** For the answer, and for the breaker after it. */
const TIME_LIMIT = 10_000;

interface Movement {
  panelResourceId: string;
  /** The breaker's switch load. */
  target: TraitInfo;
  command: SwitchCommands;
  isOn: boolean;
}

/**
 * Done once the breaker has moved, also if the answer got lost. The answer alone doesn't count: the
 * panel accepts even a command that can't move the breaker, such as "on" during an outage.
 */
export async function moveBreaker({ panelResourceId, target, command, isOn }: Movement) {
  if (!isValidTraitInfo(target)) {
    throw new Error(
      'Cannot send switch load management command request as breaker details are undefined.',
    );
  }
  const wanted = isOn ? SwitchState.CLOSED : SwitchState.OPEN;
  const selectLoads = switchLoadsSelector(panelResourceId);
  const untilMoved = (timeLimit: number) =>
    waitUntil(
      () =>
        getTraitInstanceState(target, selectLoads(dataStore.getState()))?.switchState === wanted,
      CHECK_INTERVAL,
      timeLimit,
    );
  const answer = sendTraitCommandRequest(
    SwitchCommands,
    (bytes) => SwitchAnswers.fromBinary(bytes),
    { commandRequest: command, instanceMetadata: addressTrait(panelResourceId, target) },
  );
  await Promise.race([untilMoved(2 * TIME_LIMIT), answer.then(() => untilMoved(TIME_LIMIT))]);
}
