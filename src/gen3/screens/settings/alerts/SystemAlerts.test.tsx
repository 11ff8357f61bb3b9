import { act, render, screen } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import { OnPhone, setPhoneOnline } from '@/gen3/state/testing';
import { putTrait } from '@/gen3/state/traits/testing';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { WexoThemeProvider } from '@/ui-kit';
import { SystemAlerts } from './SystemAlerts';

jest.mock('@/platform/storage');
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

const allClear = () => screen.queryByText('WEXO is working well');

test('only a home that can be heard is said to work well', () => {
  render(
    <WexoThemeProvider mode="dark">
      <SystemAlerts />
    </WexoThemeProvider>,
    { wrapper: OnPhone },
  );
  expect(allClear()).toBeNull();

  const panels = { panel: { drives: {}, backupSystems: {}, solarSystems: {} } };
  act(() => {
    const { setKnownSitesIds, setSiteResource } = appState.getState().siteState;
    setKnownSitesIds(['site']);
    setSiteResource('site', { name: 'Home', panels });
  });
  expect(allClear()).toBeNull();
  act(() => void putTrait('panel', PanelTrait));
  expect(allClear()).toBeTruthy();

  act(() => setPhoneOnline(false));
  expect(allClear()).toBeNull();
  expect(screen.getByText('Your phone is offline')).toBeTruthy();
});
