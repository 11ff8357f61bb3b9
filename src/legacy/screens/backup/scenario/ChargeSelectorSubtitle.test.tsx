/*
 * Checks that the subtitle drops the percentage, but keeps the choice of charge, once the most
 * upstream panel reports that it is offline.
 */
import { act, screen } from '@testing-library/react-native';
import { showAtHome } from '@/legacy/components/testing';
import { setBuildingData } from '@/store/building';
import { bulkUpdateMultiPanelsData } from '@/store/multiPanels';
import { ChargeSelectorSubtitle } from './ChargeSelectorSubtitle';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

test('the charge is told only while the panel is heard', () => {
  const { store } = showAtHome(
    <ChargeSelectorSubtitle selectedCharge="CURRENT_CHARGE" setSelectedCharge={() => {}} />,
    setBuildingData({
      mostUpstreamPanelId: 'panel',
      battery: {
        capacity: 10,
        latestMeasurementStateOfEnergy: { value: 8.8, unit: 'KILO_WATT_HOUR' },
      },
    }),
  );
  // 8.8 of 10 kWh gives 88%. getByText throws when nothing matches, so the lookup is itself the
  // assertion.
  screen.getByText('right now at 88%');
  const multipanelData = [{ panelId: 'panel', faultMessages: [{ messageCode: 'PT_OFFLINE' }] }];
  // The void makes the callback return nothing, so act stays synchronous.
  act(() => void store.dispatch(bulkUpdateMultiPanelsData({ buildingId: '', multipanelData })));
  screen.getByText('right now');
});
