/*
 * Pins down two decision tables: which state a mini-split gets from its brand and its unit's
 * connection, and which switches a card gets from that state and the panel's only unit.
 */
import type { ApiConnectionState } from '@/store/miniSplits';
import { getCardSwitches, getDraggableBreakerState, MiniSplitStates } from './miniSplitStates';

const { CONNECT, CONNECTED, NOT_COMPATIBLE, RECONNECT_TO_WEXO } = MiniSplitStates;

// The columns are validity, brand, connection and expected state. The opt-out row has a connected
// unit and still expects `CONNECT`, which holds only while the brand is checked before the
// connection. With no brand saved, the connection decides.
test.each<[boolean, string | null, ApiConnectionState | undefined, MiniSplitStates | undefined]>([
  [true, null, undefined, CONNECT],
  [true, null, 'SUCCESSFUL_CONNECTION', CONNECTED],
  [true, null, 'DEVICE_AUTHENTICATION_ERROR', RECONNECT_TO_WEXO],
  [true, 'MITSUBISHI_OPT_OUT', 'SUCCESSFUL_CONNECTION', CONNECT],
  [true, 'OTHER', 'TIMEOUT_NO_RESPONSE', NOT_COMPATIBLE],
  [true, 'MITSUBISHI', undefined, CONNECT],
  [true, 'MITSUBISHI', 'IN_PROGRESS', undefined],
  [true, 'MITSUBISHI', 'SUCCESSFUL_CONNECTION', CONNECTED],
  [true, 'MITSUBISHI', 'DEVICE_AUTHENTICATION_ERROR', RECONNECT_TO_WEXO],
  [false, null, undefined, undefined],
])('mini-split %s of brand %s with a unit in %s is %s', (isValid, brand, unit, state) => {
  expect(getDraggableBreakerState(isValid, brand, unit)).toBe(state);
});

const ownUnit = { miniSplitState: NOT_COMPATIBLE, holdsTheOnlyUnit: true };

// Each row names only the facts that differ from the usual card, so `{}` is that card itself: it
// could connect, but the panel's unit belongs to another one.
test.each<[string, Partial<Parameters<typeof getCardSwitches>[0]>, boolean, boolean]>([
  ['the feature is off', { isOffered: false, panelHasUnit: false }, false, false],
  ['the panel has no unit', { panelHasUnit: false }, true, true],
  ['another mini-split has the unit', {}, false, false],
  ['it is connected', { miniSplitState: CONNECTED }, false, true],
  ['it is lost', { miniSplitState: RECONNECT_TO_WEXO }, true, true],
  ['it is of another brand', { miniSplitState: NOT_COMPATIBLE }, false, false],
  ['another brand has the unit', ownUnit, true, false],
  ['that unit is lost', { ...ownUnit, apiConnectionState: 'TIMEOUT_NO_RESPONSE' }, true, true],
])('a card when %s', (_, facts, enableTouchable, enableVelmarUI) => {
  const usual = { isOffered: true, miniSplitState: CONNECT, panelHasUnit: true };
  // `facts` is spread last, so that a row can override any default.
  expect(getCardSwitches({ ...usual, holdsTheOnlyUnit: false, ...facts })).toEqual({
    enableTouchable,
    enableVelmarUI,
  });
});
