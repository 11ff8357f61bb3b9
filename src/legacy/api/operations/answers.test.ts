/*
 * Checks that what the server answers ends up in the right place in the store, for reads, polls
 * and changes alike. Each row of a table pairs an action with canned answers and the part of the
 * store that should result. One test body serves the answers, dispatches the action, waits for
 * `settle`, and compares both the store and the names of the operations sent. Each test starts
 * from the same small home, with a panel, two spaces, a charger and a room. A last test covers an
 * answer that lacks some of what is known of a charger.
 */
import { found, serve, settle } from '@/shell/graphql/testServer';
import { getAccessToken } from '@/shell/services/accessToken';
import { runWatcher, store } from '@/store';
import { logout } from '@/store/app';
import { setHasWexoDrive, setSelectedBuilding, updateRooms } from '@/store/building';
import { bulkUpdateMultiPanelsData } from '@/store/multiPanels';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { bulkUpdateWexoDrives } from '@/store/wexoDrive';
import { root } from '../rootWatcher';
import { getAccountInformation } from './getAccountInformation';
import { getAlexaStatus } from './getAlexaStatus';
import { getBuildingHasWexoDrive } from './getBuildingHasWexoDrive';
import { buildingList } from './getBuildingList';
import { getBuildingUsers } from './getBuildingUsers';
import { getBuildingUtilityRatePlan } from './getBuildingUtilityRatePlan';
import { getContactInfo } from './getContactInfo';
import { getHardware } from './getHardware';
import { getHomeAppBranding } from './getHomeAppBranding';
import { getMultiPanelInfo } from './getMultiPanelInfo';
import { getPanelConnections } from './getPanelConnections';
import { getPanelInfo } from './getPanelInfo';
import { getRatePlanDetails } from './getRatePlanDetails';
import { getRoomsBasicInfo } from './getRoomsBasicInfo';
import { getSelectedSpace } from './getSelectedSpace';
import { getSingleSpaceConsumption } from './getSingleSpaceConsumption';
import { smartcarData } from './getSmartcarData';
import { getSpaceBatteryTimePredictions } from './getSpaceBatteryTimePredictions';
import { getSpacesAlwaysOnData } from './getSpacesAlwaysOnData';
import { spacesAppliancesEnrollmentData } from './getSpacesAppliancesEnrollmentData';
import { spacesPriority } from './getSpacesPriority';
import { userSpaces } from './getUserSpaces';
import { wexoDriveInformation } from './getWexoDriveInformation';
import { createRoom, deleteRoom, updateRoom } from './rooms';
import { setAccountInformation } from './setAccountInformation';
import { swapSpacePriorities } from './swapSpacePriorities';
import { updateAppliance } from './updateAppliance';
import { updateBuilding } from './updateBuilding';
import { updateSpace } from './updateSpace';
import { updateSpacePriority } from './updateSpacePriority';
import { updateWexoDrivePersonalization } from './wexoDrivePersonalization';

jest.mock('@/shell/services/accessToken');
jest.mock('@/platform/storage');

jest.useFakeTimers();
runWatcher(root);

const inHome = { variables: { buildingId: 'home' } };
const inPanel = { variables: { panelId: 'main' } };
const ofOven = { variables: { panelId: 'main', spaceId: 'oven' } };

/**
 * Nested as in an answer of the server. The store keeps a charger flat, so `softwareVersion` and
 * `serialNumber` have to end up side by side there.
 */
const charger = {
  hardwareId: 'drive',
  type: 'EV_CHARGER' as const,
  wexoDrive: { softwareVersion: '2' },
  additionalInfo: { serialNumber: 'D-1' },
};
const garage = { spaceId: 'garage', name: 'Car', hasWexoDrive: true, hardware: [charger] };
const panels = (fields: object) =>
  found({ building: { multiPanels: [{ panelId: 'main', ...fields }] } });
/**
 * The battery comes with the spaces in one answer, yet belongs under `building` in the store, as
 * `highOven` expects.
 */
const priorities = () =>
  found({ spaces: [{ spaceId: 'oven', offGridPriority: 'HIGH' }], battery: { capacity: 9 } });
/**
 * Shared by the row that reads priorities and the two that change them, since a change is followed
 * by the same `GetSpacesPriority` request. The `panelId` is in the setup and must outlast the
 * merge.
 */
const highOven = {
  spaces: { oven: { offGridPriority: 'HIGH', panelId: 'main' } },
  building: { battery: { capacity: 9 } },
};

beforeEach(() => {
  jest.mocked(getAccessToken).mockResolvedValue('Bearer token');
  // Comes before the seeding, so that the sign-out can't undo the state the test needs.
  store.dispatch(logout());
  store.dispatch(setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'main' }));
  store.dispatch(bulkUpdateMultiPanelsData({ multipanelData: [{ panelId: 'main' }] }));
  // The oven starts with an appliance that has a name but no icon. `updateAppliance` answers with
  // an icon and no name, and its row expects both, which proves a merge and not a replacement.
  store.dispatch(
    bulkUpdateSpacesData([
      { spaceId: 'oven', panelId: 'main', appliances: [{ applianceId: 'a1', name: 'Oven' }] },
      { spaceId: 'garage', panelId: 'main' },
    ]),
  );
  // Ties the charger to its space by `spaceId`. The rows that update 'drive' expect one charger
  // afterwards, so an answer has to change this entry and not add another.
  store.dispatch(
    bulkUpdateWexoDrives({ wexoDrives: [{ hardwareId: 'drive', spaceId: 'garage' }] }),
  );
  // The room rows are measured against this one: creating 'r2' gives two rooms, renaming 'r1'
  // keeps one, and deleting it leaves none.
  store.dispatch(updateRooms([{ roomId: 'r1', name: 'Kitchen', spaces: [] }]));
});

/**
 * The keys of `answers` are operation names and double as the list of requests that the action
 * must send, follow-ups included. `stored` is just the part of the state to compare.
 */
type Row = [action: { type: string }, answers: Parameters<typeof serve>[0], stored: object];

const rows: Row[] = [
  [
    getHomeAppBranding(inHome),
    { currentUser: () => found({ specificBuilding: { homeAppBranding: { logoKey: 'demo' } } }) },
    { app: { style: { branding: { logoKey: 'DEMO' } } } },
  ],
  [
    getSelectedSpace.getSelectedSpaceStartPolling({ panelId: 'main', spaceId: 'oven' }, 1000),
    { GetSpace: () => found({ spaceId: 'oven', state: 'DISABLED' }) },
    { spaces: { oven: { state: 'DISABLED', panelId: 'main' } } },
  ],
  [
    spacesPriority.getSpacesPriorityStartPolling(inPanel, 1000),
    { GetSpacesPriority: priorities },
    highOven,
  ],
  [
    userSpaces.getUserSpacesOnce(inHome),
    {
      // The space carries no panel of its own; 'p2' has to be put on it from the panel that it is
      // nested in.
      UserBranches: () =>
        found({
          building: { rooms: [], multiPanels: [{ panelId: 'p2', spaces: [{ spaceId: 'new' }] }] },
        }),
    },
    { spaces: { new: { panelId: 'p2' } }, building: { rooms: [] } },
  ],
  [
    getPanelInfo(inPanel),
    { getPanel: () => found({ panelId: 'main', serialNumber: 'P-1' }) },
    { multiPanels: [{ serialNumber: 'P-1' }] },
  ],
  [
    getMultiPanelInfo({}),
    { getMultiPanelInfo: () => panels({ firmwareVersion: '7' }) },
    { multiPanels: [{ panelId: 'main', firmwareVersion: '7' }] },
  ],
  [
    getContactInfo({ variables: { buildingId: 'home', panelId: 'main' } }),
    { getContactInfo: () => found({ email: 'a@b.c', building: { panel: { supportPhone: '1' } } }) },
    { user: { email: 'a@b.c' }, multiPanels: [{ panelId: 'main', supportPhone: '1' }] },
  ],
  [
    getAlexaStatus(),
    {
      // One action causes two requests, and both answers land together under `user`.
      getAlexaStatus: () => found({ email: 'a@b.c', alexaEnabled: true }),
      getAlexaUrl: () => found({ alexaApp: 'alexa://', lwaFallback: 'https://' }),
    },
    { user: { alexaEnabled: true, alexaApp: 'alexa://' } },
  ],
  [
    getAccountInformation(inHome),
    { GetAccountInformation: () => found({ fullName: 'Ann', building: { name: 'Other' } }) },
    { user: { fullName: 'Ann' }, building: { name: undefined } },
  ],
  [
    getPanelConnections(inPanel),
    {
      getPanelNetworkConnectivity: () =>
        found({ panelId: 'main', networkConnectivity: { wifi: true } }),
    },
    { multiPanels: [{ networkConnectivity: { wifi: true } }] },
  ],
  [
    wexoDriveInformation.getWexoDriveInformationOnce(inHome),
    { UserBranches: () => panels({ spaces: [garage] }) },
    {
      wexoDrive: { wexoDrives: [{ softwareVersion: '2', serialNumber: 'D-1' }] },
      spaces: { garage: { name: 'Car' } },
    },
  ],
  [
    smartcarData.getSmartcarDataStartPolling(inPanel, 1000),
    {
      // The action names a panel and no chargers, so the ids in the request have to come from
      // elsewhere; the setup holds one charger. Answering for the first id ties the row to it:
      // 'drive' is requested, 'drive' is answered, and its entry gains 'c1'.
      getSmartcarData: ({ hardwareIds }) =>
        found({
          hardware: [
            {
              hardwareId: (hardwareIds as string[])[0],
              wexoDrive: { hasSmartcarConnection: 'c1' },
            },
          ],
        }),
    },
    { wexoDrive: { wexoDrives: [{ hasSmartcarConnection: 'c1' }] } },
  ],
  [
    getBuildingHasWexoDrive(inHome),
    { getBuildingHasWexoDriveData: () => found({ building: { hasWexoDrive: true } }) },
    { building: { hasWexoDrive: true } },
  ],
  [
    spacesAppliancesEnrollmentData.getSpacesAppliancesEnrollmentDataOnce(inPanel),
    {
      // An empty list is an answer too: it has to replace the appliance of the setup, not be
      // skipped as if nothing had come.
      GetSpacesAppliancesEnrollmentData: () =>
        found({ spaces: [{ spaceId: 'oven', appliances: [] }] }),
    },
    { spaces: { oven: { appliances: [] } } },
  ],
  [
    getSpaceBatteryTimePredictions(inPanel),
    { GetSpacesPriority: () => found({ spaces: [{ spaceId: 'fridge' }] }) },
    { spaces: { fridge: { panelId: 'main' } } },
  ],
  [
    getSingleSpaceConsumption(ofOven),
    { singleSpaceConsumption: () => found({ spaceId: 'oven', today: { value: 3 } }) },
    { spaces: { oven: { today: { value: 3 } } } },
  ],
  [
    buildingList.getBuildingList({ buildingId: 'home' }),
    { getBuildingsList: () => found({ buildings: [{ buildingId: 'cabin', accepted: false }] }) },
    { userBuildings: { cabin: { accepted: false } } },
  ],
  [
    getRoomsBasicInfo(inHome),
    { GetRoomsBasicInfo: () => found({ building: { rooms: [] } }) },
    { building: { rooms: [] } },
  ],
  [
    getBuildingUsers(inPanel),
    { getPanel: () => found({ building: { users: [{ userId: 'u' }] } }) },
    { building: { users: [{ userId: 'u' }] } },
  ],
  [
    getRatePlanDetails({ variables: { panelId: 'main', masterTariffId: 't' } }),
    {
      // Two names change on the way into the store: `tariffName` becomes `name` and `utilityName`
      // becomes `company`, while `startTime` stays as it is.
      getRatePlanDetails: () =>
        found({ tariffName: 'E-TOU', utilityName: 'City', startTime: '21:00' }),
    },
    { wexoDrive: { utilityRatePlan: { name: 'E-TOU', company: 'City', startTime: '21:00' } } },
  ],
  [
    getHardware(inPanel),
    { getHardware: () => found({ hardware: [{ hardwareId: 'battery' }] }) },
    { multiPanels: [{ hardware: [{ hardwareId: 'battery' }] }] },
  ],
  [
    getBuildingUtilityRatePlan(inHome),
    {
      getBuildingUtilityRatePlan: () =>
        found({ building: { buildingUtilityRatePlan: { flatRatePlan: { flatRate: 0.3 } } } }),
    },
    { building: { buildingUtilityRatePlan: { flatRatePlan: { flatRate: 0.3 } } } },
  ],
  [
    getSpacesAlwaysOnData(inHome),
    { GetPanelSpacesAlwaysOnData: () => panels({ spaces: [{ spaceId: 'oven', alwaysOn: true }] }) },
    { spaces: { oven: { alwaysOn: true } } },
  ],
  [
    updateSpace(ofOven),
    { updateSpace: () => found({ spaceId: 'oven', name: 'Stove' }) },
    { spaces: { oven: { name: 'Stove' } } },
  ],
  [
    updateSpacePriority({ variables: { ...ofOven.variables, offGridPriority: 'HIGH' } }),
    { setSpacePriority: () => found(null), GetSpacesPriority: priorities },
    highOven,
  ],
  [
    swapSpacePriorities({ variables: { ...ofOven.variables, swapWithSpaceId: 'garage' } }),
    {
      // The swap's own answer holds no spaces, so the new priorities have to come from the
      // `GetSpacesPriority` request.
      swapSpacePriorities: () => ({ data: { swapSpacePriorities: {} } }),
      GetSpacesPriority: priorities,
    },
    highOven,
  ],
  [
    updateBuilding({ variables: { buildingId: 'home', utilityRatePlan: null } }),
    { updateBuilding: () => found({ name: 'Hill House', utilityRatePlan: null, multiPanels: [] }) },
    { building: { name: 'Hill House', utilityRatePlan: null }, multiPanels: [{ panelId: 'main' }] },
  ],
  [
    updateBuilding({ variables: { buildingId: 'home', name: 'Hill House' } }),
    // The answer still holds a rate plan that was removed since the request.
    { updateBuilding: () => found({ name: 'Hill House', utilityRatePlan: 'old' }) },
    { building: { name: 'Hill House', utilityRatePlan: null } },
  ],
  [
    createRoom({ variables: { buildingId: 'home', name: 'Attic' } }),
    { createRoom: () => found({ roomId: 'r2', name: 'Attic', spaces: [] }) },
    { building: { rooms: [{ roomId: 'r1' }, { roomId: 'r2' }] } },
  ],
  [
    updateRoom({ variables: { buildingId: 'home', roomId: 'r1', name: 'Bath' } }),
    { updateRoom: () => found({ roomId: 'r1', name: 'Bath', spaces: [] }) },
    { building: { rooms: [{ name: 'Bath' }] } },
  ],
  [
    deleteRoom({ variables: { buildingId: 'home', roomId: 'r1' } }),
    { removeRoom: () => found(null) },
    { building: { rooms: [] } },
  ],
  [
    setAccountInformation({ variables: { userId: 'u', fullName: 'Ann', phoneNumber: '1' } }),
    { UpdateUser: () => found({ fullName: 'Ann', email: 'a@b.c' }) },
    { user: { fullName: 'Ann', email: 'a@b.c' } },
  ],
  [
    updateAppliance({ applianceId: 'a1', appliancesInput: {}, spaceId: 'oven' }),
    { updateAppliance: () => found({ applianceId: 'a1', icon: 'oven' }) },
    { spaces: { oven: { appliances: [{ name: 'Oven', icon: 'oven' }] } } },
  ],
  [
    updateWexoDrivePersonalization({
      variables: {
        panelId: 'main',
        hardwareId: 'drive',
        spaceId: 'garage',
        drivePersonalizationId: 'v1',
        make: 'Volvo',
        validate: true,
      },
    }),
    {
      // Echoes what the request held. The action gives no `year`, and the store has to end with
      // null and not a missing value, so the gap must be filled along the way.
      updateWexoDrivePersonalization: ({ make, year }) => found({ make, year }),
      // The space's new name comes from this second request, as the answer to the change holds
      // just the make and the year.
      GetSpace: () => found({ name: 'Volvo' }),
    },
    {
      wexoDrive: { wexoDrives: [{ personalization: { make: 'Volvo', year: null } }] },
      spaces: { garage: { name: 'Volvo' } },
    },
  ],
];

// `%s` takes the first entry, the action type cut at its first '?'. The body ignores that entry
// and uses the three after it.
test.each(rows.map(([action, ...row]) => [action.type.split('?')[0], action, ...row] as const))(
  '%s puts its answer into the store',
  async (_, action, answers, stored) => {
    const requests = serve(answers);
    store.dispatch(action);
    await settle();
    // Objects match in part, but arrays must agree in length: one expected charger or panel also
    // means that no duplicate was added.
    expect(store.getState()).toMatchObject(stored);
    // Sorting makes the order of requests irrelevant but keeps repeats, so an operation sent twice
    // fails here. The polling rows, too, must have sent just one request by now.
    expect(requests.map(({ operation }) => operation).sort()).toEqual(Object.keys(answers).sort());
  },
);

test('the versions of the hardware leave what is known of a charger', async () => {
  // Three sources meet here: the space with its name and priority, the charger with its mode and
  // old version, and an answer that lacks the name, the priority and the mode.
  const known = { ...garage, panelId: 'main', offGridPriority: 'LOW' as const };
  store.dispatch(setHasWexoDrive(true));
  store.dispatch(bulkUpdateSpacesData([known]));
  store.dispatch(
    bulkUpdateWexoDrives({
      wexoDrives: [{ hardwareId: 'drive', selectedChargeMode: 'SPEED_FAST', softwareVersion: '1' }],
    }),
  );
  // Without the name in the answer, 'Car' can reach the result from the store alone.
  const { name: _, ...answered } = garage;
  serve({ getMultiPanelInfo: () => panels({ spaces: [answered] }) });
  store.dispatch(getMultiPanelInfo({}));
  await settle();
  // The version moves from '1' to '2' because the answer has it; the mode stays because the answer
  // is silent on it. `spaceName` and `offGridPriority` have to come onto the charger from its
  // space.
  expect(store.getState().wexoDrive.wexoDrives).toMatchObject([
    {
      softwareVersion: '2',
      selectedChargeMode: 'SPEED_FAST',
      spaceName: 'Car',
      offGridPriority: 'LOW',
    },
  ]);
});
