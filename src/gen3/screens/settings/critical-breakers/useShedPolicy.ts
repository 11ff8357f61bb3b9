import { useMutationState } from '@tanstack/react-query';
import { emptyCallback } from '@/core/utilities';
import { useAppState } from '@/gen3/state/appState';
import { panelIdSelector } from '@/gen3/state/selectors';
import { getUpdateShedPolicyCommandRequestObject } from '@/gen3/state/traits/loadManagement';
import type { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { useSwitchLoadManagementTraitCommandRequest } from '@/trait-client/queries/traitRequests';

const keyOf = (panelId: string, policy: ShedPolicy) => ['shedPolicy', panelId, policy];

/** Gives a breaker of the current panel this policy, and ends once the panel has taken or refused it. */
export function useShedPolicy(policy: ShedPolicy) {
  const panelId = useAppState(panelIdSelector);
  const { mutateAsync } = useSwitchLoadManagementTraitCommandRequest({
    mutationKey: keyOf(panelId, policy),
  });
  return (switchLoadInstanceId: number): Promise<unknown> =>
    mutateAsync(
      getUpdateShedPolicyCommandRequestObject(policy, switchLoadInstanceId, panelId),
    ).catch(emptyCallback);
}

/** The switch loads that are being given this policy, though their screen may have been left meanwhile. */
export function usePendingSwitchLoads(policy: ShedPolicy) {
  const panelId = useAppState(panelIdSelector);
  return useMutationState({
    filters: { mutationKey: keyOf(panelId, policy), status: 'pending' },
    select: ({ state }) =>
      (state.variables as ReturnType<typeof getUpdateShedPolicyCommandRequestObject>)
        .instanceMetadata.instanceMetadata?.traitInstanceId?.id,
  });
}
