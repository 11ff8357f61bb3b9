/*
 * Checks when the home counts as overdue, by running the hook with fake timers and moving the
 * clock by hand. The usual wait is ten seconds, so the tests look after nine and again after one
 * more.
 */
import { act, renderHook } from '@testing-library/react-native';
import { appState } from '../appState';
import { OnPhone, setPhoneOnline } from '../testing';
import { isHomeOverdue, useHomeDeadline } from './overdueHome';

jest.mock('@/platform/storage');

const isOverdueAfter = (seconds: number) => {
  // Timers that fire here change a store, so the clock moves within act to let React finish its
  // updates first.
  act(() => jest.advanceTimersByTime(seconds * 1000));
  return isHomeOverdue.getState();
};

beforeEach(() => jest.useFakeTimers());

const watch = (hasHome: boolean) =>
  renderHook(useHomeDeadline, { initialProps: { hasHome }, wrapper: OnPhone });

test('a slow home is not overdue while it still comes nearer', () => {
  const { setKnownSitesIds, setSiteResource } = appState.getState().siteState;
  watch(true);
  expect(isOverdueAfter(9)).toBe(false);
  act(() => setKnownSitesIds(['site']));
  expect(isOverdueAfter(9)).toBe(false);
  const panels = { panel: { drives: {}, backupSystems: {}, solarSystems: {} } };
  act(() => setSiteResource('site', { name: 'Home', panels }));
  expect(isOverdueAfter(9)).toBe(false);
  // 28 seconds have passed in all, but only ten since the panels became known, which was the last
  // step to restart the wait.
  expect(isOverdueAfter(1)).toBe(true);
});

test('a phone that was offline gives the home its time anew', () => {
  watch(true);
  act(() => setPhoneOnline(false));
  // Going offline clears the timer, so even a minute adds nothing to the wait.
  expect(isOverdueAfter(60)).toBe(false);
  act(() => setPhoneOnline(true));
  expect(isOverdueAfter(9)).toBe(false);
  expect(isOverdueAfter(1)).toBe(true);
});

test('nothing is overdue for a user without a home', () => {
  watch(false);
  expect(isOverdueAfter(60)).toBe(false);
});
