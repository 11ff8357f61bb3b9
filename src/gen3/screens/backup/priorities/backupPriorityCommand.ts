import type { BackupPriorityBucket } from '@/gen3/state/traits/backupBuckets';
import {
  SWITCH_LOAD_MANAGEMENT_METADATA,
  transformTraitInstanceToMetadata,
} from '@/gen3/state/traits/metadata';
import {
  SwitchLoadManagementConfig_Backup_Priority as Priority,
  type SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { CommandVariables } from '@/trait-client/queries/traitRequests';
import type { MoveDirection } from '../buckets/BucketPositionControl';

const PRIORITIES = {
  available: Priority.HIGH,
  partiallyAvailable: Priority.LOW,
  unavailable: Priority.NOT_ESSENTIAL,
} as const;

export function getDestinationBucket(
  source: BackupPriorityBucket,
  direction: MoveDirection,
): BackupPriorityBucket {
  if (source !== 'partiallyAvailable') return 'partiallyAvailable';
  return direction === 'left' ? 'available' : 'unavailable';
}

export const getDestinationBucketPriority = (
  source: BackupPriorityBucket,
  direction: MoveDirection,
): Priority => PRIORITIES[getDestinationBucket(source, direction)];

/** Done only once the switch load shows a newer state. */
export function getUpdateBackupPriorityRequestArgs(
  panelResourceId: string,
  switchLoadInstanceId: number,
  priority: Priority,
): CommandVariables<SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests> {
  const instanceMetadata = transformTraitInstanceToMetadata(panelResourceId, {
    traitInstanceId: switchLoadInstanceId,
    traitMetadata: SWITCH_LOAD_MANAGEMENT_METADATA,
  });
  return {
    commandRequest: {
      request: {
        oneofKind: 'setBackupConfigRequest',
        setBackupConfigRequest: { backupConfig: { priority } },
      },
    },
    instanceMetadata,
    changingTraits: [instanceMetadata],
  };
}
