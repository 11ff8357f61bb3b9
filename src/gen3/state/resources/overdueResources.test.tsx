/*
 * Checks which loss of connection the user is told of, and after how long. Deadlines and the hook
 * under test are mounted together: the first notes what is overdue in shared stores, and the
 * second turns that into a cause. The tests move a fake clock and change the stores in between.
 */
import { act, renderHook } from '@testing-library/react-native';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import { doubtStates } from '@/trait-client/gen3/currentStates';
import { appState } from '../appState';
import { OnPhone, setPhoneOnline } from '../testing';
import { clearTraits, putTrait } from '../traits/testing';
import { useLossToTell } from '../useConnectionLoss';
import { Deadlines } from './overdueResources';

jest.mock('@/platform/storage');

const { setKnownSitesIds, setSiteResource } = appState.getState().siteState;

function watch({ hasHome = true, panelId }: { hasHome?: boolean; panelId?: string } = {}) {
  const { result } = renderHook(() => useLossToTell(panelId), {
    wrapper: ({ children }) => (
      <OnPhone>
        <Deadlines hasHome={hasHome} />
        {children}
      </OnPhone>
    ),
  });
  // The seconds add up over the calls: after 9 and then 1, ten have passed.
  return (seconds: number) => {
    act(() => jest.advanceTimersByTime(seconds * 1000));
    return result.current;
  };
}

// The stores outlive a test, so traits and sites left by the one before would change which
// deadlines are mounted.
beforeEach(() => {
  jest.useFakeTimers();
  clearTraits();
  appState.setState(appState.getInitialState());
});

test('a slow home is not overdue while it still comes nearer', () => {
  const lossAfter = watch({ panelId: 'panel' });
  expect(lossAfter(9)).toBeUndefined();
  act(() => setKnownSitesIds(['site']));
  expect(lossAfter(9)).toBeUndefined();
  act(() => {
    // The site has now reported, so that its own deadline, begun at second 9, doesn't pass at
    // second 19 while the panel's is still running.
    putTrait('site', SiteTrait);
    const panels = { panel: { drives: {}, backupSystems: {}, solarSystems: {} } };
    setSiteResource('site', { name: 'Home', panels });
  });
  expect(lossAfter(9)).toBeUndefined();
  expect(lossAfter(1)).toBe('unknown');
});

test('a phone that was offline gives the home its time anew', () => {
  const lossAfter = watch();
  act(() => setPhoneOnline(false));
  expect(lossAfter(60)).toBe('phone');
  act(() => setPhoneOnline(true));
  expect(lossAfter(9)).toBeUndefined();
  expect(lossAfter(1)).toBe('unknown');
});

test('a home without a panel of ours is there all the same, and soon missed after a gap', () => {
  setKnownSitesIds(['site']);
  putTrait('site', SiteTrait);
  const lossAfter = watch();
  expect(lossAfter(60)).toBeUndefined();
  // The states are known but no longer confirmed, so the short wait of 3.5 seconds applies:
  // nothing after 3, a loss after 4.
  act(() => doubtStates());
  expect(lossAfter(3)).toBeUndefined();
  expect(lossAfter(1)).toBe('unknown');
});

test('nothing is overdue for a user without a home', () => {
  expect(watch({ hasHome: false })(60)).toBeUndefined();
});
