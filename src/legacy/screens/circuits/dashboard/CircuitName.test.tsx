/*
 * Drives the name field as a homeowner would and watches which save requests reach the store. No
 * server answers, so the test itself plays the answer when it wants one.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { updateSpace } from '@/legacy/api/operations/updateSpace';
import { showAtHome } from '@/legacy/components/testing';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { CircuitName } from './CircuitName';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

// If a second rename replaced the first and failed, the screen would miss that the first was saved.
test('the next name waits until the last one has been answered', async () => {
  // Builds the store action that gives the oven a name, used for the starting state and again for
  // the saved result.
  const called = (name: string) =>
    bulkUpdateSpacesData([{ spaceId: 'oven', panelId: 'main', name }]);
  const { asked, store } = showAtHome(
    <CircuitName panelId="main" spaceId="oven" />,
    called('Oven'),
  );
  const saves = () => asked.filter(updateSpace.match);
  const press = (name: string) =>
    act(async () => void fireEvent.press(screen.getByRole('button', { name })));
  // After an unanswered save the field may still be open, so Edit is pressed just if it is there.
  const rename = async (name: string) => {
    if (screen.queryByRole('button', { name: 'Edit' })) await press('Edit');
    fireEvent.changeText(screen.getByLabelText('Name'), name);
    await press('Save');
  };

  await rename('Stove');
  await rename('Cooker');
  expect(saves().map(({ payload }) => payload.variables.name)).toEqual(['Stove']);

  // The store gets the new name before `onEnd` reports the request as over.
  await act(async () => {
    store.dispatch(called('Stove'));
    saves()[0]?.payload.onEnd?.();
  });
  // Nothing is typed again, so this also shows that the waiting name was kept.
  await press('Save');
  expect(saves().map(({ payload }) => payload.variables.name)).toEqual(['Stove', 'Cooker']);
});
