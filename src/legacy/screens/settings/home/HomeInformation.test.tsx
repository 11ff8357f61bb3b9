import { usePreventRemove } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { updateBuilding } from '@/legacy/api/operations/updateBuilding';
import { showAtHome } from '@/legacy/components/testing';
import { setLoading } from '@/store/app';
import { setBuildingData } from '@/store/building';
import { HomeInformation } from './HomeInformation';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: jest.fn(),
  usePreventRemove: jest.fn(),
}));

const asksBeforeLeaving = () => jest.mocked(usePreventRemove).mock.lastCall?.[0];

test('a name typed while another is saved is asked about, and saved after it', async () => {
  const old = setBuildingData({ buildingId: 'home', name: 'Old' });
  const { store, asked } = showAtHome(<HomeInformation />, old);
  const field = screen.getByTestId('home-name-input');
  const saves = () => asked.filter(updateBuilding.match).map(({ payload }) => payload);
  const save = async (name: string) => {
    fireEvent.changeText(field, name);
    expect(asksBeforeLeaving()).toBe(true);
    fireEvent(field, 'submitEditing');
    await act(async () => store.dispatch(setLoading({ updatingBuilding: true })));
  };
  await save('The Cabin');
  expect(asksBeforeLeaving()).toBe(false);
  await save('The Lodge');
  expect(saves()).toHaveLength(1);
  // It waits for the first, and isn't on its way yet.
  expect(asksBeforeLeaving()).toBe(true);
  await act(async () => saves()[0]?.onEnd?.());
  expect(saves()[1]?.variables.name).toBe('The Lodge');
  expect(asksBeforeLeaving()).toBe(false);
});
