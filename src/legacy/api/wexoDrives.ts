import { HardwareType } from '@/core/constants';
import type { SpaceUpdate } from '@/store/spaces';
import type { WexoDriveData } from '@/store/wexoDrive';

/** The chargers among the circuits' hardware, each with what its circuit says about it. */
export const getWexoDrivesFromPanel = (
  spaces: SpaceUpdate[],
): (WexoDriveData & Pick<SpaceUpdate, 'spaceId'>)[] =>
  spaces
    .filter((space) => space.hasWexoDrive)
    .flatMap(({ hardware, ...space }) =>
      (hardware ?? [])
        .filter(({ type, wexoDrive }) => wexoDrive && type === HardwareType.EV_CHARGER)
        .map(({ hardwareId, wexoDrive, additionalInfo }) => ({
          ...wexoDrive,
          ...additionalInfo,
          hardwareId,
          spaceId: space.spaceId,
          spaceName: space.name || '',
          latestMeasurementPower: space.latestMeasurement,
          offGridPriority: space.offGridPriority,
          breakerRatingA: space.branch?.breakerRatingA,
          breakerRatingKey: space.branch?.breakerRatingKey,
          priorityCapability: space.capabilities?.branchPriorityChange,
        })),
    );
