import { SentryService } from '@/core/crashReports';
import { sortAlphabetically } from '@/core/utilities';
import { isDebugEnv } from '@/platform/environment';
import { KindraControlState, SpaceState } from '@/store/enums';
import type { SpaceData } from '@/store/spaces';
import { i18n } from '@/texts/legacy';

const LAST = 5;

/** Circuits that load management throttles or keeps off come first, then those off, on, and on standby. */
const priorities: Readonly<Record<string, number>> = {
  [KindraControlState.CONTROLLED_TYPE_THROTTLED]: 1,
  [KindraControlState.CONTROLLED_TYPE_OFF]: 2,
  [SpaceState.DISABLED]: 3,
  [SpaceState.ACTIVE]: 4,
  [SpaceState.STANDBY]: LAST,
};

type OrderValue = SpaceState | KindraControlState | null | undefined;

export function getSpacePriorityByState(state: OrderValue): number {
  const priority = priorities[state ?? ''];
  if (priority) return priority;
  const message = i18n.t('errors.unknownSpaceState');
  if (isDebugEnv) console.error(message);
  SentryService.captureExceptionWithScope(new Error(message), { spaceState: state });
  return LAST;
}

const orderValueOf = ({ kizControlState, state }: SpaceData): OrderValue =>
  kizControlState && kizControlState !== KindraControlState.CONTROLLED_TYPE_UNSPECIFIED
    ? kizControlState
    : state;

const powerOf = ({ latestMeasurement }: SpaceData) => latestMeasurement?.value ?? 0;

/** Sorts circuits: by state, then the one that draws most first, then by name. */
export const orderSpaces = (a: SpaceData, b: SpaceData): number =>
  getSpacePriorityByState(orderValueOf(a)) - getSpacePriorityByState(orderValueOf(b)) ||
  powerOf(b) - powerOf(a) ||
  sortAlphabetically(a, b);
