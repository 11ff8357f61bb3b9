import { GridState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import type { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import type { TraitInstance } from '@/trait-client/gen3/dataStore';

export enum GridStatus {
  UNKNOWN = 'unknown',
  NORMAL = 'normal',
  OUTAGE = 'outage',
  UNSPECIFIED = 'unspecified',
}

const STATUSES: Partial<Record<GridState, GridStatus>> = {
  [GridState.UP]: GridStatus.NORMAL,
  [GridState.DOWN]: GridStatus.OUTAGE,
  [GridState.UNKNOWN]: GridStatus.UNKNOWN,
  [GridState.UNSPECIFIED]: GridStatus.UNSPECIFIED,
};

/** Undefined for a grid state that this version of the app doesn't know. */
const gridStatus = (site: TraitInstance<SiteTrait> | undefined) =>
  site ? STATUSES[site.state.gridState] : GridStatus.UNKNOWN;

/** A grid state that is unknown or hasn't arrived counts as an outage. */
export const isOffGrid = (site: TraitInstance<SiteTrait> | undefined): boolean =>
  (gridStatus(site) ?? GridStatus.NORMAL) !== GridStatus.NORMAL;
