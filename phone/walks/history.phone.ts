/*
 * Pages through a home's energy history and then takes the shown month out as a file. The second
 * test has no sign-in of its own: it starts on the screen where the first one ended, with the
 * month selected and the clock still in June 2026. So the two have to run in this order.
 */
import { Platform, Share } from 'react-native';
import { press, see, signIn, simulator } from '..';

// The phone's stand-in has no disk.
jest.mock('expo-file-system', () => ({
  Paths: {},
  File: class {
    uri: string;
    constructor(_folder: unknown, name: string) {
      this.uri = `file:///${name}`;
    }
    create() {}
    write() {}
  },
}));

test("the home's history pages back", async () => {
  // At 19:00 with an offset of -07:00 it is already 02:00 on June 19 in UTC. One day back is June
  // 17 only if days are counted in local time.
  await simulator.setClock('2026-06-18T19:00:00-07:00');
  await signIn();
  await press('Stats');
  await press('View History');
  await see('Energy use over time');
  await see('Where you got your energy');
  await press('Previous day');
  await see('date-selector-label', /June 17, 2026/);
  await press('selector-bar-month');
  await see(/^June 1: [\d.]+ kWh$/);
});

test('the month is offered as a file', async () => {
  const activityType = 'com.apple.DocumentManagerUICore.SaveToFiles';
  const share = jest
    .spyOn(Share, 'share')
    .mockResolvedValue({ action: 'sharedAction', activityType });
  await press('Download data');
  if (Platform.OS === 'android') return see('share-or-download-data-sheet');
  await see('file-successfully-downloaded-sheet');
  // The name carries the first day of the selected month: one day back from June 18 is still in
  // June, so it begins with 20260601.
  expect(share.mock.lastCall?.[0]).toMatchObject({ url: 'file:///20260601_energy_data_month.csv' });
});
