/*
 * Renders the naming screen with a fixed state and checks which name it suggests, and when. The
 * helper sets the route's parameters and holds back the user info, so that a test decides when the
 * suggestion arrives. With an invitation the name is there at once, and without one it comes from
 * that delayed answer.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { getUserInfo } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { stateAfter } from '@/store/testing';
import { NameYourHome } from './NameYourHome';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/services/auth', () => ({ getUserInfo: jest.fn() }));
jest.mock('@/legacy/navigation/navigateNextScreen', () => ({ navigateNextScreen: jest.fn() }));
const mockParams = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // The tests render no navigation container, so the focus effect does nothing here.
  useFocusEffect: () => {},
  // The parameters are read on each render, so every call of the helper can set its own.
  useRoute: () => ({ params: mockParams() }),
}));

const state = stateAfter();
/**
 * Dispatch only records its calls and the state never changes, so nothing is really submitted.
 */
const store = { dispatch: jest.fn(), getState: () => state, subscribe: () => () => {} };
const metrics = {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 390, height: 844 },
};

function open(params?: object) {
  mockParams.mockReturnValue(params);
  let answer: (home: { streetLine?: string }) => void = () => {};
  jest.mocked(getUserInfo).mockReturnValue(
    new Promise((resolve) => {
      // A promise runs this function immediately, so the real resolve has replaced the empty one
      // before the screen renders.
      answer = resolve;
    }),
  );
  render(
    <Provider store={store as never}>
      <SafeAreaProvider initialMetrics={metrics}>
        <NameYourHome />
      </SafeAreaProvider>
    </Provider>,
  );
  const field = () => screen.getByTestId('name-your-home-input');
  // The field is looked up anew on each call, so its value is that of the latest render.
  return { field, suggest: (home: object) => act(async () => answer(home)) };
}

const invitation = { nextBuilding: { buildingId: 'maple', streetLine: '14 Maple Street' } };

test('the invited home suggests its street at once', () => {
  const { field } = open(invitation);
  expect(field().props.value).toBe('14 Maple Street');
});

test("an invitation can be left for later, the user's own home has to be named", () => {
  const navigateToApp = jest.spyOn(NavigationService, 'navigateToApp').mockReturnValue();
  open(invitation);
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(navigateToApp).toHaveBeenCalled();
  screen.unmount();
  open();
  expect(screen.queryByRole('button', { name: 'Back' })).toBeNull();
});

test('a suggestion that comes late leaves the field to whoever is in it', async () => {
  const { field, suggest } = open();
  fireEvent(field(), 'focus');
  // The answer arrives after the focus, so the field must stay empty instead of taking the street.
  await suggest({ streetLine: '14 Maple Street' });
  expect(field().props.value).toBe('');
  fireEvent.changeText(field(), 'The Nest');
  expect(field().props.value).toBe('The Nest');
});

test('a home without a street is suggested as "Home"', async () => {
  const { field, suggest } = open();
  await suggest({});
  expect(field().props.value).toBe('Home');
});
