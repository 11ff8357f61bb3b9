import { useEffect, useRef, useState } from 'react';
import { emptyCallback } from '@/core/utilities';
import { useAppState } from '@/gen3/state/appState';
import { panelIdsSelector } from '@/gen3/state/selectors';
import type { BackupPriorityBucket } from '@/gen3/state/traits/backupBuckets';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useSwitchLoadManagementTraitCommandRequest } from '@/trait-client/gen3/queries/traitMutations';
import type { BucketCarouselHandle } from '../buckets/BucketCarousel';
import type { MoveDirection } from '../buckets/BucketPositionControl';
import {
  getDestinationBucket,
  getDestinationBucketPriority,
  getUpdateBackupPriorityRequestArgs,
} from './backupPriorityCommand';
import {
  BUCKETS,
  type BucketsData,
  getLineUp,
  getSourceBucket,
  moveBucketItem,
  storedBucketsSelector,
} from './bucketsData';
import { useGetBucketsMetaData } from './useGetBucketsMetaData';

interface Move {
  bucketId: string;
  destination: BackupPriorityBucket;
  /** How many commands for this entry haven't settled. */
  pending: number;
}

/** What the screen shows, with one move for each entry that was pressed, the latest last. */
interface Board {
  lineUp: string;
  buckets: BucketsData;
  moves: Move[];
}

const withMove = (board: Board, move: Move): Board => ({
  ...board,
  buckets: moveBucketItem(board.buckets, move.bucketId, move.destination),
  moves: [...board.moves.filter(({ bucketId }) => bucketId !== move.bucketId), move],
});

const pendingOf = ({ moves }: Board, id: string) =>
  moves.find(({ bucketId }) => bucketId === id)?.pending ?? 0;

const withSettledCommand = (board: Board, id: string): Board => ({
  ...board,
  moves: board.moves.map((move) =>
    move.bucketId === id ? { ...move, pending: Math.max(move.pending - 1, 0) } : move,
  ),
});

/** Brings the board in line with the stored buckets. Returns the same board if nothing has to change. */
function reconcile(board: Board, stored: BucketsData, lineUp: string): Board {
  // A panel has just reported, or a breaker was made critical on the screen that this one links to.
  if (board.lineUp !== lineUp) {
    const underWay = board.moves.filter(({ pending }) => pending);
    return underWay.reduce(withMove, { lineUp, buckets: stored, moves: [] });
  }

  // Once its commands have settled, a moved entry goes where the panel has it. That may happen
  // later too: a command that has timed out may still take effect.
  return board.moves.reduce((next, move) => {
    const destination = getSourceBucket(stored, move.bucketId);
    const isAstray = !move.pending && destination && destination !== move.destination;
    return isAstray ? withMove(next, { ...move, destination }) : next;
  }, board);
}

/**
 * The buckets are built anew only when the line-up changes (`getLineUp`). Otherwise only the
 * entries that the homeowner presses change places.
 */
export function useInitialBatteryPriorityData() {
  const stored = useTraitData(storedBucketsSelector(useAppState(panelIdsSelector)));
  const lineUp = getLineUp(stored);
  const bucketsMetaData = useGetBucketsMetaData();
  const { mutateAsync: sendCommand } = useSwitchLoadManagementTraitCommandRequest();

  const [held, setBoard] = useState<Board>({ lineUp, buckets: stored, moves: [] });
  const board = reconcile(held, stored, lineUp);
  if (board !== held) setBoard(board);

  const bucketRef = useRef<BucketCarouselHandle>(null);
  const { bucketId: lastMovedId, destination: lastDestination } = board.moves.at(-1) ?? {};
  useEffect(() => {
    if (lastMovedId === undefined || !lastDestination) return;
    bucketRef.current?.snapToOtherBucket(BUCKETS.indexOf(lastDestination));
  }, [lastMovedId, lastDestination]);

  async function handleBucketItemPress(bucketId: string, direction: MoveDirection) {
    const source = getSourceBucket(board.buckets, bucketId);
    const item = source && board.buckets[source].find((one) => one.bucketId === bucketId);
    if (!item) return;
    const destination = getDestinationBucket(source, direction);
    const priority = getDestinationBucketPriority(source, direction);

    setBoard((now) =>
      withMove(now, { bucketId, destination, pending: pendingOf(now, bucketId) + 1 }),
    );
    const { panelId, switchLoadInstanceId } = item;
    await sendCommand(
      getUpdateBackupPriorityRequestArgs(panelId, switchLoadInstanceId, priority),
    ).catch(emptyCallback);
    setBoard((now) => withSettledCommand(now, bucketId));
  }

  return {
    bucketsData: board.buckets,
    bucketsMetaData,
    bucketRef,
    lastMovedId,
    handleBucketItemPress,
  };
}
