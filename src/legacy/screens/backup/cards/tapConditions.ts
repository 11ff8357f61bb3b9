/*
 * Decides how a tap on a card is answered, without changing anything. `getTapConditions` turns the
 * board, the scroll position and the chargers into plain facts, and `answerTap` checks them in a
 * fixed order in which the first match wins. The caller carries the answer out.
 */
import type { SpacePriorityChangeDisabledReasons } from '@/store/enums';
import type { SpaceData } from '@/store/spaces';
import { utilsObject } from '../layout';
import {
  columnBeside,
  columnToIndex,
  getMustHaveSpacesNumber,
  MUST_HAVE_NUMBER_THRESHOLD,
  type Positions,
  type Step,
} from '../positions';

/**
 * Keyed by `spaceId`.
 */
type Chargers = Record<string, Pick<SpaceData, 'offGridPriority'>>;

export interface Tap {
  spaceId: string;
  step: Step;
  enable?: boolean;
  disabledReason?: SpacePriorityChangeDisabledReasons | null;
  spacesPosition: Positions;
  showBrownoutAlert: boolean;
  wexoDrivesBackupInformation: Chargers;
  horizontalScrollPosition: number;
}

/** What decides whether a tap may move its card. */
export function getTapConditions({ spaceId, spacesPosition, ...tap }: Tap) {
  // A card that isn't on the board has no column, so `isHorizontalScrollCorrect` becomes false and
  // the tap is ignored.
  const column = spacesPosition[spaceId]?.column;
  const target = column && columnBeside(column, tap.step);
  const columnInView = utilsObject.getCurrentBucket(tap.horizontalScrollPosition);
  return {
    isSpaceEnabled: Boolean(tap.enable),
    isHorizontalScrollCorrect: column !== undefined && columnToIndex[column] === columnInView,
    unreachableTarget: target === undefined,
    isWexoDriveNoOffGrid: tap.disabledReason === 'WEXO_DRIVE_NO_OFF_GRID',
    shouldShowBrownoutRiskModal:
      tap.showBrownoutAlert &&
      target === 'HIGH' &&
      getMustHaveSpacesNumber(spacesPosition) >= MUST_HAVE_NUMBER_THRESHOLD,
    isWexoDriveNonEssential:
      tap.wexoDrivesBackupInformation[spaceId]?.offGridPriority === 'NON_ESSENTIAL',
  };
}

export type TapAnswer =
  | { kind: 'ignore' | 'shake' | 'warn' | 'move' }
  | { kind: 'explain'; reason: SpacePriorityChangeDisabledReasons }
  | { kind: 'swap'; targetSpaceId: string };

/**
 * The first match in entry order wins, should more than one charger be in HIGH or LOW.
 */
const backedUpCharger = (chargers: Chargers) =>
  Object.entries(chargers).find(
    ([, { offGridPriority }]) => offGridPriority === 'HIGH' || offGridPriority === 'LOW',
  )?.[0];

export function answerTap(tap: Tap): TapAnswer {
  const conditions = getTapConditions(tap);
  if (!conditions.isHorizontalScrollCorrect) return { kind: 'ignore' };
  // Both parts are needed: a disabled card without a reason goes on to the checks below. This
  // comes before the shake, so a locked card explains itself at the edge too.
  if (!conditions.isSpaceEnabled && tap.disabledReason) {
    return { kind: 'explain', reason: tap.disabledReason };
  }
  if (conditions.unreachableTarget) return { kind: 'shake' };
  // Must stay above the next two checks: this charger moves without a swap and without the
  // brownout warning.
  if (conditions.isWexoDriveNoOffGrid) return { kind: 'move' };
  // Only one vehicle is charged in an outage.
  const targetSpaceId =
    conditions.isWexoDriveNonEssential && backedUpCharger(tap.wexoDrivesBackupInformation);
  if (targetSpaceId) return { kind: 'swap', targetSpaceId };
  return { kind: conditions.shouldShowBrownoutRiskModal ? 'warn' : 'move' };
}
