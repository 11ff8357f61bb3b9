import { useFocusEffect } from '@react-navigation/native';
import { createContext, useCallback, useContext } from 'react';
import { emptyCallback } from '@/core/utilities';
import { NavigationService } from '@/shell/services/navigation';
import type { RatePlanDetails, RatePlans, Utilities } from './lookUps';
import { StepScreens } from './steps';

export type LoadingFlag = 'isZipcodeLoading' | 'isUtilityLoading' | 'isPlanLoading';

/** What the homeowner has found and chosen since the funnel was opened. */
export interface CoSFunnelState {
  /** Merges the top level alone: a new `loadingStates` lowers every flag that it leaves out. */
  setCoSFunnelData: (changes: Partial<CoSFunnelState>) => void;
  hardwareId?: string;
  fromSettings?: boolean;
  currentStep: StepScreens;
  currentZipcode?: string;
  zipcodeUtilities: Utilities;
  currentUtility?: string;
  utilityRatePlans: RatePlans;
  planTariffId?: string;
  /** The plan's name as the list showed it. */
  currentPlan?: string;
  utilityRatePlanDetails?: RatePlanDetails;
  loadingStates: { [Flag in LoadingFlag]?: boolean };
}

export const CoSFunnelContextInitialValue: CoSFunnelState = {
  setCoSFunnelData: emptyCallback,
  hardwareId: '',
  fromSettings: false,
  currentStep: StepScreens.ZIPCODE_STEP,
  zipcodeUtilities: [],
  utilityRatePlans: [],
  loadingStates: {},
};

const CoSFunnelContext = createContext(CoSFunnelContextInitialValue);

export const CoSFunnelProvider = CoSFunnelContext.Provider;

export const useCoSFunnelContext = () => useContext(CoSFunnelContext);

/** The later choices to clear when the choice of a step changes. */
export const cleanLocalState = (step: StepScreens): Partial<CoSFunnelState> =>
  step === StepScreens.UTILITY_STEP ? { currentPlan: '' } : {};

/** Tells the funnel whenever this step comes to the front. */
export function useCurrentStep(currentStep: StepScreens): void {
  const { setCoSFunnelData } = useCoSFunnelContext();
  useFocusEffect(
    useCallback(
      () => setCoSFunnelData({ currentStep, loadingStates: {} }),
      [setCoSFunnelData, currentStep],
    ),
  );
}

export function useReturnToStep(): (step: StepScreens) => void {
  const { setCoSFunnelData } = useCoSFunnelContext();
  return (step) => {
    setCoSFunnelData({ loadingStates: {} });
    NavigationService.navigate(step);
  };
}
