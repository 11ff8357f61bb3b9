/*
 * Runs outcomeOfPress over a table whose rows hold a name, a circuit, the settings and the
 * expected outcome. The rows vary one circuit that is on, so each shows which single difference
 * changes the result.
 */
import { initialSelectedSpaceState, type SpaceData } from '@/store/spaces';
import { outcomeOfPress } from './switchRules';

/**
 * It has no capabilities, which counts as changeable.
 */
const on: SpaceData = { panelId: 'main', spaceId: 'oven', state: 'ACTIVE' };
/**
 * Called without a reason, it gives a circuit that can't be changed and has nothing to explain.
 */
const locked = (disabledReason?: 'ACTIVE_KINDRA_EVENT'): SpaceData => ({
  ...on,
  capabilities: { branchStateChange: { enabled: false, disabledReason } },
});

const usual = { isEventRunning: false, showCircuitAlert: true };
const silenced = { ...usual, showCircuitAlert: false };
/**
 * Built on `silenced`, so a warning under these settings can only come from the event.
 */
const inEvent = { ...silenced, isEventRunning: true };

const switches = { does: 'switch' };
const warns = (modal: string) => ({ does: 'warn', modal });
const explains = (reason: string) => ({ does: 'explain', reason });

test.each<[string, SpaceData, typeof usual, object]>([
  ['turning off warns', on, usual, warns('SINGLE_TURN_OFF')],
  ['standby counts as on', { ...on, state: 'STANDBY' }, usual, warns('SINGLE_TURN_OFF')],
  ['the warning can be silenced', on, silenced, switches],
  ['that of an event can not', on, inEvent, warns('KINDRA_TURN_OFF')],
  ['turning on never warns', { ...on, state: 'DISABLED' }, inEvent, switches],
  ['a reason comes first', locked('ACTIVE_KINDRA_EVENT'), inEvent, explains('ACTIVE_KINDRA_EVENT')],
  ['without a reason the panel decides', locked(), usual, switches],
  [
    'the charger needs no reason',
    { ...on, hasWexoDrive: true },
    silenced,
    explains('IS_WEXO_DRIVE'),
  ],
  ['an unknown circuit sends nothing', initialSelectedSpaceState, usual, { does: 'nothing' }],
])('%s', (_, circuit, settings, outcome) => {
  expect(outcomeOfPress(circuit, settings)).toEqual(outcome);
});
