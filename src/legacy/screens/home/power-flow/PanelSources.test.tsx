/*
 * Checks which tiles PanelSources draws after a poll and what it hands to the battery tile.
 * SourceButton is replaced by a recorder of its props, and the lines and the sentence by
 * components that draw nothing.
 */
import { act } from '@testing-library/react-native';
import { showAtHome } from '@/legacy/components/testing';
import { setFinishedFirstDataLoad } from '@/store/app';
import { type HomeAnswer, homeAnswer, storeAnswer } from '@/store/testing';
import { PanelSources } from './PanelSources';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('./FlowLine', () => ({ FlowLine: () => null }));
jest.mock('./AnimatedText', () => ({ AnimatedText: () => null }));
/**
 * Jest lifts the mock factories above the other code and lets them refer to outside variables
 * whose names start with 'mock'.
 */
const mockDrawn = jest.fn();
jest.mock('./SourceButton', () => ({
  SpecialIconKeys: { BATTERY: 'Battery' },
  // Unlike the real button, this one isn't memoized, so it also records a render of its parent
  // that passes unchanged props.
  SourceButton: (button: object) => {
    mockDrawn(button);
    return null;
  },
}));

const FIVE_PANELS = 5;
/**
 * Taking the calls out with splice empties the record, so each reading covers just the draws since
 * the last one.
 */
const drawnTiles = () =>
  mockDrawn.mock.calls.splice(0).map(([button]) => button.tabsQuantifiedHome);

function pollWith(changes: Partial<HomeAnswer['building']>): HomeAnswer {
  // The changes replace whole records of the building: a battery given here loses the other fields
  // of the default one.
  const answer = homeAnswer(FIVE_PANELS);
  return { ...answer, building: { ...answer.building, ...changes } };
}

test('a poll with one new figure draws that tile, and a poll with none draws nothing', () => {
  const { store } = showAtHome(
    <PanelSources />,
    storeAnswer(pollWith({})),
    setFinishedFirstDataLoad(),
  );
  expect(drawnTiles()).toEqual(['Solar', 'Grid', 'Battery', 'Home']);

  act(() => void store.dispatch(storeAnswer(pollWith({}))));
  expect(drawnTiles()).toEqual([]);

  // Differs from the earlier polls in the solar record alone, so the other three tiles must stay
  // untouched.
  const solar = { latestMeasurement: { value: 4200, unit: 'WATT' } } as const;
  act(() => void store.dispatch(storeAnswer(pollWith({ solar }))));
  expect(drawnTiles()).toEqual(['Solar']);
});

test('the battery tells its power but no charge while that is unknown', () => {
  const battery = {
    soeState: 'SOE_UNKNOWN_CALIBRATING_ESTIMATE',
    latestMeasurementPower: { value: -1500, unit: 'WATT' },
  } as const;
  showAtHome(<PanelSources />, storeAnswer(pollWith({ battery })), setFinishedFirstDataLoad());
  // The other tiles are recorded too, hence the search for one matching call.
  expect(mockDrawn.mock.calls.map(([button]) => button)).toContainEqual(
    expect.objectContaining({
      tabsQuantifiedHome: 'Battery',
      active: true,
      noBatteryEstimation: true,
      measurement: battery.latestMeasurementPower,
    }),
  );
});
