/*
 * Renders the alerts screen over the app state and test traits, and checks when it says that all
 * is well and how it titles alerts. The helpers put a home and its traits into shared state, and
 * the tests change that state inside act so that the mounted screen rerenders. The first test
 * takes one home through its states in order, each step starting from the last.
 */
import { act, render, screen } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import { OnPhone, setPhoneOnline } from '@/gen3/state/testing';
import { clearTraits, putTrait } from '@/gen3/state/traits/testing';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import { confirmStates, doubtStates } from '@/trait-client/gen3/currentStates';
import { WexoThemeProvider } from '@/ui-kit';
import { SystemAlerts } from './SystemAlerts';

jest.mock('@/platform/storage');
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

const allClear = () => screen.queryByText('WEXO is working well');

const show = () =>
  render(
    <WexoThemeProvider mode="dark">
      <SystemAlerts />
    </WexoThemeProvider>,
    { wrapper: OnPhone },
  );

function moveIn(...panelIds: string[]) {
  const panel = { drives: {}, backupSystems: {}, solarSystems: {} };
  const { setKnownSitesIds, setSiteResource } = appState.getState().siteState;
  setKnownSitesIds(['site']);
  setSiteResource('site', {
    name: 'Home',
    panels: Object.fromEntries(panelIds.map((id) => [id, panel])),
  });
  putTrait('site', SiteTrait);
}

// The first test ends with the phone offline, so this is put back along with the traits.
beforeEach(() => {
  clearTraits();
  setPhoneOnline(true);
});

test('only a home that can be heard is said to work well', () => {
  show();
  expect(allClear()).toBeNull();
  act(() => moveIn('panel'));
  expect(allClear()).toBeNull();
  // The panel was in the home before this, but its own trait had not arrived, so the all-clear was
  // held back.
  act(() => void putTrait('panel', PanelTrait));
  expect(allClear()).toBeTruthy();

  act(() => doubtStates(['panel']));
  expect(allClear()).toBeNull();
  act(() => confirmStates(['panel']));
  expect(allClear()).toBeTruthy();

  act(() => setPhoneOnline(false));
  expect(allClear()).toBeNull();
  expect(screen.getByText('Your phone is offline')).toBeTruthy();
});

test('an alert names its panel in a home with several', () => {
  const fault = { oneofKind: 'unconfiguredLoad', unconfiguredLoad: {} } as const;
  // Both panels are later given this same fault with id '1', so the cards' keys differ only by
  // panel id.
  const activeFaults = [{ fault, metadata: { faultId: '1' } }];
  // The pattern also matches a prefixed title, and children gives the whole string, so a missing
  // or unwanted panel name fails the comparison.
  const titles = () => screen.getAllByText(/Empty lugs/).map(({ props }) => props.children);
  moveIn('main');
  putTrait('main', PanelTrait, { name: 'House', activeFaults });
  show();
  expect(titles()).toEqual(['Empty lugs are drawing power']);

  act(() => {
    putTrait('guest', PanelTrait, { name: 'Barn', activeFaults });
    moveIn('main', 'guest');
  });
  expect(titles()).toEqual([
    'House: Empty lugs are drawing power',
    'Barn: Empty lugs are drawing power',
  ]);
});
