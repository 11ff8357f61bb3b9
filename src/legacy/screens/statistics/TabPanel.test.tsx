/*
 * Checks that the child of a TabPanel renders only while the panel is active and reads the current
 * store state on its return. `drawn` records the period and the state at each render of Figure.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, render } from '@testing-library/react-native';
import { Provider, useSelector } from 'react-redux';
import { TabPanel } from './TabPanel';

const drawn = jest.fn();

function Figure({ period }: { period: string }) {
  const readings = useSelector((count) => count);
  drawn(period, readings);
  return null;
}

test('a tab is drawn only while it is shown, and catches up when it returns', () => {
  // Counts actions, so each reading gives a new state that Figure would notice.
  const store = configureStore({ reducer: (count: number = 0) => count + 1 });
  const newReading = () => act(() => void store.dispatch({ type: 'reading' }));
  // Both elements share a type and a key, so swapping them updates one Figure instead of mounting
  // another.
  const [day, week] = ['day', 'week'].map((period) => <Figure key="figure" period={period} />);
  const tab = (isActive: boolean, figure = day) => (
    <Provider store={store}>
      <TabPanel isActive={isActive}>{figure}</TabPanel>
    </Provider>
  );

  const { rerender } = render(tab(false));
  expect(drawn).not.toHaveBeenCalled();
  rerender(tab(true));
  newReading();
  expect(drawn).toHaveBeenLastCalledWith('day', store.getState());

  // Forgets the earlier renders, which would otherwise fail the check below.
  drawn.mockClear();
  rerender(tab(false, week));
  newReading();
  expect(drawn).not.toHaveBeenCalled();
  rerender(tab(true));
  expect(drawn).toHaveBeenLastCalledWith('day', store.getState());
  rerender(tab(true, week));
  expect(drawn).toHaveBeenLastCalledWith('week', store.getState());
});
