/*
 * Shares the edited charge configuration, and the functions that change it, through a React
 * context. The provider takes the charge type and charger id from the modal's context, so it
 * belongs inside that provider, and it reads the charger from the store for the first state.
 * Components call a change function, which dispatches to the reducer, and the new state comes back
 * to them as the next context value.
 */
import { createContext, type ReactNode, use, useReducer, useState } from 'react';
import { type SharedValue, useSharedValue, withTiming } from 'react-native-reanimated';
import { ChargeType } from '@/store/chargeOptions';
import { useAppSelector } from '@/store/hooks';
import { wexoDriveByIdSelector } from '@/store/selectors';
import {
  type Change,
  type ChargeConfigState,
  type ChargeConfigStep,
  type EditedConfiguration,
  type EditedSchedule,
  getInitialChargeConfig,
  setChargeConfigStepAction,
  updateChargeConfigurationAction,
  updateChargeOnScheduleConfigurationAction,
  wexoDriveChargeConfigReducer,
} from './chargeConfig';
import { useWexoDriveChargeModalContext } from './chargeModalContext';
import { CONTENT_WIDTH, SECOND_SCREEN_MARGIN_LEFT, SLIDE } from './measures';

/** These functions never change while the modal is open, so effects can depend on them. */
interface Changes {
  updateChargeConfiguration: (change: Change<EditedConfiguration>) => void;
  updateChargeOnScheduleConfiguration: (change: Change<EditedSchedule>) => void;
  setChargeConfigStep: (step?: ChargeConfigStep) => void;
  /** Slides the second sunshine step into view, or the first again. */
  chargeWithSunshineAnimation: (isFront: boolean) => void;
}

/**
 * The shared value is optional because the default context has none; the provider sets it in every
 * case.
 */
type ChargeConfig = ChargeConfigState & Changes & { chargeWithSunshineValue?: SharedValue<number> };

const ignore = () => {};

export const WexoDriveChargeConfigContext = createContext<ChargeConfig>({
  chargeConfiguration: {
    ...getInitialChargeConfig(ChargeType.DYNAMICALLY).chargeConfiguration,
    chargeMode: 'SCHEDULE_OFF_PEAK',
  },
  updateChargeConfiguration: ignore,
  updateChargeOnScheduleConfiguration: ignore,
  setChargeConfigStep: ignore,
  chargeWithSunshineAnimation: ignore,
});

export const useWexoDriveChargeConfigContext = (): ChargeConfig =>
  use(WexoDriveChargeConfigContext);

/** Holds what the homeowner edits while the modal is open. */
export function WexoDriveChargeConfigProvider({ children }: { children: ReactNode }) {
  const { chargeType, hardwareId } = useWexoDriveChargeModalContext();
  const drive = useAppSelector(wexoDriveByIdSelector({ hardwareId }));
  // The charger is read into the state on the first render only. Later updates from the store, or
  // a new charge type, do not overwrite what the homeowner is editing until the provider is
  // mounted again.
  const [state, dispatch] = useReducer(wexoDriveChargeConfigReducer, drive, (stored) =>
    getInitialChargeConfig(chargeType, stored),
  );
  const chargeWithSunshineValue = useSharedValue(0);
  // useState without its setter keeps the first object for as long as the provider is mounted.
  // That works because these closures use just dispatch and the shared value, which stay the same
  // between renders. A closure over state or props added here would go stale.
  const [changes] = useState<Changes>({
    updateChargeConfiguration: (change) => dispatch(updateChargeConfigurationAction(change)),
    updateChargeOnScheduleConfiguration: (change) =>
      dispatch(updateChargeOnScheduleConfigurationAction(change)),
    setChargeConfigStep: (step) => dispatch(setChargeConfigStepAction(step)),
    chargeWithSunshineAnimation: (isFront) =>
      chargeWithSunshineValue.set(
        withTiming(isFront ? -(CONTENT_WIDTH + SECOND_SCREEN_MARGIN_LEFT) : 0, SLIDE),
      ),
  });

  return (
    <WexoDriveChargeConfigContext value={{ ...state, ...changes, chargeWithSunshineValue }}>
      {children}
    </WexoDriveChargeConfigContext>
  );
}
