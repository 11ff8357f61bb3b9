/*
 * Drives the home chooser the way the app does: each test seeds the store with four homes, opens
 * the list by emitting an event, and then presses rows or the close button. The checks look at the
 * rendered rows, at the selected building in the store and at the order of the polling requests.
 * The active route is faked as the home screen, because the list changes the polling only there.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { SentryService } from '@/core/crashReports';
import { homePoller } from '@/legacy/components/homePoller';
import { showAtHome } from '@/legacy/components/testing';
import { PanelSelectorEvents, panelSelectorEvent } from '@/legacy/navigation/panelSelectorEvent';
import { NavigationService } from '@/shell/services/navigation';
import { setSelectedBuilding } from '@/store/building';
import { bulkUpdateUserBuildings, type UserBuildingPanel } from '@/store/userBuildings';
import { PanelSelectorModal } from './PanelSelectorModal';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/trait-client/legacy/traitService', () => ({
  TraitService: { unsubscribeFromPanels: jest.fn() },
}));

/**
 * The id is made of state and value, so two circuits of one panel need a different state or value
 * to stay distinct.
 */
const circuit = (state: string, value: number) => ({
  spaceId: `${state} ${value}`,
  state,
  latestMeasurement: { value },
});
const panel = (panelId: string, upstreamPanel: UserBuildingPanel['upstreamPanel'] = null) => ({
  panelId,
  serialNumber: 'nt-1',
  upstreamPanel,
  spaces: [circuit('ACTIVE', 900.4), circuit('ACTIVE', 600.2), circuit('STANDBY', 50)],
});
const homes = [
  { buildingId: 'maple', name: 'Maple Street', accepted: true, multiPanels: [panel('a')] },
  {
    buildingId: 'cedar',
    name: '',
    streetLine: '7 Cedar Lane',
    accepted: true,
    // Neither can be the main panel: each names the other as the panel before it.
    multiPanels: [panel('b', { panelId: 'c' }), panel('c', { panelId: 'b' })],
  },
  { buildingId: 'empty', name: 'Empty Lot', accepted: true, multiPanels: [] },
  { buildingId: 'friend', name: "A Friend's", accepted: false, multiPanels: [panel('d')] },
];

function openSelector() {
  const shown = showAtHome(
    <PanelSelectorModal />,
    setSelectedBuilding({ buildingId: 'maple', mostUpstreamPanelId: 'a' }),
    bulkUpdateUserBuildings(homes as never),
  );
  // `act` flushes the state change before the test queries the screen, and `void` keeps the
  // callback from returning the result of `emit`.
  act(() => void panelSelectorEvent.emit(PanelSelectorEvents.OPEN_MODAL));
  return shown;
}

beforeEach(() => {
  jest.spyOn(NavigationService, 'getActiveRoute').mockReturnValue({ key: 'f', name: 'Flow' });
  jest.spyOn(SentryService, 'captureExceptionWithScope').mockReturnValue();
});

test('every home that can be shown stands there with what it uses', () => {
  openSelector();
  // Four homes are seeded, but one has no panels and one isn't accepted, which leaves two rows.
  expect(screen.getAllByRole('radio')).toHaveLength(2);
  // Only the active circuits count: 900.4 + 600.2 = 1500.6, rounded to 1,501. The 50 of the
  // standby circuit is left out of both the sum and the count.
  expect(screen.getByText('1,501w • 2 active spaces')).toBeTruthy();
  expect(screen.getByText('7 Cedar Lane')).toBeTruthy();
});

test('a press on another home leaves nothing of the old one, one on the same changes nothing', () => {
  const { store } = openSelector();
  // This home is selected already, so the list has to stay open with both rows.
  fireEvent.press(screen.getByText('Maple Street'));
  expect(screen.getAllByRole('radio')).toHaveLength(2);

  fireEvent.press(screen.getByText('7 Cedar Lane'));
  expect(store.getState().building).toMatchObject({ buildingId: 'cedar', mostUpstreamPanelId: '' });
  expect(screen.queryAllByRole('radio')).toHaveLength(0);
});

test('while the list is open over the home screen, the home behind it rests', () => {
  const { askedFor, store } = openSelector();
  // The returned function ends the watch. The last step calls it to act out that the home screen
  // was left.
  const leaveHome = homePoller.watch(store.dispatch, { variables: { buildingId: 'maple' } });
  const open = () => act(() => void panelSelectorEvent.emit(PanelSelectorEvents.OPEN_MODAL));
  const close = () => fireEvent.press(screen.getByTestId('panel-selector-close'));
  close();
  open();
  // Opening speeds up the list first and pauses the home after it, so the stop is the last
  // request.
  expect(askedFor().at(-1)).toBe('api/currentUserStopPolling');
  close();
  expect(askedFor().at(-1)).toBe('api/currentUserStartPolling');

  // A link has led to another screen meanwhile.
  open();
  leaveHome();
  close();
  // With no watcher left, closing the list must not start the home's polling again.
  expect(askedFor().at(-1)).not.toBe('api/currentUserStartPolling');
});
