/*
 * Drives the entry point and the code screen with the real store, while storage, haptics, demo
 * mode and navigation are replaced. All tests share that one store, so its simulated home settings
 * are set again before each. The test of the access code relies on the sharing: what the code
 * screen unlocks must still be there when the entry point is rendered after it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { goToDemoMode } from '@/legacy/navigation/demoMode';
import { REVOKED_SIMULATED_WEXO_HOME_VIRTUAL_DATA_TYPES } from '@/platform/environment';
import { NavigationService } from '@/shell/services/navigation';
import { store } from '@/store';
import { setSimulatedWexoHomeConfig } from '@/store/app';
import { EntryPoint } from './EntryPoint';
import { InputCode } from './InputCode';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/haptics');
jest.mock('@/ui-kit', () => ({ LoadingIndicator: 'LoadingIndicator' }));
jest.mock('@/legacy/navigation/demoMode', () => ({
  goToDemoMode: jest.fn(),
  withdrawVisit: jest.fn(),
}));
// The screens are rendered without a navigator, so the focus hook becomes a plain effect. It runs
// after mounting and again whenever the screen passes a new function.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));
// Fixes the access code for the tests, which type it in small letters as "sunshine".
jest.mock('@/store/enums', () => ({
  ...jest.requireActual('@/store/enums'),
  PrivateSimulatedHomeAccessCodes: { WEXO_SALES: 'SUNSHINE' },
}));

const metrics = {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 390, height: 844 },
};
/**
 * Kept apart from show, so that a test can pass the same tree to rerender with other params.
 */
const inApp = (screenShown: React.ReactNode) => (
  <Provider store={store}>
    <SafeAreaProvider initialMetrics={metrics}>{screenShown}</SafeAreaProvider>
  </Provider>
);
const show = (screenShown: React.ReactNode) => render(inApp(screenShown));
const codeScreen = (params?: { error: string }) => <InputCode route={{ params }} />;
/**
 * The pattern leaves out the loading indicator, whose test ID goes on with "button". With no match
 * getAllByTestId throws, so this can't be used to expect zero homes.
 */
const homes = () => screen.getAllByTestId(/^simulated-home-option-the/);
/**
 * The async act lets promises that the press sets off settle before the next check.
 */
const press = (name: RegExp | string) =>
  act(async () => {
    fireEvent.press(screen.getByText(name));
  });
const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();

beforeEach(() => {
  // Clears the recorded calls but keeps the return values, so navigate stays stubbed in each test.
  jest.clearAllMocks();
  store.dispatch(
    setSimulatedWexoHomeConfig({ accessLevel: 'DEFAULT', activeFlag: 'THE_WATTS_RESIDENCE' }),
  );
});

test('a withdrawn home is not offered', () => {
  // The list is shared by the whole module, so the entry is taken off again at the end; otherwise
  // later tests would count one home too few.
  REVOKED_SIMULATED_WEXO_HOME_VIRTUAL_DATA_TYPES.push('THE_MILES_RESIDENCE');
  show(<EntryPoint />);
  expect(homes()).toHaveLength(1);
  REVOKED_SIMULATED_WEXO_HOME_VIRTUAL_DATA_TYPES.pop();
});

test('the home of last time keeps its token, another one gets a new token', async () => {
  // Resolving to false stands for a home that failed to open, which leaves the screen in place for
  // the second press.
  jest.mocked(goToDemoMode).mockResolvedValue(false);
  show(<EntryPoint />);
  expect(homes()).toHaveLength(2);
  await press('The Devav Ezuduvizo');
  await press('The Ziraz Uravuveda');
  // Picks two arguments of each call: the home, and whether it needs a new token. The store names
  // THE_WATTS_RESIDENCE as the last home, so that one gives false and the other true.
  const calls = jest.mocked(goToDemoMode).mock.calls.map((call) => [call[1], call[5]]);
  expect(calls).toEqual([
    ['THE_WATTS_RESIDENCE', false],
    ['THE_MILES_RESIDENCE', true],
  ]);
});

test('while a home opens nothing else can be pressed; when it fails, the homes can', async () => {
  // Takes hold of the promise's resolver, so that the test decides when the opening ends.
  let fail = (_: boolean) => {};
  jest.mocked(goToDemoMode).mockReturnValue(
    new Promise((resolve) => {
      fail = resolve;
    }),
  );
  show(<EntryPoint />);
  await press('The Ziraz Uravuveda');
  expect(screen.getByTestId('simulated-home-option-button-loading-indicator')).toBeTruthy();
  await press('The Devav Ezuduvizo');
  await press('Have a Code?');
  expect(goToDemoMode).toHaveBeenCalledTimes(1);
  expect(navigate).not.toHaveBeenCalled();

  await act(async () => fail(false));
  // After the failure the homes react again, but the code button still doesn't navigate.
  await press('Have a Code?');
  expect(navigate).not.toHaveBeenCalled();
  await press('The Devav Ezuduvizo');
  expect(goToDemoMode).toHaveBeenCalledTimes(2);
});

test('a code in small letters opens a further home, which "Exit Simulations" takes back', async () => {
  const { unmount } = show(codeScreen());
  const field = screen.getByTestId('simulated-home-code-input');
  fireEvent.changeText(field, 'moonshine');
  await press('Access Simulations');
  expect(screen.getByText(/Your code is invalid/)).toBeTruthy();
  expect(navigate).not.toHaveBeenCalled();
  fireEvent.changeText(field, 'sunshine');
  expect(screen.queryByText(/Your code is invalid/)).toBeNull();
  await press('Access Simulations');
  expect(navigate).toHaveBeenCalledWith('SimulatedWexoHomeEntryPoint', undefined, {
    inverseAnimation: true,
  });
  unmount();

  jest.spyOn(NavigationService, 'goBack').mockReturnValue();
  show(<EntryPoint />);
  // Two homes are on offer by default and the code adds the third; leaving the simulations brings
  // the count back to two.
  expect(homes()).toHaveLength(3);
  await press('Exit Simulations');
  expect(homes()).toHaveLength(2);
});

test('a bad link says so on a code screen that is open already', () => {
  const { rerender } = show(codeScreen());
  // Rerendering keeps the code screen mounted, so the message has to come from the changed params
  // and not from the first render.
  rerender(inApp(codeScreen({ error: 'Your link is invalid.' })));
  expect(screen.getByRole('alert')).toHaveTextContent('Your link is invalid.');
  fireEvent.changeText(screen.getByTestId('simulated-home-code-input'), 'S');
  expect(screen.queryByRole('alert')).toBeNull();
});
