/** @jest-environment node */
import { logout } from '@/legacy/store/app';
import { setSelectedBuilding } from '@/legacy/store/building';
import { currentEnv } from '@/shell/environment';
import { Simulator } from '@/trait-client/testing/simulator';
import { waitUntil } from '@/trait-client/traitHelpers';
import { buildingList } from './operations/getBuildingList';
import { currentUser } from './operations/currentUser';

jest.mock('react-native/Libraries/AppState/AppState', () => ({
  default: { currentState: 'active', addEventListener: () => ({ remove: () => {} }) },
}));
jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/legacy/components/AlertModal', () => ({ AlertModalTypes: {}, ModalButtonType: {} }));
jest.mock('@/shell/alerts', () => ({
  showGenericErrorAlert: jest.fn(),
  showErrorAlertWithMultipleButtons: jest.fn(),
}));
jest.setTimeout(30_000);

const { store } = require('@/legacy/store') as typeof import('@/legacy/store');

let simulator: Simulator;
const until = (condition: () => boolean) => waitUntil(condition, 10, 10_000);

beforeAll(async () => {
  simulator = await Simulator.start('sunny@example.com');
  currentEnv.API_BASE_URL = `${simulator.address}/graphql`;
  currentEnv.USE_AWS_AUTH = true;
});
afterAll(() => {
  store.dispatch(logout());
  simulator.stop();
});

test('x', async () => {
  store.dispatch(buildingList.getBuildingList({ buildingId: '' }));
  await until(() => Object.keys(store.getState().userBuildings).length > 0);
  const [buildingId = ''] = Object.keys(store.getState().userBuildings);
  store.dispatch(setSelectedBuilding({ buildingId, mostUpstreamPanelId: '' }));
  store.dispatch(currentUser.currentUserStartPolling({ variables: { buildingId } }, 100));
  await until(() => store.getState().app.finishedFirstDataLoad);
  console.log(JSON.stringify(store.getState().building).slice(0, 1500), Object.keys(store.getState().spaces).length);
});
