/*
 * Compares the home tab with the simulator's own figures, by day and by night, and then in the
 * account's other home.
 */
import { gone, press, see, signIn, simulator } from '..';

const account = 'gen3-two-homes@example.com';

async function seeHomePower(home: number) {
  // The charger has its own icon, so its draw is taken off the home's. With 5260 W and a charger
  // at 1000 W, 4260 rounds to 43 hundreds and shows as 4.3kW. NaN keeps a missing home from
  // passing as 0kW.
  const { homePower = Number.NaN, circuits = [] } = (await simulator.state(account))[home] ?? {};
  const charger = circuits.find(({ name }) => name === 'EV charger')?.power ?? 0;
  const kilowatts = Math.round(Math.round(homePower - charger) / 100) / 10;
  await see('energy-flow-diagram-home-icon-touchable', `${kilowatts}kW`);
}

test('the home tab follows the home', async () => {
  await simulator.setClock('2026-06-21T11:00:00-07:00', 0);
  await signIn(account);
  await see('Harbor View');
  await seeHomePower(0);
  await see('energy-flow-diagram-solar-icon-live-power-text');

  // At night the solar figure has to disappear, not just fall to zero.
  await simulator.setClock('2026-06-21T23:00:00-07:00', 0);
  await simulator.steer('draw', { account, panel: 1, name: 'EV charger', watts: 9000 });
  await see('energy-flow-diagram-drive-icon', '9kW');
  await see('high usage');
  await seeHomePower(0);
  await gone('energy-flow-diagram-solar-icon-live-power-text');
});

test('the title leads to the other home', async () => {
  await press('home-tab-header-touchable');
  await press('home-details-card-1');
  await see('home-tab-header-text', 'Cedar Lane');
  await seeHomePower(1);
});
