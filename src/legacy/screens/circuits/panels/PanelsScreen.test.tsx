/*
 * Drives the whole screen against a real store while the hardware request is mocked, so each test
 * decides when and how a request is answered. Store updates stand for changes made elsewhere, and
 * the tests check what the screen then asks for and shows.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { useSharedValue } from 'react-native-reanimated';
import { showAtHome } from '@/legacy/components/testing';
import { setSelectedBuilding } from '@/store/building';
import { bulkUpdateMultiPanelsData, type PanelHardware } from '@/store/multiPanels';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { fetchInPanelHardwares } from './getPanelHardware';
import { PanelsScreen } from './PanelsScreen';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
// The automatic mock never calls back by itself, so the screen stays in its loading state until a
// test answers.
jest.mock('./getPanelHardware');

const Shown = () => <PanelsScreen scrollRef={createRef()} localScrollValue={useSharedValue(0)} />;

/**
 * Hardware given without branches counts as not yet wired, which is what makes the screen ask
 * again.
 */
const named = (...hardware: PanelHardware[]) =>
  bulkUpdateMultiPanelsData({ multipanelData: [{ panelId: 'main', hardware }] });

test('hardware that an installer connects meanwhile is shown by itself, a failed load once', () => {
  const inverter: PanelHardware = { hardwareId: 'i', type: 'SOLAR_INVERTER', model: 'IQ8' };
  const battery: PanelHardware = { hardwareId: 'b', type: 'STORAGE_HARDWARE', model: 'aPower' };
  const wired = (hardware: PanelHardware, tabNumber: number): PanelHardware => ({
    ...hardware,
    branches: [{ tabNumber, location: 'IN_PANEL' }],
  });
  const requests = jest.mocked(fetchInPanelHardwares);
  // Calls the second argument of the latest request, its onComplete. The third one, used further
  // down, is onError.
  const answer = (...hardware: PanelHardware[]) =>
    act(() => requests.mock.lastCall?.[1]({ panelId: 'main', hardware }));

  // The inverter starts without branches, yet that causes no second request, because the first one
  // is still loading.
  const { store } = showAtHome(
    <Shown />,
    setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'main' }),
    named(inverter),
    bulkUpdateSpacesData([{ spaceId: 'oven', panelId: 'main', name: 'Oven' }]),
  );
  answer(wired(inverter, 1));
  expect(screen.getByText('IQ8')).toBeOnTheScreen();

  // The battery arrives without branches, so the wiring goes from known to unknown and a second
  // request follows.
  act(() => void store.dispatch(named(inverter, battery)));
  expect(requests).toHaveBeenCalledTimes(2);
  answer(wired(inverter, 1), wired(battery, 5));
  expect(screen.getByText('aPower')).toBeOnTheScreen();

  // The meter causes a third request. After its failure the wiring just stays unknown, which is no
  // new change, so the count remains 3.
  act(() => void store.dispatch(named(inverter, battery, { hardwareId: 'meter' })));
  act(() => requests.mock.lastCall?.[2](new Error()));
  expect(screen.getByText('Your panel could not be loaded.')).toBeOnTheScreen();
  expect(requests).toHaveBeenCalledTimes(3);
});

test('a panel that is renamed elsewhere has its new name, unless somebody is typing one', () => {
  // Two panels are needed, as the name field is only shown when there is more than one.
  const called = (name: string) =>
    bulkUpdateMultiPanelsData({
      multipanelData: [
        { panelId: 'main', name },
        { panelId: 'guest', name: 'Guest' },
      ],
    });
  const { store } = showAtHome(
    <Shown />,
    setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'main' }),
    called('Garage'),
  );
  // A null answer stores nothing but still ends the loading, so the field replaces the skeleton.
  act(() => jest.mocked(fetchInPanelHardwares).mock.lastCall?.[1](null));
  const field = () => screen.getByTestId('editable-text-input');
  expect(field()).toHaveProp('value', 'Garage');
  act(() => void store.dispatch(called('Barn')));
  expect(field()).toHaveProp('value', 'Barn');

  // "Cel" differs from the last seen name "Barn", so the field counts as edited and "Attic" is not
  // taken over.
  fireEvent.changeText(field(), 'Cel');
  act(() => void store.dispatch(called('Attic')));
  expect(field()).toHaveProp('value', 'Cel');
});
