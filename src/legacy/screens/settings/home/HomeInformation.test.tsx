/*
 * Plays the service for the rename form: `asked` collects the dispatched actions, and the test
 * calls the callbacks of each `updateBuilding` itself. A save is answered by `onCompleted` or
 * `onError` and then `onEnd`, which lets the next one start. Between these steps it checks what
 * was sent, whether leaving is guarded and what the user was told.
 */
import { usePreventRemove } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { updateBuilding } from '@/legacy/api/operations/updateBuilding';
import { showAtHome } from '@/legacy/components/testing';
import { showGenericErrorAlert } from '@/shell/alerts';
import { RequestError } from '@/shell/graphql/request';
import { showDropdown } from '@/store/alert';
import { setBuildingData } from '@/store/building';
import { HomeInformation } from './HomeInformation';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/alerts');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: jest.fn(),
  usePreventRemove: jest.fn(),
}));

/**
 * The flag from the latest call of the mocked hook, so it follows the newest render.
 */
const asksBeforeLeaving = () => jest.mocked(usePreventRemove).mock.lastCall?.[0];

test('a name typed while another is saved waits for its turn, and a refusal tells which one holds', async () => {
  const old = setBuildingData({ buildingId: 'home', name: 'Old' });
  const { store, asked } = showAtHome(<HomeInformation />, old);
  const field = screen.getByTestId('home-name-input');
  const saves = () => asked.filter(updateBuilding.match).map(({ payload }) => payload);
  const save = async (name: string) => {
    fireEvent.changeText(field, name);
    expect(asksBeforeLeaving()).toBe(true);
    await act(async () => fireEvent(field, 'submitEditing'));
    expect(asksBeforeLeaving()).toBe(false);
  };
  await save('The Cabin');
  await save('The Lodge');
  // The Lodge is queued, not sent, until The Cabin ends.
  expect(saves()).toHaveLength(1);

  await act(async () => {
    store.dispatch(setBuildingData({ name: 'The Cabin' }));
    saves()[0]?.onCompleted?.();
    saves()[0]?.onEnd?.();
  });
  expect(saves()[1]?.variables.name).toBe('The Lodge');
  // The Lodge is still under way, and a name that was sent doesn't count as unsaved.
  expect(asksBeforeLeaving()).toBe(false);

  await act(async () => {
    saves()[1]?.onError?.(new RequestError(undefined, false, true));
    saves()[1]?.onEnd?.();
  });
  // With the save over, the field's The Lodge is compared with the stored The Cabin again, and
  // they differ.
  expect(asksBeforeLeaving()).toBe(true);
  // The Cabin was saved, but silently, because a newer save had begun by then.
  expect(asked.filter(showDropdown.match)).toEqual([]);
  expect(jest.mocked(showGenericErrorAlert).mock.calls).toEqual([
    ['Your home is still called “The Cabin”.'],
  ]);

  // After a save without an answer the app doesn't know the home's name, so the alert gives none.
  await save('The Barn');
  await save('The Farm');
  // The Barn ends without an answer, then The Farm is refused. The last save is looked up in each
  // round, since The Farm is only sent after The Barn's `onEnd`.
  for (const isRefusal of [false, true]) {
    const { onError, onEnd } = saves().at(-1) ?? {};
    await act(async () => {
      onError?.(new RequestError(undefined, false, isRefusal));
      onEnd?.();
    });
  }
  expect(saves().at(-1)?.variables.name).toBe('The Farm');
  expect(jest.mocked(showGenericErrorAlert)).toHaveBeenLastCalledWith('');
});
