import { GridState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import type { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import type { TraitInstance } from '@/trait-client/dataStore';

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

/** Nothing for a state that is newer than the app. */
const gridStatus = (site: TraitInstance<SiteTrait> | undefined) =>
  site ? STATUSES[site.state.gridState] : GridStatus.UNKNOWN;

/** Not knowing counts as an outage. */
export const isOffGrid = (site: TraitInstance<SiteTrait> | undefined): boolean =>
  (gridStatus(site) ?? GridStatus.NORMAL) !== GridStatus.NORMAL;
