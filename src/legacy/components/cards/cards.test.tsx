/*
 * Renders the statistics cards and checks the text and state that a user would find. Components
 * that only need props go through `render`; those that read the store go through `showAtHome`,
 * which also takes the actions that prepare it. Small helpers build circuits, batteries and
 * faults, so each test states only what matters to it.
 */
import { act, render, screen } from '@testing-library/react-native';
import { showAtHome } from '@/legacy/components/testing';
import { setErrorCapturedOnFirstDataLoad, setFinishedFirstDataLoad } from '@/store/app';
import { setBuildingData } from '@/store/building';
import { bulkUpdateMultiPanelsData } from '@/store/multiPanels';
import { bulkUpdateSpacesData, type SpaceData } from '@/store/spaces';
import { bulkUpdateWexoDrives } from '@/store/wexoDrive';
import { BatteryBackup } from './BatteryBackup';
import { BatteryDetailsCard } from './BatteryDetailsCard';
import { BatteryIndicator } from './BatteryIndicator';
import { getOriginBars } from './bars/home';
import { CardBars } from './CardBars';
import { CardData } from './CardData';
import { CircuitStateAndConsumptionDetails } from './CircuitStateAndConsumptionDetails';
import { clockFormat } from './Clock';
import { FlowCard } from './FlowCard';
import { OrderedSpacesCard } from './OrderedSpacesCard';
import { ValueUnit } from './ValueUnit';

// Jest hoists these calls above the imports, so the cards below already load the mocked modules.
jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/LiveText');

const kWh = (value: number) => ({ value, unit: 'KILO_WATT_HOUR' as const });
/**
 * The test ID sits on the figure itself, so the unit beside it isn't part of the text that is
 * read.
 */
const figure = () => screen.getByTestId('animatable-measurement-value');

// Without `decimalPlaces`, 0.45 is rounded to 0.5 and 999.6 to a grouped 1,000. With two places
// 12.5 is padded to 12.50, but a whole 12 stays bare unless the places are forced. Text that isn't
// a number is shown as it is.
test.each([
  [0, {}, '0'],
  [undefined, {}, ''],
  [0.04, {}, '0'],
  [0.45, {}, '0.5'],
  [999.6, {}, '1,000'],
  [12.5, { decimalPlaces: 2 }, '12.50'],
  [12, { decimalPlaces: 2 }, '12'],
  [12, { decimalPlaces: 2, forceDecimalPlaces: true }, '12.00'],
  ['4.2', { decimalPlaces: 1 }, '4.2'],
  ['--', {}, '--'],
])('a figure of %p with %p reads %p', (value, format, text) => {
  render(<ValueUnit value={value} unit="kWh" {...format} />);
  // The whole text has to match, which tells '12' from '12.00'.
  expect(figure()).toHaveTextContent(text, { exact: true });
});

// Days are left out when they are 0, and negative parts lose their sign.
test.each([
  [{ days: 1, hours: 2, minutes: 5 }, '1d 2h 5m'],
  [{ days: 0, hours: 3, minutes: 40 }, '3h 40m'],
  [{ days: 0, hours: -2, minutes: -5 }, '2h 5m'],
])('%p reads %p', (time, text) => {
  expect(clockFormat(time)).toBe(text);
});

// The percentage is held between 0 and 100.
test.each([
  [0, '0%'],
  [150.4, '100%'],
  [-3, '0%'],
])('a battery of %p percent shows %p', (value, text) => {
  render(<BatteryIndicator value={value} displayPercentage />);
  screen.getByText(text);
});

test("a card's link that leads nowhere yet takes no press", () => {
  render(<FlowCard title="Card" hasArrowLink arrowLinkMessage="More" />);
  // The card is given a link text but no handler for the press.
  expect(screen.getByTestId('arrowLink')).toBeDisabled();
});

test('a card shows a figure of 0 but not an empty one', () => {
  render(<CardData value={0} unit="kWh" />);
  // 0 is falsy, so a plain truth check in the card would hide it along with missing values.
  expect(figure()).toHaveTextContent('0');
  screen.rerender(<CardData value="" unit="kWh" />);
  expect(screen.queryByText('kWh')).toBeNull();
});

test("only the card of the home's week says that it waits for data", () => {
  const bars = getOriginBars(1, 1, 0);
  // The title is what sets this card apart: the second render below has the same bars and differs
  // only in its title.
  const title = 'How you used energy this week';
  const { store } = showAtHome(<CardBars title={title} bars={bars} />);
  screen.getByText(/There is no data/);
  expect(screen.queryByText(/from the sun/)).toBeNull();
  // `act` lets the card render again before the next query. `void` drops the dispatched action, so
  // the callback returns nothing.
  act(() => void store.dispatch(setFinishedFirstDataLoad()));
  screen.getByText(/from the sun/);

  // Under another title the bars show without a finished load being dispatched for this render.
  showAtHome(<CardBars title="Where it came from" bars={bars} />);
  screen.getByText(/from the sun/);
});

test.each([
  ['PAUSED', 'Paused'],
  ['STANDBY', 'On'],
  ['SOMETHING_NEW', undefined],
])('a circuit that is %s is labelled %s', (state, label) => {
  // The cast lets a state that the type doesn't list reach the component, as a newer service might
  // send it.
  render(<CircuitStateAndConsumptionDetails state={state as 'PAUSED'} displayPower={false} />);
  // With the query form a missing label gives undefined, where `getByTestId` would throw.
  expect(screen.queryByTestId('state-label-text')?.props.children).toBe(label);
});

describe('the busiest circuits', () => {
  // The name doubles as the ID, so a row can be recognized by its test ID.
  const circuit = (spaceId: string, watts: number, hasWexoDrive = false): SpaceData => ({
    spaceId,
    panelId: 'panel',
    name: spaceId,
    latestMeasurement: { value: watts, unit: 'WATT' },
    hasWexoDrive,
  });
  // Shows the card with a finished load. The list of chargers stays empty, which is what makes a
  // circuit with `hasWexoDrive` one whose charger is unknown.
  const show = (...circuits: SpaceData[]) =>
    showAtHome(
      <OrderedSpacesCard />,
      bulkUpdateSpacesData(circuits),
      bulkUpdateWexoDrives({ wexoDrives: [] }),
      setFinishedFirstDataLoad(),
    );
  const rows = () => screen.queryAllByTestId(/^space-status-button-/);

  test('come first, those without power not at all', () => {
    show(circuit('Lights', 100), circuit('Oven', 300), circuit('Garage', 0));
    // The input order is Lights, Oven, Garage. The rows come back by falling power, and Garage
    // with 0 W has none.
    expect(rows().map(({ props }) => props.testID)).toEqual([
      'space-status-button-Oven',
      'space-status-button-Lights',
    ]);
    // The oven's share of the power drawn: 300 of 400 W.
    screen.getByText('75%');
  });

  test('are none while nothing draws power', () => {
    show(circuit('Lights', 0));
    screen.getByText(/There are no circuits using/);
    expect(rows()).toHaveLength(0);
  });

  test.each([
    ['while the home is loading', []],
    ['after its first load has failed', [setErrorCapturedOnFirstDataLoad(true)]],
  ])('hold their places %s', (_, events) => {
    // No circuits are in the store here either, but the card must not claim that none use power
    // before it has data.
    showAtHome(<OrderedSpacesCard />, ...events);
    // The option lets the query find a placeholder that is hidden from accessibility.
    screen.getByTestId('ordered-spaces-placeholder', { includeHiddenElements: true });
    expect(screen.queryByText(/There are no circuits/)).toBeNull();
  });

  test('cannot be opened when their charger is unknown', () => {
    show(circuit('Drive', 300, true), circuit('Oven', 100));
    // The first row is Drive, which draws the most power. Only that one is disabled.
    expect(rows().map(({ props }) => props.accessibilityState?.disabled)).toEqual([true, false]);
  });
});

describe('the battery', () => {
  // The given fields are spread last, so a test can add to the defaults or replace them. The
  // panel's ID has to equal the one in `withFault`, or the fault would belong to another panel.
  const withBattery = (battery: object) => [
    setBuildingData({
      mostUpstreamPanelId: 'panel',
      battery: { capacity: 10, latestMeasurementStateOfEnergy: kWh(5.7), ...battery },
    }),
    setFinishedFirstDataLoad(),
  ];

  test('tells its charge now and at sunset, and leaves out an unknown sunrise', () => {
    showAtHome(
      <BatteryDetailsCard />,
      ...withBattery({ chargeAtSunriseSunset: { sunset: kWh(20), sunrise: kWh(0) } }),
    );
    // 5.7 of 10 kWh.
    expect(screen.getByTestId('remaining-battery-percentage-text')).toHaveTextContent('57%');
    // The 20 kWh expected at sunset exceed the capacity of 10, so the forecast stops at 100%. A
    // sunrise of 0 counts as unknown and gets no view.
    screen.getByText(/^Est. 100% by/);
    expect(screen.queryByTestId('sunrise-battery-prediction-view')).toBeNull();
  });

  // A battery with its normal charge whose panel reports the given fault, so that only the fault
  // can hide the figures.
  const withFault = (messageCode: string) => [
    ...withBattery({}),
    bulkUpdateMultiPanelsData({
      buildingId: '',
      multipanelData: [{ panelId: 'panel', faultMessages: [{ messageCode }] }],
    }),
  ];

  test.each([
    ['calibrates', withBattery({ soeState: 'SOE_UNKNOWN_CALIBRATING_ESTIMATE' })],
    ["can't be reached", withFault('PT_BATTERY_CONNECTION_LOST')],
    ['has a panel that is offline', withFault('PT_OFFLINE')],
  ])('shows no figures while it %s', (_, actions) => {
    // The 40 minutes serve as a mark: the final check looks for them and for the 57 percent of the
    // charge.
    const time = { days: 0, hours: 3, minutes: 40 };
    showAtHome(
      <>
        <BatteryDetailsCard />
        <BatteryBackup highPriorityTime={time} lowPriorityTime={time} />
      </>,
      ...actions,
    );
    // `getByText` throws unless exactly one element matches.
    screen.getByText('Must have circuits');
    expect(screen.queryByText(/57|40/)).toBeNull();
  });
});
