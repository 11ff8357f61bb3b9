/*
 * Renders the whole rate screen with the real store and a test server in place of the backend.
 * Each test opens it with a stored plan, types into the price fields and looks at the shown value,
 * the save button or the request that was sent. The plan must be in the store before rendering, as
 * the screen reads it only once.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { getBuildingUtilityRatePlanWatcher } from '@/legacy/api/operations/getBuildingUtilityRatePlan';
import { found, serve } from '@/shell/graphql/testServer';
import { runWatcher, store } from '@/store';
import { type BuildingUtilityRatePlan, setBuildingData } from '@/store/building';
import { UtilityRatePlanType } from '@/store/schemaEnums';
import { WexoThemeProvider } from '@/ui-kit';
import { UtilityRateScreen } from './UtilityRateScreen';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
/**
 * Jest lifts the mock factories above the other code and lets them refer to outer variables only
 * if their names start with "mock".
 */
const mockIsFocused = jest.fn(() => true);
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: mockIsFocused }),
}));

const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const everyDay = { fromDay: 1, toDay: 7 };
/**
 * Four periods with three different prices, one more than the form can hold. The end hours are
 * included, so the periods fill the day from 0 to 23 without a gap.
 */
const threePrices = [
  { ...everyDay, fromHour: 0, toHour: 5, rate: 0.1 },
  { ...everyDay, fromHour: 6, toHour: 15, rate: 0.2 },
  { ...everyDay, fromHour: 16, toHour: 20, rate: 0.4 },
  { ...everyDay, fromHour: 21, toHour: 23, rate: 0.2 },
];

function open(buildingUtilityRatePlan: BuildingUtilityRatePlan) {
  store.dispatch(setBuildingData({ buildingUtilityRatePlan }));
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={{ insets, frame: { x: 0, y: 0, width: 390, height: 844 } }}>
        <WexoThemeProvider mode="dark">
          <UtilityRateScreen />
        </WexoThemeProvider>
      </SafeAreaProvider>
    </Provider>,
  );
}
const save = () => screen.getByTestId('utility-rate-save-button');

// Digits are read as cents. Deleting the last one of $0.31 leaves "$0.3", which is 3 cents; adding
// a 1 to $0.03 gives "$0.031", which is 31 cents. That now differs from the stored rate with its
// further decimals, so it can be saved.
test.each([0.3148, 0.31478])('of a rate of $%d the cents are shown and typed on', (flatRate) => {
  open({ flatRatePlan: { type: UtilityRatePlanType.FLAT_RATE, flatRate } });
  const field = screen.getByTestId('flat-rate-form-text-input');
  expect(field).toHaveProp('value', '$0.31');
  expect(save()).toBeDisabled();
  fireEvent.changeText(field, '$0.3');
  expect(field).toHaveProp('value', '$0.03');
  fireEvent.changeText(field, '$0.031');
  expect(field).toHaveProp('value', '$0.31');
  expect(save()).toBeEnabled();
});

test('the rates by time of use stay exact until they are typed', async () => {
  const requests = serve({});
  const periods = [
    { ...everyDay, fromHour: 0, toHour: 15, rate: 0.18512 },
    { ...everyDay, fromHour: 16, toHour: 23, rate: 0.31478 },
  ];
  const timeOfUsePlan = { type: UtilityRatePlanType.TIME_OF_USE, periods };
  open({ flatRatePlan: null, timeOfUsePlan });
  expect(screen.getByTestId('on-peak-rate-input')).toHaveProp('value', '$0.31');
  // A single digit is one cent, hence the 0.01 in the request. The on-peak price isn't touched and
  // must go out as 0.31478, not as the 0.31 on display.
  fireEvent.changeText(screen.getByTestId('off-peak-rate-input'), '$0.1');
  fireEvent.press(save());
  await waitFor(() => expect(requests).toHaveLength(1));
  expect(requests[0]?.variables).toMatchObject({
    buildingUtilityRatePlan: { timeOfUsePlan: { periods: [{ rate: 0.01 }, { rate: 0.31478 }] } },
  });
});

test('a plan of three prices can be looked at without losing one', () => {
  const timeOfUsePlan = { type: UtilityRatePlanType.TIME_OF_USE, periods: threePrices };
  open({ flatRatePlan: null, timeOfUsePlan });
  const offPeak = screen.getByTestId('off-peak-rate-input');

  // Visiting a field without typing must not count as a change, or saving would reduce the plan to
  // two prices.
  for (const field of [offPeak, screen.getByTestId('on-peak-rate-input')]) {
    fireEvent(field, 'focus');
    fireEvent(field, 'blur');
  }
  expect(save()).toBeDisabled();
  fireEvent.changeText(offPeak, '$0.12');
  expect(save()).toBeEnabled();
  // Ten cents is the stored price again, so there is nothing left to save.
  fireEvent.changeText(offPeak, '$0.10');
  expect(save()).toBeDisabled();
});

test('the form can be used again if another screen was in front when the plan was saved', async () => {
  runWatcher(getBuildingUtilityRatePlanWatcher);
  const flatRatePlan = { type: UtilityRatePlanType.FLAT_RATE, flatRate: 0.25 };
  serve({
    setBuildingUtilityRatePlan: () => found({}),
    getBuildingUtilityRatePlan: () => found({ buildingUtilityRatePlan: { flatRatePlan } }),
  });
  open({ flatRatePlan: { ...flatRatePlan, flatRate: 0.2 } });
  const field = screen.getByTestId('flat-rate-form-text-input');
  fireEvent.changeText(field, '$0.25');
  // Answers false just once, as if another screen were in front when the save is done.
  mockIsFocused.mockReturnValueOnce(false);
  fireEvent.press(save());
  await waitFor(() => expect(mockIsFocused).toHaveBeenCalled());
  // Differs from the stored 0.2, so the button stays disabled only if the form is still stuck in
  // saving.
  fireEvent.changeText(field, '$0.26');
  await waitFor(() => expect(save()).toBeEnabled());
});
