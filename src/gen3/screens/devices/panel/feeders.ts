/*
 * Inverts the device resources, which list their breakers, into maps from a breaker to its
 * devices. The same maps then tell which card a breaker gets, judged by the presence of its key
 * alone.
 */
import type {
  BackupSystemResource,
  SolarSystemResource,
} from '@/gen3/state/resources/resourceModel';

/** The ids of the batteries or solar systems on each breaker, by the breaker's instance id. */
export type BreakerFeederMap = Record<number, string[]>;

export type SolarBatteryCardVariant = 'battery' | 'solar' | 'solar-battery';

function getFeederMap(
  resources: Record<string, BackupSystemResource | SolarSystemResource>,
): BreakerFeederMap {
  const feeders: BreakerFeederMap = {};
  for (const [resourceId, resource] of Object.entries(resources)) {
    // Devices with another type of connection get no entry, so their breakers are not treated as
    // feeders.
    if (resource.connectionType !== 'downstreamFeeder') continue;
    for (const { circuitBreaker } of resource.circuitDetails) {
      const breakerId = circuitBreaker.traitInfo?.traitInstanceId?.id;
      // Compared with undefined so that an id of 0 counts. A key is created only together with its
      // first device, so no list is empty.
      if (breakerId !== undefined) feeders[breakerId] = [...(feeders[breakerId] ?? []), resourceId];
    }
  }
  return feeders;
}

export const getBackupSystemsForEachCircuitBreaker = (
  batteryResources: Record<string, BackupSystemResource>,
) => getFeederMap(batteryResources);

export const getSolarSystemsForEachCircuitBreaker = (
  solarResources: Record<string, SolarSystemResource>,
) => getFeederMap(solarResources);

export function getSolarBatteryCardVariantForBreaker(
  batteryFeeders: BreakerFeederMap,
  solarFeeders: BreakerFeederMap,
  breakerId: number,
): SolarBatteryCardVariant | undefined {
  if (breakerId in batteryFeeders) return breakerId in solarFeeders ? 'solar-battery' : 'battery';
  return breakerId in solarFeeders ? 'solar' : undefined;
}
