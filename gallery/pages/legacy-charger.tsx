/*
 * Shows charger avatars in four states, each with isFlowAvatar on and off, on a store that needs
 * no backend. Actions pass through the server middleware, which hands them to the reducers and
 * then plays the service's part, confirming a lock change once the animation time is over. The
 * chargers are loaded in one batch at module load, and a small navigation object is provided
 * through context.
 */
import { NavigationContext } from '@react-navigation/native';
import { configureStore, type Middleware, Tuple } from '@reduxjs/toolkit';
import type { ContextType } from 'react';
import { Provider } from 'react-redux';
import { wexoDriveInformation } from '@/legacy/api/operations/getWexoDriveInformation';
import {
  ANIMATION_DURATION,
  setDriveHardwareState,
} from '@/legacy/api/operations/setDriveHardwareState';
import { WexoDriveAvatarItem } from '@/legacy/components/charger-avatar/WexoDriveAvatarItem';
import { Routes } from '@/shell/routes';
import { setFinishedFirstDataLoad } from '@/store/app';
import { batchActions, isBatchAction } from '@/store/batchActions';
import { rootReducer } from '@/store/rootReducer';
import {
  bulkUpdateLockAnimations,
  bulkUpdateWexoDrives,
  updateSelectedWexoDrive,
  type WexoDriveData,
} from '@/store/wexoDrive';
import { Box } from '@/ui-kit';
import { State, States } from '../States';

const watts = (value: number) => ({ value, unit: 'WATT' }) as const;
const charging = { chargeModeStatus: 'FOLLOWED', advertisedCurrentA: 32, driveHwLed: 'GREEN' };
const vehicle = (make: string, model: string) => ({
  personalization: { drivePersonalizationId: model, make, model },
  hasSmartcarConnection: model,
  latestMeasurementPercent: { value: 0.64, unit: 'PERCENT' },
  latestMeasurementRange: { value: 181.6, unit: 'MILE' },
});

const states = {
  idle: { chargeModeStatus: 'IDLE', driveHwLed: 'BLUE', latestMeasurementPower: watts(0) },
  unplugged: { ...vehicle('NISSAN', 'Leaf'), chargeModeStatus: 'UNPLUGGED' },
  'charging fast': {
    ...charging,
    ...vehicle('FORD', 'F-150 Lightning'),
    latestMeasurementPower: watts(11_040),
  },
  'charging from the sun': {
    ...charging,
    ...vehicle('BMW', 'i4'),
    latestMeasurementPower: watts(1900),
    selectedChargeMode: 'SOLAR_CHARGING',
  },
};
/**
 * The state's name doubles as the hardware id. The spread comes last, so a state can replace the
 * normal mode, as SOLAR_CHARGING does for the charger fed by the sun.
 */
const chargers = Object.entries(states).map(
  ([hardwareId, state]) =>
    ({ hardwareId, selectedChargeMode: 'SPEED_NORMAL', ...state }) as WexoDriveData,
);

/** Answers as the service does for chargers that can be reached: they lock and unlock. */
const server: Middleware = (store) => (next) => (action) => {
  // A batch is taken apart and its members reach the reducers one by one; the batch action itself
  // isn't passed on.
  for (const one of isBatchAction(action) ? action.payload : [action]) {
    next(one);
    if (setDriveHardwareState.match(one)) {
      const { variables, onComplete } = one.payload;
      const { hardwareId, state: hardwareState } = variables as {
        hardwareId: string;
        state: 'LOCK';
      };
      // Waits as long as the animation runs, then echoes the requested state. The store is updated
      // before onComplete, so a callback that reads it finds the new state.
      setTimeout(() => {
        store.dispatch(updateSelectedWexoDrive({ hardwareId, data: { hardwareState } }));
        onComplete?.('FINISHING_LOADING');
      }, ANIMATION_DURATION);
    }
    // Answered at once and without data, since the chargers are in the store already.
    if (wexoDriveInformation.getWexoDriveInformationOnce.match(one)) one.payload.onComplete?.();
  }
};

/**
 * With this server as the only middleware, the toolkit's defaults are left out: thunks won't run,
 * and actions that carry callbacks raise no serializability warning.
 */
const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple(server) });
store.dispatch(
  batchActions([
    setFinishedFirstDataLoad(),
    bulkUpdateWexoDrives({ wexoDrives: chargers }),
    bulkUpdateLockAnimations(
      chargers.map(({ hardwareId }) => ({ hardwareId, animationState: 'UNLOCKED' })),
    ),
  ]),
);

/** Stands for a screen from which every other can be opened. */
const screen = {
  isFocused: () => true,
  // Returns a function because the result of addListener is what a component calls to unsubscribe.
  addListener: () => () => {},
  getState: () => ({ routeNames: Object.values(Routes) }),
} as unknown as ContextType<typeof NavigationContext>;

export default function LegacyChargerPage() {
  return (
    <Provider store={store}>
      <NavigationContext.Provider value={screen}>
        <States>
          {chargers.map(({ hardwareId }) => (
            <State key={hardwareId} name={hardwareId}>
              <Box gap={40} paddingBottom={40}>
                <WexoDriveAvatarItem hardwareId={hardwareId} isFlowAvatar itemWidth={310} />
                <WexoDriveAvatarItem hardwareId={hardwareId} isFlowAvatar={false} itemWidth={346} />
              </Box>
            </State>
          ))}
        </States>
      </NavigationContext.Provider>
    </Provider>
  );
}
