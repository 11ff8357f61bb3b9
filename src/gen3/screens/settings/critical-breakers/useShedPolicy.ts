import { useAppState } from '@/gen3/state/appState';
import { panelIdSelector } from '@/gen3/state/selectors';
import { getUpdateShedPolicyCommandRequestObject } from '@/gen3/state/traits/loadManagement';
import type { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { useSwitchLoadManagementTraitCommandRequest } from '@/trait-client/queries/traitRequests';

/** Gives a breaker of the current panel this policy, and answers whether the panel has taken it. */
export function useShedPolicy(policy: ShedPolicy) {
  const panelId = useAppState(panelIdSelector);
  const { mutateAsync } = useSwitchLoadManagementTraitCommandRequest();
  return (switchLoadInstanceId: number): Promise<boolean> =>
    mutateAsync(
      getUpdateShedPolicyCommandRequestObject(policy, switchLoadInstanceId, panelId),
    ).then(
      () => true,
      (error) => {
        console.error(error);
        return false;
      },
    );
}
