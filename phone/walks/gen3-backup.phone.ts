/*
 * Walks the backup screens of a home with a battery: the buckets of breakers, the loss of the
 * battery's connection, and two screens opened by route. The simulator supplies the refusals and
 * also tells what the panel really holds. The later tests use the session that the first one
 * signed in.
 */
import { LATE_MORNING } from '../../simulator/remoteControl';
import {
  eventually,
  expectErrors,
  gone,
  host,
  openDevEntry,
  press,
  see,
  signIn,
  simulator,
} from '..';

const account = 'gen3@example.com';

/**
 * Reads the priority from the simulated panel and not from the screen; a breaker that isn't there
 * gives undefined.
 */
const priorityOf = async (name: string) => {
  type Panel = { breakers: Record<string, { priority: string }> };
  return (await simulator.steer<Panel>('panel', { account })).breakers[name]?.priority;
};

test('a breaker moves to the next bucket, and a refused one comes back', async () => {
  await simulator.setClock(LATE_MORNING, 1);
  await signIn(account);
  await see('energy-flow-diagram-home-battery-icon', /%/);
  await press('energy-flow-diagram-home-battery-icon');
  await press('battery-overview');
  await see('grid-status', 'Grid status: Normal');
  await see('Smoke detectors: Available in an outage, cannot be moved');

  await press('Move Freezer to Available until 50% battery');
  await see('Freezer: Available until 50% battery');
  // The screen can show the move before the panel has it, so this asks until the panel itself says
  // LOW.
  await eventually(async () => expect(await priorityOf('Freezer')).toBe('LOW'));

  expectErrors(/SendTraitCommandRequest/);
  // Set just before the move, so that the refusal meets the Oven and not the Freezer, which has
  // already arrived.
  await simulator.nextCommand('refused', { name: 'SwitchLoadManagementTrait' });
  await press('Move Oven to Available until 50% battery');
  await press('Continue');
  // The Oven is back at the end of the unavailable bucket, after Workshop.
  await see('bucket-unavailable', /Workshop\s*Oven$/);
  await press('Back');
});

test('a lost battery leads to the wiring diagram and to the override', async () => {
  await openDevEntry('navigate to battery lost connection');
  await press('See wiring diagram at support.wexo.example');
  expect(host.openedOutside).toEqual([expect.stringContaining('Adding-Battery-Backup')]);

  await press('Override grid status');
  await press('Switch to outage status');
  await see('assumed-grid-status', 'Assumed grid status: Outage');
  // Leads from the override back to the page about the lost battery, which "Close" then has to
  // remove.
  await press('Back');
  await gone('override-grid-status');
  await press('Close');
  await gone('battery-connectivity-lost');
});

test('the screens that only a route opens: a named battery, and a panel without internet', async () => {
  const { NavigationService } = require('@/shell/services/navigation');
  const { appState } = require('@/gen3/state/appState');
  const { batteryResourceIdSelector } = require('@/gen3/state/selectors');
  // The route needs the id of a battery, which is taken from the state of the running app. That
  // state is filled only after the sign-in of the first test.
  const params = { batteryResourceId: batteryResourceIdSelector(appState.getState()) };
  NavigationService.navigate('Backup', { screen: 'BatteryConnectivityLost', params });
  await see('Confirm the Tesla Powerwall 3 is powered on and running properly.');

  NavigationService.navigate('Backup', { screen: 'WexoConnectivityLost' });
  await press('Reset all breakers to on');
  await see(/holding the config button for 5 seconds/);
  await press('Back');
  await see('wexo-connectivity-lost');
});
