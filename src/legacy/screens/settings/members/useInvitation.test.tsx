/*
 * Checks that the message about a sent invitation shows up only while the home it was sent for is
 * still open. The hook is rendered without a screen around it, and makeRequest is mocked, so the
 * test decides when the answer arrives. It may open another home first, then calls the request's
 * onComplete by hand and looks at the dropdown in the store.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { makeRequest } from '@/shell/graphql/request';
import { clearAfterBuildingChange } from '@/store/building';
import { dropdownRef } from '@/store/dropdownAlert';
import { useInvitation } from './useInvitation';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/core/crashReports');
jest.mock('@/shell/graphql/request', () => ({
  ...jest.requireActual('@/shell/graphql/request'),
  makeRequest: jest.fn(),
}));

// The store starts a timer when it loads.
jest.useFakeTimers();
/**
 * An import would be hoisted above the call to useFakeTimers, and the timer would then be a real
 * one.
 */
const { store } = require('@/store') as typeof import('@/store');

let invitation: ReturnType<typeof useInvitation>;
// Drawn outside every screen, like a modal's content.
function Invitation() {
  invitation = useInvitation({ initialEmail: 'kim@example.com' });
  return null;
}

const open = (buildingId: string) =>
  act(() => void store.dispatch(clearAfterBuildingChange({ building: { buildingId } })));

test.each([
  ['maple', true],
  ['oak', false],
])('that an invitation was sent is told in its own home alone: %s', async (home, isTold) => {
  dropdownRef.current = { closeAction: () => {} };
  open('maple');
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Invitation />
      </NavigationContainer>
    </Provider>,
  );
  // The mocked makeRequest returns undefined at once, so send runs to its end while onComplete is
  // still to be called.
  await act(async () => invitation.send());
  if (home !== 'maple') open(home);
  act(() => jest.mocked(makeRequest).mock.lastCall?.[0].onComplete?.(undefined as never));
  expect(store.getState().alert.dropdown.isDropdownAlertShown).toBe(isTold);
});
