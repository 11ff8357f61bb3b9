/*
 * Answers two questions about a breaker's load: which state the charger behind it reports, and
 * whether a status means that power flows.
 */
import type { BreakerStatus } from '@/gen3/state/breakerDisplay';
import type { DriveResource } from '@/gen3/state/resources/resourceModel';
import type { applianceLoadsSelector } from '@/gen3/state/traits/deviceSelectors';
import type { ControllableApplianceState } from '@/messages/io/wexo/traits/common/load_management/load_management';

/** By the charger's resource id. */
export type ApplianceLoads = ReturnType<ReturnType<typeof applianceLoadsSelector>>;

/** The control state of the charger that the breaker feeds, if it feeds one. */
export function getApplianceLoadState(
  breakerId: number,
  driveResources: Record<string, DriveResource>,
  applianceLoads: ApplianceLoads,
): ControllableApplianceState | undefined {
  // The first drive linked to the breaker counts. Without one, the empty array leaves `driveId`
  // undefined, and so the result; the same happens if the drive's loads haven't arrived.
  const [driveId] =
    Object.entries(driveResources).find(
      ([, { circuitBreaker }]) => circuitBreaker.traitInfo?.traitInstanceId?.id === breakerId,
    ) ?? [];
  return driveId ? applianceLoads[driveId]?.state.applianceState : undefined;
}

export const carriesPower = (status: BreakerStatus): boolean =>
  status === 'On' || status === 'Throttled';
