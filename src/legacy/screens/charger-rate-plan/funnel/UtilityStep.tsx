/*
 * Offers the utilities that the zip code step stored, and requests the rate plans of the one
 * chosen. Only a list with at least one plan is stored and leads to the plan step; otherwise a
 * modal explains that the utility isn't supported.
 */
import { useAppSelector } from '@/store/hooks';
import { mostUpstreamPanelIdSelector, utilityRatePlanSelector } from '@/store/selectors';
import { cleanLocalState, useCoSFunnelContext } from './context';
import { getRatePlansByUtility, type RatePlans } from './lookUps';
import { showNoRatePlanSupportedModal } from './modals';
import { RatePlanSteps } from './RatePlanSteps';
import { navigateToNextCoSFunnelScreen, StepScreens } from './steps';
import { useLookUp } from './useLookUp';

const { UTILITY_STEP } = StepScreens;

/** The utilities of the zip code. Choosing one looks up its plans. */
export function UtilityStep() {
  const { zipcodeUtilities, currentUtility, hardwareId, fromSettings, setCoSFunnelData } =
    useCoSFunnelContext();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const savedPlan = useAppSelector(utilityRatePlanSelector);
  const { isLoading, waitFor } = useLookUp('isUtilityLoading');
  // A choice made in this funnel wins over the company of the saved plan.
  const chosen = currentUtility || savedPlan?.company;

  const choose = (utilityId: string, name: string) => {
    const answer = waitFor<RatePlans>({
      // A missing list compares as `undefined > 0`, which is false, so it counts as unavailable
      // just like an empty one.
      isUsable: (plans) => plans?.length > 0,
      onFound(utilityRatePlans) {
        // Choosing the marked utility again keeps the plan picked earlier, while another name sets
        // `currentPlan` to an empty string. The saved company counts as marked too.
        const outdated = name === chosen ? {} : cleanLocalState(UTILITY_STEP);
        setCoSFunnelData({ currentUtility: name, utilityRatePlans, ...outdated });
        navigateToNextCoSFunnelScreen(UTILITY_STEP);
      },
      onUnavailable: () => showNoRatePlanSupportedModal(UTILITY_STEP, { hardwareId, fromSettings }),
    });
    getRatePlansByUtility(utilityId, panelId, answer);
  };

  return (
    <RatePlanSteps
      currentStep={UTILITY_STEP}
      options={zipcodeUtilities.map(({ utilityId, name }) => ({ id: utilityId, name: name ?? '' }))}
      chosen={chosen}
      onChoose={choose}
      isLoading={isLoading}
    />
  );
}
