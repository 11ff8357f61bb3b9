import { useMutationState } from '@tanstack/react-query';
import { emptyCallback } from '@/core/utilities';
import { getUpdateShedPolicyCommandRequestObject } from '@/gen3/state/traits/loadManagement';
import type { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { useSwitchLoadManagementTraitCommandRequest } from '@/trait-client/gen3/queries/traitMutations';

export interface SwitchLoad {
  panelId: string;
  switchLoadInstanceId: number;
}

const keyOf = (policy: ShedPolicy) => ['shedPolicy', policy];

/** Gives a breaker this policy. Ends when its panel has taken or refused it, or doesn't answer. */
export function useShedPolicy(policy: ShedPolicy) {
  const { mutateAsync } = useSwitchLoadManagementTraitCommandRequest({
    mutationKey: keyOf(policy),
  });
  return ({ panelId, switchLoadInstanceId }: SwitchLoad): Promise<unknown> =>
    mutateAsync(
      getUpdateShedPolicyCommandRequestObject(policy, switchLoadInstanceId, panelId),
    ).catch(emptyCallback);
}

/** The switch loads that are being given this policy, though their screen may have been left meanwhile. */
export function usePendingSwitchLoads(policy: ShedPolicy): Partial<SwitchLoad>[] {
  return useMutationState({
    filters: { mutationKey: keyOf(policy), status: 'pending' },
    select({ state }) {
      const { instanceMetadata: address } = (
        state.variables as ReturnType<typeof getUpdateShedPolicyCommandRequestObject>
      ).instanceMetadata;
      return {
        panelId: address?.resourceId?.id,
        switchLoadInstanceId: address?.traitInstanceId?.id,
      };
    },
  });
}
