/*
 * Tests the charge modal and its cards as the homeowner meets them: elements are rendered over a
 * store filled by actions, then pressed, and the checks read the screen or the recorded requests.
 * The helper show adds the feature flags and returns sent, for the configurations sent so far, and
 * dispatch, for changes after the first render. Fake timers are on throughout, so timed behaviour
 * moves on only when a test advances the clock.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { FeatureFlagContext, LaunchDarklyService } from '@/core/featureFlags';
import { getSingleSpaceConsumption } from '@/legacy/api/operations/getSingleSpaceConsumption';
import { setPanelDriveChargeConfig } from '@/legacy/api/operations/setPanelDriveChargeConfig';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { store } from '@/store';
import { setShowRatePlanTimeInCoSSlider } from '@/store/app';
import { setSelectedBuilding } from '@/store/building';
import { ChargeType } from '@/store/chargeOptions';
import { bulkUpdateMultiPanelsData, updateMostUpstreamPanelData } from '@/store/multiPanels';
import { bulkUpdateSpacesData } from '@/store/spaces';
import {
  bulkUpdateLockAnimations,
  bulkUpdateWexoDrives,
  updateLockAnimation,
  updateRatePlan,
  updateSelectedWexoDrive,
} from '@/store/wexoDrive';
import { showAtHome } from '../testing';
import { goToCoSModal } from './openWexoDriveModal';
import { WexoDriveChargeModal } from './WexoDriveChargeModal';
import { WexoDriveChargeOption } from './WexoDriveChargeOption';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.useFakeTimers();

/**
 * toEqual compares arrays in order, so the days sent must come in ascending order too.
 */
const WEEKDAYS = [1, 2, 3, 4, 5];
const EVERY_DAY = [...WEEKDAYS, 6, 7];

/**
 * The two chargers cover two starting points: garage has stored hours for both modes, new has none
 * and shows the fallbacks. The garage hours start at 0, which also proves that a stored zero is
 * not taken for a missing value.
 */
const chargers = bulkUpdateWexoDrives({
  wexoDrives: [
    {
      hardwareId: 'garage',
      selectedChargeMode: 'SPEED_FAST',
      chargeModeStatus: 'IDLE',
      ScheduleOffPickChargeConfiguration: {
        panelDriveChargeConfigurationId: 'nights',
        gridChargeSchedule: { fromHour: 0, toHour: 6, observeOnDays: WEEKDAYS },
      },
      SolarChargingChargeConfiguration: { gridChargeSchedule: { fromHour: 0, toHour: 2 } },
    },
    { hardwareId: 'new', selectedChargeMode: 'SPEED_FAST', chargeModeStatus: 'UNPLUGGED' },
  ],
});
const atHome = [
  setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'main' }),
  bulkUpdateMultiPanelsData({ multipanelData: [{ panelId: 'main', state: 'ON_GRID' }] }),
];
/**
 * The plan runs over midnight, from 21 to 7, and so covers ten hours. The garage charger's stored
 * window of 0 to 6 lies inside it.
 */
const ratePlan = updateRatePlan({ startTime: '21:00', endTime: '07:00', observeOnDays: EVERY_DAY });

/**
 * The chargers go in before the test's own actions, so a test can change a charger before the
 * first render. The other feature flags keep the values that the service gives.
 */
function show(element: ReactElement, actions: UnknownAction[] = [], sunshine = true) {
  const flags = { ...LaunchDarklyService.getAllFlagValues(), DRIVE_ON_SUNSHINE_ENABLED: sunshine };
  const flagged = <FeatureFlagContext value={flags}>{element}</FeatureFlagContext>;
  const { store, asked } = showAtHome(flagged, chargers, ...actions);
  // A function and not a list, so that it filters the requests at the time of the call and
  // includes those made after the render.
  const sent = () =>
    asked.filter(setPanelDriveChargeConfig.match).map(({ payload }) => {
      // The panel and the callbacks are taken out so that a test can compare the configuration
      // alone.
      const { panelId, onComplete, onEnd, ...configuration } = payload;
      return configuration;
    });
  // act lets React finish its updates before the next check. void drops the returned action, so
  // act has nothing to wait for.
  return { sent, dispatch: (action: UnknownAction) => act(() => void store.dispatch(action)) };
}

const modal = (chargeType: ChargeType, hardwareId = 'garage') => (
  <WexoDriveChargeModal chargeType={chargeType} hardwareId={hardwareId} />
);
const press = (text: string) => fireEvent.press(screen.getByText(text));
/**
 * The async form lets pending promises settle while the clock moves on, which a plain advance
 * would not do.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

describe('the modal, left as it opens, sends', () => {
  const { DYNAMICALLY, BY_SCHEDULE, BY_SOLAR } = ChargeType;
  const hours = (fromHour: number, toHour: number, observeOnDays: number[]) => ({
    gridChargeSchedule: { fromHour, toHour, observeOnDays },
  });
  const schedule = { chargeMode: 'SCHEDULE_OFF_PEAK' };
  const stored = { ...schedule, panelDriveChargeConfigurationId: 'nights' };
  const solar = { chargeMode: 'SOLAR_CHARGING' };
  // With this flag the plan's hours of 21 to 7 are sent, while the row that has just the plan
  // still sends the stored 0 to 6. The days stay the charger's weekdays, although the plan covers
  // every day.
  const justSaved = [ratePlan, setShowRatePlanTimeInCoSSlider(true)];

  // The initial state holds an end hour of 4 for solar charging, yet these rows expect 2 for the
  // stored top-up and 0 for a charger without one. The modal therefore has to set the end hour
  // itself before anything is sent. The solar rows expect no id, because the chargers above store
  // none for that mode.
  test.each([
    ['only the mode to charge now', modal(DYNAMICALLY), [], { chargeMode: 'SPEED_FAST' }],
    ['the stored hours', modal(BY_SCHEDULE), [ratePlan], { ...stored, ...hours(0, 6, WEEKDAYS) }],
    ['the usual hours', modal(BY_SCHEDULE, 'new'), [], { ...schedule, ...hours(20, 4, WEEKDAYS) }],
    ["a new plan's hours", modal(BY_SCHEDULE), justSaved, { ...stored, ...hours(21, 7, WEEKDAYS) }],
    ['the stored top-up', modal(BY_SOLAR), [], { ...solar, ...hours(0, 2, EVERY_DAY) }],
    ['no top-up', modal(BY_SOLAR, 'new'), [], { ...solar, ...hours(0, 0, EVERY_DAY) }],
  ])('%s, once for two presses', (_, element, actions, expected) => {
    const { sent } = show(element, actions);
    const button = screen.getByRole('button', { name: /Enable|Set Schedule/ });
    fireEvent.press(button);
    fireEvent.press(button);
    // A list with exactly one entry fails on a second request as well as on a wrong configuration.
    expect(sent()).toEqual([expected]);
  });
});

test('the circuit of a charger on the second panel is read again from that panel', () => {
  // Uses showAtHome directly, because the test needs the raw requests with their callbacks, which
  // sent takes out. The building's main panel is main and the charger's space is on barn, so a
  // read that used the main panel would fail here.
  const { asked } = showAtHome(
    modal(ChargeType.DYNAMICALLY),
    chargers,
    updateSelectedWexoDrive({ hardwareId: 'garage', data: { spaceId: 'car' } }),
    setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'main' }),
    bulkUpdateSpacesData([{ spaceId: 'car', panelId: 'barn' }]),
  );
  press('Enable');
  // Plays the successful answer by hand, since the circuit is read again only after it. If no
  // configuration was sent, the optional calls do nothing and the next check fails.
  asked.find(setPanelDriveChargeConfig.match)?.payload.onComplete?.();
  expect(asked.find(getSingleSpaceConsumption.match)?.payload).toEqual({
    variables: { panelId: 'barn', spaceId: 'car' },
    alerts: 'never',
  });
});

test('for an outage the modal leads to the backup priorities and sends nothing', () => {
  // The empty mock keeps real navigation from running, so only the requested route is checked.
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  const { sent } = show(modal(ChargeType.OFF_GRID));
  press('Go to Backup');
  expect(navigate).toHaveBeenCalledWith(Routes.BACKUP_PRIORITIES);
  expect(sent()).toEqual([]);
});

test('in an outage the modal closes, and opens no more, since nothing can be chosen then', () => {
  const close = jest.spyOn(ModalHandler, 'close');
  const { dispatch } = show(modal(ChargeType.BY_SCHEDULE), atHome);
  // Checked before the outage, so that the single close below can come only from the change to
  // ISLANDED.
  expect(close).not.toHaveBeenCalled();
  dispatch(updateMostUpstreamPanelData({ state: 'ISLANDED' }));
  expect(close).toHaveBeenCalledTimes(1);

  const open = jest.spyOn(ModalHandler, 'open');
  // goToCoSModal is given no store and reads the app's own, not the one that show made. The home
  // and the outage therefore have to be set up there as well.
  for (const action of [...atHome, updateMostUpstreamPanelData({ state: 'ISLANDED' })])
    store.dispatch(action);
  goToCoSModal('garage');
  expect(open).not.toHaveBeenCalled();
  // The same call opens the modal once the grid is back. This proves that the outage held the
  // first call back, and not an incomplete setup.
  store.dispatch(updateMostUpstreamPanelData({ state: 'ON_GRID' }));
  goToCoSModal('garage');
  expect(open).toHaveBeenCalledTimes(1);
});

test('the two sunshine steps need an answer about the grid, and keep it on the way back', () => {
  // The last argument turns DRIVE_ON_SUNSHINE_ENABLED off, and the modal then asks its questions
  // in two steps.
  const { sent } = show(modal(ChargeType.BY_SOLAR), [], false);
  expect(screen.queryByText('Enable')).toBeNull();
  press('My Vehicle');
  // fallbackOnGrid is still null at this point, and Enable has to wait for an answer.
  expect(screen.getByRole('button', { name: 'Enable' })).toBeDisabled();
  press("Don't use the Grid");
  // Going back and choosing the home instead of the vehicle may change the mode, but not the
  // answer. The false given above must still be there when the configuration is sent.
  press('Back');
  press('My Home');
  expect(screen.getByText('If there is not enough sunshine:')).toBeTruthy();
  expect(screen.getByText('Your vehicle may not always reach desired charge.')).toBeTruthy();
  press('Enable');
  expect(sent()).toMatchObject([{ chargeMode: 'SOURCE_EXCESS_SOLAR', fallbackOnGrid: false }]);
});

describe('a card', () => {
  const change = (hardwareId: string, data: object) =>
    updateSelectedWexoDrive({ hardwareId, data });

  test('tells of the lock only when the padlock has come to rest', () => {
    const padlock = (animationState: 'LOADING' | 'LOCKED') =>
      updateLockAnimation({ hardwareId: 'garage', animationState });
    const { dispatch } = show(<WexoDriveChargeOption type="Dynamically" hardwareId="garage" />, [
      bulkUpdateLockAnimations([{ hardwareId: 'garage', animationState: 'UNLOCKED' }]),
    ]);
    // The order matters: the padlock starts to move, then the charger reports the lock, and only
    // then does the padlock rest. Between the last two the card must keep its old text.
    dispatch(padlock('LOADING'));
    dispatch(change('garage', { hardwareState: 'LOCK', chargeModeStatus: 'UNPLUGGED' }));
    expect(screen.getByText('Currently not charging')).toBeTruthy();
    dispatch(padlock('LOCKED'));
    expect(screen.getByText('Currently locked')).toBeTruthy();
  });

  test('tells of an outage at once, and of its end', () => {
    const { dispatch } = show(<WexoDriveChargeOption type="Dynamically" hardwareId="garage" />, [
      ...atHome,
      bulkUpdateLockAnimations([{ hardwareId: 'garage', animationState: 'UNLOCKED' }]),
    ]);
    // The padlock stays UNLOCKED through this whole test, so the texts have to follow the outage
    // without waiting for it to move.
    dispatch(updateMostUpstreamPanelData({ state: 'ISLANDED' }));
    expect(screen.queryByText('Currently not charging')).toBeNull();
    dispatch(updateMostUpstreamPanelData({ state: 'ON_GRID' }));
    expect(screen.getByText('Currently not charging')).toBeTruthy();
  });

  test('follows a charger that came after the first load', () => {
    // Unlike garage in the tests above, this charger has no lock animation in the store, and its
    // card must follow the changes all the same.
    const { dispatch } = show(<WexoDriveChargeOption type="Dynamically" hardwareId="new" />);
    dispatch(change('new', { chargeModeStatus: 'IDLE' }));
    expect(screen.getByText('Currently not charging')).toBeTruthy();
  });

  test('changes its sentence about the sun every five seconds at the most', async () => {
    const solar = { selectedChargeMode: 'SOLAR_CHARGING', chargeModeStatus: 'FOLLOWED' };
    const { dispatch } = show(<WexoDriveChargeOption type="Sunshine" hardwareId="new" />, [
      change('new', solar),
    ]);
    dispatch(change('new', { advertisedCurrentA: 10 }));
    // The new current arrives at once, but at 4900 ms the old sentence must still stand. The next
    // 100 ms complete the five seconds, and the new one appears.
    await wait(4900);
    expect(screen.getByText('Not enough solar available')).toBeTruthy();
    await wait(100);
    expect(screen.getByText(/of solar going to EV/)).toBeTruthy();
  });
});

test('the warning follows the hours out of the off-peak window and back', async () => {
  // Moves the end of the window by one accessibility step, which avoids imitating a drag on the
  // dial. The wait gives the warning time to follow the new angle.
  const moveEnd = async (actionName: string) => {
    fireEvent(screen.getByLabelText('To:'), 'accessibilityAction', { nativeEvent: { actionName } });
    await wait(100);
  };
  show(modal(ChargeType.BY_SCHEDULE), [ratePlan]);
  await moveEnd('increment');
  expect(screen.getByText('Not recommended as peak hours apply to every day')).toBeTruthy();
  await moveEnd('increment');
  expect(screen.getByText(/may include peak pricing on weekends/)).toBeTruthy();
  press('Every day');
  expect(screen.getByText('Energy may be more expensive during these hours')).toBeTruthy();
  await moveEnd('decrement');
  // The end is back where the first increment had put it, where a warning was shown. Now there is
  // none, because every day has been chosen in between: the warning depends on the days as well as
  // on the hours.
  expect(screen.queryByText(/Energy may be|Not recommended/)).toBeNull();
});
