/*
 * Gathers the requests, polls and one-off actions that the home screen needs into one hook made of
 * small independent ones. They share no state but the store: each reads the selected home, its
 * panel or the load status there, and starts or stops its work when these change. The live watch
 * of the home needs no panel, while statistics, faults and appliance enrollment wait until one is
 * known. Some work is tied to the screen's focus, the rest to its mounting. Many effects call
 * effect events, which read the latest values without making the effect run again when those
 * change.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { MINUTE_TO_MILLISECONDS, REQUEST_TIME_LIMIT } from '@/core/constants';
import { LDFlags } from '@/core/featureFlags';
import { emptyCallback } from '@/core/utilities';
import { dispatchGetAllSpacesConsumption } from '@/legacy/api/operations/getAllSpacesConsumption';
import { getHomeAppBranding } from '@/legacy/api/operations/getHomeAppBranding';
import { dispatchGetQuantifiedData } from '@/legacy/api/operations/getQuantifiedData';
import { getRoomsBasicInfo } from '@/legacy/api/operations/getRoomsBasicInfo';
import { soeStateAndFaultMessages } from '@/legacy/api/operations/getSoeStateAndFaultMessages';
import { getSpaceBatteryTimePredictions } from '@/legacy/api/operations/getSpaceBatteryTimePredictions';
import { spacesAppliancesEnrollmentData } from '@/legacy/api/operations/getSpacesAppliancesEnrollmentData';
import { STATISTICS_FRESH_FOR } from '@/legacy/api/statistics';
import { useRatePlanDetails } from '@/legacy/components/charge-modes/useRatePlanDetails';
import { watchHome } from '@/legacy/components/homePoller';
import { vehiclePoller } from '@/legacy/components/vehicle-connection/vehiclePoller';
import {
  checkForCodePushUpdateStartPolling,
  checkForCodePushUpdateStopPolling,
  takeUserToDestination,
} from '@/legacy/navigation/otherActions';
import { CODE_PUSH_SYNC_POLL_INTERVAL, currentEnv } from '@/platform/environment';
import type { Alerts } from '@/shell/graphql/request';
import { useEventListener, useIsInFront, useLaunchDarklyFlags } from '@/shell/hooks';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { CodePushService } from '@/shell/services/updates';
import { updateConfigData } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingIdSelector,
  destinationDataSelector,
  finishedFirstDataLoadSelector,
  isBuildingEligibleForApplianceMonitoringProgramSelector,
  isSmartcarConnectedSelector,
  mostUpstreamPanelIdSelector,
  notificationSlugsSelector,
  userIdSelector,
} from '@/store/selectors';
import { checkIfNotificationDefaultPreferencesSet } from './notificationDefaults';
import { isWeeklyUsageKnownSelector } from './useWeeklyStatistics';

export const APPLIANCE_PROGRAM_ENROLLMENT_DATA_POLLING_INTERVAL = 30_000;

/** Keeps the store's picture of the selected home fresh while the home screen lives. */
export function useHomeUpdates(): void {
  useFirstSteps();
  useStatistics();
  useNotificationDefaults();
  useApplianceEnrollment();
  useFaultsAndAppUpdates();
  useRatePlanDetails();
  useVehicles();
  useLiveHome();
  usePendingDestination();
}

function useFirstSteps() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    CodePushService.showBannerIfAvailable(dispatch);
    dispatch(updateConfigData({ fromLoginAppLoadingGuard: false, isSlideAnimationAllowed: true }));
  }, [dispatch]);
}

function useStatistics() {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const hasRatePlan = useAppSelector((state) => Boolean(state.building.buildingUtilityRatePlan));
  const { DOLLARS_IN_THE_APP_ENABLED: hasDollars, ENERGY_SOURCES_ENABLED: hasSources } =
    useLaunchDarklyFlags([LDFlags.DOLLARS_IN_THE_APP_ENABLED, LDFlags.ENERGY_SOURCES_ENABLED]);
  const isKnown = useAppSelector(isWeeklyUsageKnownSelector);
  // Without a panel nothing counts as missing, so neither the timer nor a reconnect can set off
  // the full load before the panel is known.
  const isMissing = Boolean(panelId) && !isKnown;

  // Infinity means not asked yet: the age then comes out as minus infinity, which is above no
  // limit, so the timer asks for nothing before the first load.
  const askedAt = useRef(Number.POSITIVE_INFINITY);
  // As an effect event this uses the current flags and rate plan, but a change in them doesn't
  // cause a new request by itself.
  const loadWeek = useEffectEvent((alerts?: Alerts) => {
    // The time of asking is kept, not that of the answer, so a request that fails or hangs is
    // followed by another once REQUEST_TIME_LIMIT has passed.
    askedAt.current = Date.now();
    const variables = { buildingId, hasBuildingUtilityRatePlan: hasDollars && hasRatePlan };
    const home = { ...variables, isFlowScreen: true };
    const energyInTheAppEnabled = hasSources;
    dispatchGetQuantifiedData(
      home,
      { dollarsInTheAppEnabled: hasDollars, energyInTheAppEnabled, alerts },
      dispatch,
    );
    dispatchGetAllSpacesConsumption(
      variables,
      { dollarInTheAppEnabled: hasDollars, energyInTheAppEnabled, alerts },
      dispatch,
    );
  });
  // The full load adds branding, battery predictions and rooms to the week's figures. A plain
  // renewal of old figures leaves those three out.
  const load = useEffectEvent((alerts?: Alerts) => {
    loadWeek(alerts);
    dispatch(getHomeAppBranding({ variables: { buildingId }, alerts }));
    dispatch(getSpaceBatteryTimePredictions({ variables: { panelId }, alerts }));
    dispatch(getRoomsBasicInfo({ variables: { buildingId }, alerts }));
  });
  // Runs on mount and whenever the home or its panel changes, with alerts left unset. It stands
  // before the timer's effect because effects run in order: on mount, askedAt is already set when
  // renew first looks at it.
  useEffect(() => {
    if (buildingId && panelId) load();
  }, [buildingId, panelId]);

  // The week's figures are loaded again once they are old, and sooner if any are missing: cards are
  // empty without them.
  const isInFront = useIsInFront();
  // Missing figures are asked for again with everything else after the shorter wait; complete ones
  // are renewed alone when old. Both pass 'never' for alerts, as nobody asked for these requests.
  // With figures asked for at minute 2 and since complete, the ticks up to minute 7 do nothing and
  // the one at minute 8 renews them.
  const renew = useEffectEvent(() => {
    const age = Date.now() - askedAt.current;
    if (isMissing && age > REQUEST_TIME_LIMIT) load('never');
    else if (age > STATISTICS_FRESH_FOR) loadWeek('never');
  });
  useEffect(() => {
    if (!isInFront) return;
    // No timer runs while the screen is out of front, so the age is checked at once on return.
    // After an hour away the figures are renewed immediately rather than a minute later.
    renew();
    const timer = setInterval(() => renew(), MINUTE_TO_MILLISECONDS);
    return () => clearInterval(timer);
  }, [isInFront]);
  // A reconnect skips the wait of REQUEST_TIME_LIMIT, but only while figures are missing.
  useEventListener(ReconnectEventEmitter, ReconnectEvents.REFETCH_ACTIVE_QUERIES, () => {
    if (isMissing) load('never');
  });
}

function useNotificationDefaults() {
  const dispatch = useAppDispatch();
  const hasData = useAppSelector(finishedFirstDataLoadSelector);
  const userId = useAppSelector(userIdSelector);
  const slugs = useAppSelector(notificationSlugsSelector);

  // The slugs are read when the check runs, so a later change to them doesn't repeat it. A failure
  // is swallowed and leaves the screen as it is.
  const check = useEffectEvent((user: string) => {
    checkIfNotificationDefaultPreferencesSet(user, slugs, dispatch).catch(emptyCallback);
  });
  useEffect(() => {
    if (hasData && userId) check(userId);
  }, [hasData, userId]);
}

function useApplianceEnrollment() {
  const dispatch = useAppDispatch();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const isEligible = useAppSelector(isBuildingEligibleForApplianceMonitoringProgramSelector);
  useFocusEffect(
    useCallback(() => {
      // No poll starts here, so there is no cleanup to return either.
      if (!panelId || !isEligible) return;
      const {
        getSpacesAppliancesEnrollmentDataStartPolling: start,
        getSpacesAppliancesEnrollmentDataStopPolling: stop,
      } = spacesAppliancesEnrollmentData;
      dispatch(
        start({ variables: { panelId } }, APPLIANCE_PROGRAM_ENROLLMENT_DATA_POLLING_INTERVAL),
      );
      // Runs when the screen loses focus, and also before a restart for another panel, so two of
      // these polls don't overlap.
      return () => void dispatch(stop());
    }, [dispatch, panelId, isEligible]),
  );
}

/** These two polls go on while other tabs are shown. */
function useFaultsAndAppUpdates() {
  const dispatch = useAppDispatch();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const buildingId = useAppSelector(buildingIdSelector);

  const start = useEffectEvent(() => {
    dispatch(
      soeStateAndFaultMessages.getSoeStateAndFaultMessagesStartPolling(
        { variables: { buildingId } },
        currentEnv.POLL_INTERVAL,
      ),
    );
    dispatch(
      checkForCodePushUpdateStartPolling(
        { useTimeout: false, installAfterDownload: false },
        CODE_PUSH_SYNC_POLL_INTERVAL,
      ),
    );
  });
  // Follows the panel: a new panelId stops both polls and starts them again with the buildingId of
  // that moment. The stops are dispatched even if no panel had let the polls start.
  useEffect(() => {
    if (panelId) start();
    return () => {
      dispatch(soeStateAndFaultMessages.getSoeStateAndFaultMessagesStopPolling());
      dispatch(checkForCodePushUpdateStopPolling());
    };
  }, [dispatch, panelId]);
}

function useVehicles() {
  const dispatch = useAppDispatch();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const isConnected = useAppSelector(isSmartcarConnectedSelector);
  useFocusEffect(
    useCallback(() => {
      // What watch returns becomes the focus effect's cleanup. Without a connected vehicle nothing
      // is watched.
      if (isConnected) return vehiclePoller.watch(dispatch, { variables: { panelId } });
    }, [dispatch, panelId, isConnected]),
  );
}

function useLiveHome() {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  const hasData = useAppSelector(finishedFirstDataLoadSelector);
  useFocusEffect(
    useCallback(() => {
      // Doesn't wait for a panel, since a home is first selected without one. When the first load
      // finishes, hasData changes the callback, so the watch ends and starts again, this time
      // without forcing its first query.
      return watchHome(dispatch, {
        variables: { buildingId },
        context: { forceFirstQuery: !hasData },
      });
    }, [dispatch, buildingId, hasData]),
  );
}

function usePendingDestination() {
  const dispatch = useAppDispatch();
  const hasData = useAppSelector(finishedFirstDataLoadSelector);
  const destination = useAppSelector(destinationDataSelector);
  useEffect(() => {
    // A destination that arrives early stays in the store until the first load is done; the change
    // of hasData then runs this effect again.
    if (hasData && destination.destinationKey) dispatch(takeUserToDestination(destination));
  }, [dispatch, hasData, destination]);
}
