/*
 * Lists the qualified appliances from the store and starts an enrolment when one is tapped. Each
 * time the screen gains focus it clears what the previous enrolment left in the shared context. A
 * tap then selects an appliance there and opens the form, which reads it from the context. If the
 * store has no appliances yet, the hook at the end requests them until some arrive.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { spacesAppliancesEnrollmentData } from '@/legacy/api/operations/getSpacesAppliancesEnrollmentData';
import {
  getApplianceAnalyticsData,
  getAppliancesAnalyticsData,
  sendApplianceMonitoringEnteredAnalytics,
  sendApplianceMonitoringStartedAnalytics,
} from '@/legacy/components/appliance-monitoring/analytics';
import {
  isEnrollmentStarted,
  sortEnrollmentAppliances,
} from '@/legacy/components/appliance-monitoring/enrollment';
import { showExitApplianceModal } from '@/legacy/navigation/applianceMonitoringNavigation';
import { useBackHandler, useLatestCallback } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  mostUpstreamPanelIdSelector,
  qualifiedAppliancesForMonitoringProgramSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { ApplianceMonitoringScreenWrapper } from './ApplianceMonitoringScreenWrapper';
import { QualifiedApplianceCard } from './QualifiedApplianceCard';
import { useApplianceMonitoringContext } from './state/ApplianceMonitoringProvider';
import type { QualifiedAppliance } from './state/reducer';

const texts = buildTranslate('screens.ApplianceMonitoring.qualifiedApplianceList');

const goToNextStepsScreen = () =>
  NavigationService.navigate(Routes.THANKS_FOR_ENROLLING_APPLIANCES);

/**
 * Built once, since it depends on no props or state. The list passes it on only after an enrolment
 * has started.
 */
const continueButton = { text: texts('enrollAndContinue'), onPress: goToNextStepsScreen };

/** The appliances that can be monitored, the enrolled ones first. */
export function QualifiedApplianceList() {
  const { setSelectedAppliance, removePreviousApplianceEnrollmentData } =
    useApplianceMonitoringContext();
  const [appliances, isLoading] = useGetApplianceEnrollmentData();

  // The context makes this operation anew at each render, and a focus effect runs again when its
  // callback changes. Passed directly, it would clear the selection that a tap has just made.
  useFocusEffect(useLatestCallback(removePreviousApplianceEnrollmentData));
  // Runs at each focus, and again if the appliances change while the screen is in focus. Without
  // `useCallback` it would send an event at every render.
  useFocusEffect(
    useCallback(() => {
      const shown = getAppliancesAnalyticsData(sortEnrollmentAppliances(appliances));
      sendApplianceMonitoringEnteredAnalytics(Routes.QUALIFIED_APPLIANCE_LIST, shown);
    }, [appliances]),
  );
  useBackHandler(true, showExitApplianceModal(Routes.QUALIFIED_APPLIANCE_LIST));

  const onTapAppliance = (appliance: QualifiedAppliance) => {
    // Selecting comes before navigating, because the form takes its appliance from the context and
    // the selection is what starts the loading of its questions.
    setSelectedAppliance(appliance);
    sendApplianceMonitoringStartedAnalytics({
      selectedAppliance: getApplianceAnalyticsData(appliance),
    });
    NavigationService.navigate(Routes.APPLIANCE_CHARACTERISTICS_FORM);
  };

  return (
    <ApplianceMonitoringScreenWrapper
      title={texts('title')}
      subtitle={texts('subtitle')}
      isLoading={isLoading}
      mainButtonProps={isEnrollmentStarted(appliances) ? continueButton : undefined}
    >
      {sortEnrollmentAppliances(appliances).map((appliance) => (
        <QualifiedApplianceCard
          key={appliance.applianceId}
          appliance={appliance}
          onPress={() => onTapAppliance(appliance)}
        />
      ))}
    </ApplianceMonitoringScreenWrapper>
  );
}

const ASK_AGAIN_MILLIS = 15_000;

/** Loads the appliances if a link has opened this screen before the home screen has loaded them. */
function useGetApplianceEnrollmentData() {
  const dispatch = useAppDispatch();
  const appliances = useAppSelector(qualifiedAppliancesForMonitoringProgramSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);

  // An empty list counts as not loaded, so this one flag drives both the loading display and the
  // requests.
  const isMissing = !appliances.length;
  useEffect(() => {
    // Without a panel id there is nothing to ask for. The effect runs again once the id is known.
    if (!panelId || !isMissing) return;
    const { getSpacesAppliancesEnrollmentDataOnce } = spacesAppliancesEnrollmentData;
    const ask = () => dispatch(getSpacesAppliancesEnrollmentDataOnce({ variables: { panelId } }));
    ask();
    // A failure shows no alert, and nothing else would ask again.
    const timer = setInterval(ask, ASK_AGAIN_MILLIS);
    // Stops the timer when the first appliances arrive, when the panel changes or when the screen
    // unmounts.
    return () => clearInterval(timer);
  }, [dispatch, panelId, isMissing]);

  return [appliances, isMissing] as const;
}
