/*
 * Runs isConnected on pairs of group and unit state, once as after a discovery and once as from a
 * card, to pin down where the two differ.
 */
import type { ApiConnectionState, VelmarGroupInfo } from '@/store/miniSplits';
import { isConnected } from './useReconnected';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

const ready = (...ids: number[]): VelmarGroupInfo => ({
  type: 'READY',
  data: { velmarUnitTraitInstanceId: ids },
});
const searching: VelmarGroupInfo = { type: 'AUTO_DISCOVERY_IN_PROGRESS' };

type Outcome = boolean | undefined;

// The last two columns are those outcomes in that order. One unit found but still IN_PROGRESS
// gives true and undefined: enough for a discovery, still open for a card.
test.each<[VelmarGroupInfo, ApiConnectionState | undefined, Outcome, Outcome]>([
  [searching, 'IN_PROGRESS', undefined, undefined],
  [searching, 'TIMEOUT_NO_RESPONSE', undefined, false],
  [ready(1), 'IN_PROGRESS', true, undefined],
  [ready(1), 'SUCCESSFUL_CONNECTION', true, true],
  [ready(1, 2), 'SUCCESSFUL_CONNECTION', false, false],
  [ready(), undefined, false, undefined],
  [{ type: 'AUTO_DISCOVERY_TIMEOUT' }, 'IN_PROGRESS', false, false],
])('%j with a unit in %s: %s after a discovery, %s from a card', (group, unit, ...outcomes) => {
  expect([isConnected(true, group, unit), isConnected(false, group, unit)]).toEqual(outcomes);
});
