import { waitUntil } from '@/core/utilities/waiting';
import type { SwitchLoad } from '@/gen3/state/breakerHold';
import { switchLoadsSelector } from '@/gen3/state/traits/deviceSelectors';
import { getTraitInstanceState, isValidTraitInfo } from '@/gen3/state/traits/traitInfo';
import {
  SwitchLoadManagementTrait_SwitchLoadManagementCommandResponses as SwitchAnswers,
  SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests as SwitchCommands,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { TraitInfo } from '@/messages/io/wexo/traits/common/common';
import { dataStore } from '@/trait-client/gen3/dataStore';
import { sendTraitCommandRequest } from '@/trait-client/gen3/queries/traitMutations';
import { addressTrait } from '@/trait-client/shared/traitMessages';

const CHECK_INTERVAL = 100;
/** The time for the panel's answer, and again for the breaker to follow. */
const TIME_LIMIT = 10_000;

interface Movement {
  panelResourceId: string;
  /** The breaker's switch load. */
  target: TraitInfo;
  command: SwitchCommands;
  /** Whether the switch load's state shows that the panel has taken the command. */
  isTaken: (load: SwitchLoad) => boolean;
}

/**
 * Resolves once the panel has taken the command, even if its answer was lost. The switch's
 * position is no proof of that: an outage opens the switch too, and its end closes it again.
 */
export async function moveBreaker({ panelResourceId, target, command, isTaken }: Movement) {
  if (!isValidTraitInfo(target)) {
    throw new Error(
      'Cannot send switch load management command request as breaker details are undefined.',
    );
  }
  const selectLoads = switchLoadsSelector(panelResourceId);
  function isDone() {
    const load = getTraitInstanceState(target, selectLoads(dataStore.getState()));
    return load !== undefined && isTaken(load);
  }
  const untilDone = (timeLimit: number) => waitUntil(isDone, CHECK_INTERVAL, timeLimit);
  const answer = sendTraitCommandRequest(
    SwitchCommands,
    (bytes) => SwitchAnswers.fromBinary(bytes),
    { commandRequest: command, instanceMetadata: addressTrait(panelResourceId, target) },
  );
  await Promise.race([untilDone(2 * TIME_LIMIT), answer.then(() => untilDone(TIME_LIMIT))]);
}
