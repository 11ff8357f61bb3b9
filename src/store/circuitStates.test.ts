/*
 * Plays store actions in a chosen order and checks which parts of each answer about a circuit end
 * up in the state. The number passed with an update is the moment at which it was asked for, so an
 * answer marked 10 is older than one marked 20 even if it is dispatched later. The selectors read
 * the result, so the cases cover the recorded moments and the filtering of answers together.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { setLastConnectionStatus } from './app';
import { countAsOnUntil, forgetStates } from './circuitStates';
import { bulkUpdateMultiPanelsData } from './multiPanels';
import { rootReducer } from './rootReducer';
import {
  heardPanelSpacesSelector,
  isCircuitHeardSelector,
  selectedCircuitSelector,
} from './selectors';
import { bulkUpdateSpacesData, nextMoment, type SpaceData, updateSpaceData } from './spaces';
import { stateAfter } from './testing';

// Jest hoists this call above the imports, so the store's modules already load with the mock.
jest.mock('@/platform/storage');

const oven = { spaceId: 'oven', panelId: 'main' };
/**
 * The 900 W set this reading apart from the 0 W of `off`, so a test can tell which answer's power
 * was kept.
 */
const on: SpaceData = { ...oven, state: 'ACTIVE', latestMeasurement: { value: 900, unit: 'WATT' } };
const shed = { enabled: false, disabledReason: 'DISABLED_BY_PRIORITIES' } as const;
const off: SpaceData = {
  ...oven,
  name: 'Stove',
  state: 'DISABLED',
  latestMeasurement: { value: 0, unit: 'WATT' },
  capabilities: { branchStateChange: shed, branchPriorityChange: { enabled: true } },
};

test('an older answer brings everything but what the circuit does', () => {
  const state = stateAfter(bulkUpdateSpacesData([on], 20), bulkUpdateSpacesData([off], 10));
  // The state was asked for at 20, so the answer from 10 loses its state, power and
  // `branchStateChange`. No name had been told before, so its name is stored. `toEqual` treats an
  // undefined field like a missing one.
  expect(selectedCircuitSelector('oven')(state)).toEqual({
    ...on,
    name: 'Stove',
    capabilities: { branchPriorityChange: { enabled: true } },
  });
  expect(selectedCircuitSelector('oven')(stateAfter(bulkUpdateSpacesData([off], 10)))).toEqual(off);
});

test('of a circuit that is being switched on, answers tell what it draws, and none calls it off', () => {
  const state = stateAfter(
    bulkUpdateSpacesData([off], 10),
    countAsOnUntil('oven', 40),
    bulkUpdateSpacesData([on], 20),
    bulkUpdateSpacesData([off], 30),
  );
  // The answer from 30 says off, but until 40 that doesn't count: it is stored as ACTIVE and
  // without its 0 W, so the 900 W from 20 stay. The name still comes from the first answer, hence
  // the looser match.
  expect(selectedCircuitSelector('oven')(state)).toMatchObject(on);
});

test('an answer from before a renaming leaves the new name', () => {
  const state = stateAfter(
    bulkUpdateSpacesData([off], 10),
    updateSpaceData({ ...oven, name: 'Cooker' }, 30),
    bulkUpdateSpacesData([off], 20),
  );
  // The renaming carries no state, so it moves only the name's moment to 30. The answer from 20 is
  // still younger than the state from 10 and replaces it.
  expect(selectedCircuitSelector('oven')(state)).toEqual({ ...off, name: 'Cooker' });
});

const withFault = (panelId: string, messageCode: string) =>
  bulkUpdateMultiPanelsData({
    multipanelData: [{ panelId, faultMessages: [{ messageCode }] }],
  });

// Each row's events follow an answer asked for at 20. Forgetting at 30 makes that state unknown;
// an answer from 25 can't restore it, while one from 35 can.
test.each<[boolean, string, ...UnknownAction[]]>([
  [true, 'that nothing has happened to'],
  [false, 'that was moved since', forgetStates(['oven'], 30)],
  [
    false,
    'that an earlier question is about',
    forgetStates(['oven'], 30),
    updateSpaceData(off, 25),
  ],
  [true, 'that was asked about afterwards', forgetStates(['oven'], 30), updateSpaceData(off, 35)],
  [true, 'beside one that was moved', forgetStates(['pump'], 30)],
  [false, 'of a home that went off the grid', forgetStates()],
  [false, 'of a panel that is offline', withFault('main', 'PT_OFFLINE')],
  [
    true,
    'of a panel that has only lost its Wi-Fi',
    withFault('main', 'PT_DISCONNECTED_FROM_NETWORK'),
  ],
  [true, 'beside a panel that is offline', withFault('barn', 'PT_OFFLINE')],
  [false, 'on a phone without internet', setLastConnectionStatus('Disconnected')],
])('%s: it is known what a circuit does %s', (isKnown, _, ...events) => {
  const state = stateAfter(bulkUpdateSpacesData([on], 20), ...events);
  expect(isCircuitHeardSelector('oven')(state)).toBe(isKnown);
  const [shown] = heardPanelSpacesSelector('main')(state);
  expect(shown?.state === 'UNHEARD').toBe(!isKnown);
});

// A missing state must not pass for DISABLED, so only an answer that carries a state marks the
// circuit as heard.
test('a circuit of which only the name is known is not called off', () => {
  const state = stateAfter(bulkUpdateSpacesData([{ ...oven, name: 'Stove' }], 20));
  expect(isCircuitHeardSelector('oven')(state)).toBe(false);
});

test('an answer that tells the same redraws nothing', () => {
  const before = stateAfter(bulkUpdateSpacesData([on], 20));
  const after = rootReducer(before, bulkUpdateSpacesData([on], 30));
  // The circuit's moment still moves from 20 to 30, so only these two parts are compared by
  // identity.
  expect(after.circuitStates.isHeard).toBe(before.circuitStates.isHeard);
  expect(after.spaces).toBe(before.spaces);
});

test('moments go on though the clock is set back', () => {
  const moment = nextMoment();
  // One hour back, in milliseconds. Moments that followed the clock down would make new answers
  // look older than stored ones.
  jest.spyOn(Date, 'now').mockReturnValue(moment - 3_600_000);
  expect(nextMoment()).toBeGreaterThan(moment);
});
