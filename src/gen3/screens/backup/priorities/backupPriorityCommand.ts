/*
 * Works out where a press moves a breaker and builds the command that tells its panel. The
 * direction gives a neighbouring bucket, the bucket gives a priority, and the priority goes into
 * the switch load's backup config.
 */
import type { BackupPriorityBucket } from '@/gen3/state/traits/backupBuckets';
import { switchLoadCommand } from '@/gen3/state/traits/loadManagement';
import { SwitchLoadManagementConfig_Backup_Priority as Priority } from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { MoveDirection } from '../buckets/BucketPositionControl';

/**
 * Holds just the priorities that a move can set; NEVER_BACKUP isn't among them.
 */
const PRIORITIES = {
  available: Priority.HIGH,
  partiallyAvailable: Priority.LOW,
  unavailable: Priority.NOT_ESSENTIAL,
} as const;

export function getDestinationBucket(
  source: BackupPriorityBucket,
  direction: MoveDirection,
): BackupPriorityBucket {
  // Both outer buckets have one neighbour, so the direction matters only in the middle. From
  // available, two presses to the right give LOW and then NOT_ESSENTIAL.
  if (source !== 'partiallyAvailable') return 'partiallyAvailable';
  return direction === 'left' ? 'available' : 'unavailable';
}

export const getDestinationBucketPriority = (
  source: BackupPriorityBucket,
  direction: MoveDirection,
): Priority => PRIORITIES[getDestinationBucket(source, direction)];

export const getUpdateBackupPriorityRequestArgs = (
  panelResourceId: string,
  switchLoadInstanceId: number,
  priority: Priority,
) =>
  switchLoadCommand(panelResourceId, switchLoadInstanceId, {
    oneofKind: 'setBackupConfigRequest',
    setBackupConfigRequest: { backupConfig: { priority } },
  });
