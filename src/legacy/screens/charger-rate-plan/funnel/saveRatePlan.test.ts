/*
 * Runs saveRatePlan against the app's store and a set of served replies, then checks both the
 * requests sent and what the store holds. Each test starts with the home maple open, with one
 * charger whose off-peak configuration is known. `later` holds a reply back, so that another home
 * can open, or a rename stay pending, while the save is under way. `settle` comes before the
 * checks because the save runs through several awaited steps and the timers are fake.
 */
import { updateBuilding } from '@/legacy/api/operations/updateBuilding';
import { root } from '@/legacy/api/rootWatcher';
import { inTurn } from '@/shell/graphql/inTurn';
import { found, later, serve, settle } from '@/shell/graphql/testServer';
import { getAccessToken } from '@/shell/services/accessToken';
import { runWatcher, store } from '@/store';
import { clearAfterBuildingChange, setBuildingData, setSelectedBuilding } from '@/store/building';
import { bulkUpdateWexoDrives } from '@/store/wexoDrive';
import { saveRatePlan } from './saveRatePlan';

jest.mock('@/shell/services/accessToken');
jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

jest.useFakeTimers();
runWatcher(root);

const details = {
  tariffName: 'Nights',
  tariffCode: 'TOU-D',
  utilityName: 'Bay Electric',
  startTime: '21:00',
  endTime: '07:00',
  observeOnDays: [1, 2],
};
const schedule = { fromHour: 21, toHour: 7, observeOnDays: [1, 2] };

const answers = {
  getRatePlanDetails: () => found(details),
  setPanelDriveChargeConfig: () => ({ data: { setPanelDriveChargeConfig: true } }),
  updateBuilding: () => found({ buildingId: 'maple' }),
};

/**
 * The tests share one store, so opening a home first dispatches the clearing action and then fills
 * in ids, data and one charger. The ids contain the home's name, which shows whose data a request
 * carries.
 */
const open = (home: string, zipcode: string) => {
  store.dispatch(clearAfterBuildingChange({ building: { buildingId: home } }));
  store.dispatch(setSelectedBuilding({ buildingId: home, mostUpstreamPanelId: `${home} panel` }));
  store.dispatch(setBuildingData({ name: home, zipcode, utilityRatePlan: 'old' }));
  store.dispatch(
    bulkUpdateWexoDrives({
      wexoDrives: [
        {
          hardwareId: `${home} charger`,
          ScheduleOffPickChargeConfiguration: { panelDriveChargeConfigurationId: `${home} nights` },
        },
      ],
    }),
  );
};
/**
 * The zip code differs from maple's 94901, so the building update is expected to include it.
 */
const choice = { zipcode: '80205', masterTariffId: 'new', hardwareId: 'maple charger' };

beforeEach(() => {
  jest.mocked(getAccessToken).mockResolvedValue('Bearer token');
  open('maple', '94901');
});

/** The changes that the home "maple" gets, whichever home is open by then. */
const changesOfMaple = [
  {
    operation: 'setPanelDriveChargeConfig',
    variables: {
      panelDriveChargeConfigurationId: 'maple nights',
      panelId: 'maple panel',
      chargeMode: 'SCHEDULE_OFF_PEAK',
      gridChargeSchedule: schedule,
    },
  },
  {
    operation: 'updateBuilding',
    variables: { buildingId: 'maple', name: 'maple', utilityRatePlan: 'new', zipcode: '80205' },
  },
];

test('the home and its charger take the plan', async () => {
  const requests = serve(answers);
  const saved = saveRatePlan(store, choice);
  await settle();
  expect(await saved).toBe(true);
  // The first request looks up the plan's details. The two changes must follow in this order.
  expect(requests.slice(1)).toEqual(changesOfMaple);
  const { building, wexoDrive } = store.getState();
  expect(building).toMatchObject({ utilityRatePlan: 'new', zipcode: '80205' });
  expect(wexoDrive).toMatchObject({
    utilityRatePlan: { code: 'TOU-D' },
    wexoDrives: [
      {
        selectedChargeMode: 'SCHEDULE_OFF_PEAK',
        ScheduleOffPickChargeConfiguration: {
          panelDriveChargeConfigurationId: 'maple nights',
          gridChargeSchedule: schedule,
        },
      },
    ],
  });
});

// One run for each of the three requests, with that one's reply held back.
test.each(Object.entries(answers))(
  'another home that opens during %s is left alone',
  async (operation, reply) => {
    const { answer, arrive } = later();
    const requests = serve({ ...answers, [operation]: answer });
    const saved = saveRatePlan(store, choice);
    await settle();
    open('cedar', '97209');
    // Taken before the held reply arrives, so anything the save then writes into cedar's state
    // shows up as a difference.
    const cedar = store.getState();
    arrive(reply());
    await settle();
    await saved;
    expect(requests.slice(1)).toEqual(changesOfMaple);
    expect(store.getState()).toEqual(cedar);
  },
);

test.each(['maple', 'cedar'])(
  'a new name that is still on its way holds, also with %s open by then',
  async (openByThen) => {
    const { answer, arrive } = later();
    const requests = serve({
      ...answers,
      // Only the rename waits. The save's own update would be answered at once, so its position
      // after the rename comes from the queue.
      updateBuilding: ({ name }) => (name === 'cabin' ? answer() : answers.updateBuilding()),
    });
    const saved = saveRatePlan(store, choice);
    // The save is still looking up the plan at this point, so the rename gets maple's turn first.
    inTurn(
      'maple',
      () =>
        new Promise<void>((onEnd) => {
          const variables = { buildingId: 'maple', name: 'cabin' };
          store.dispatch(updateBuilding({ variables, onEnd }));
        }),
    );
    await settle();
    // Opening maple again would put its old name back into the store.
    if (openByThen !== 'maple') open(openByThen, '97209');
    arrive(found({ buildingId: 'maple', name: 'cabin' }));
    await settle();
    expect(await saved).toBe(true);
    expect(requests.at(-1)?.variables).toMatchObject({ name: 'cabin', utilityRatePlan: 'new' });
  },
);
