/*
 * Shows a banner for an error in the vehicle connection, reports the error to analytics and starts
 * the repair when the banner is dismissed. The error comes from the store, while the update count
 * merely makes the banner effect run again. A dismissal arrives as an event and leads to the
 * sign-in page, either directly or after the old connection has been removed. The page's outcome
 * comes back through onCode or onError.
 */
import { useFocusEffect, useIsFocused, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { useStore } from 'react-redux';
import { emptyCallback } from '@/core/utilities';
import { smartcarData } from '@/legacy/api/operations/getSmartcarData';
import { openRetryConnectModal } from '@/legacy/components/vehicle-connection/retryModals';
import {
  getSmartCarAuthUrlForDrive,
  smartcarConnect,
} from '@/legacy/components/vehicle-connection/smartcar';
import type { SmartcarAnswers } from '@/legacy/components/vehicle-connection/useSmartcarSubmitCodeListener';
import { showGenericErrorAlert } from '@/shell/alerts';
import { useEventListener } from '@/shell/hooks';
import { AnalyticsService } from '@/shell/services/analytics';
import type { RootState } from '@/store';
import { dropdownSelector, hideDropdown, showDropdown } from '@/store/alert';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { setLastSmartCarErrorCodeSeen } from '@/store/app';
import { AlertDismissEmitter, AlertDismissEvents, SmartcarResolution } from '@/store/dropdownAlert';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  lastSmartCarErrorCodeSeenSelector,
  mostUpstreamPanelIdSelector,
  smartcarEnabledSelector,
  smartcarErrorSelector,
  smartcarIdSelector,
} from '@/store/selectors';
import type { SmartcarError } from '@/store/wexoDrive';
import { i18n } from '@/texts/legacy';
import { openSmartCarReconnectModal } from './reconnectModal';

/**
 * Shows a banner while the charger's vehicle connection has an error, and starts the repair when
 * the banner is dismissed. Returns the callbacks for the web pages that a repair opens.
 */
export function useSmartCarErrorBanner(
  hardwareId: string,
  openBrowser: (address: string) => void,
  vehicleUpdates: number,
): SmartcarAnswers {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const error = useAppSelector(smartcarErrorSelector({ hardwareId }));
  const smartcarId = useAppSelector(smartcarIdSelector({ hardwareId })) ?? '';
  useBanner(hardwareId, vehicleUpdates, error);
  useErrorReport(error);

  // Requests an address and then uses it. Without one, a generic alert appears; with one, nothing
  // happens if the user has left the screen in the meantime. The last argument catches a failed
  // request, but not an error thrown by the function that uses the address.
  const withSignInPage = (use: (address: string) => void) =>
    getSmartCarAuthUrlForDrive({ panelId, hardwareId }, { alerts: 'always' }).then((address) => {
      if (!address) showGenericErrorAlert();
      else if (navigation.isFocused()) use(address);
    }, emptyCallback);

  // Another tab may hold this screen too, with another charger.
  useEventListener(AlertDismissEmitter, AlertDismissEvents.REAUTHENTICATE, () => {
    // The event doesn't say which charger it concerns, so both the focus and this charger's own
    // error are checked.
    if (!navigation.isFocused() || error?.resolution !== SmartcarResolution.REAUTHENTICATE) return;
    if (error.reauthenticationUrl) openBrowser(error.reauthenticationUrl);
  });
  useEventListener(AlertDismissEmitter, AlertDismissEvents.DISCONNECT_RECONNECT, () => {
    if (!navigation.isFocused()) return;
    // Called once the old connection is gone. The address is requested at that point, not taken
    // from the error.
    const onDisconnectCallback = () => withSignInPage(openBrowser);
    openSmartCarReconnectModal({ panelId, hardwareId, smartcarId, onDisconnectCallback });
  });

  return {
    // Without a code or either id there is nothing to connect, so the answer is dropped.
    onCode(code) {
      if (!code || !panelId || !hardwareId) return;
      // The next poll may be a minute away, and until then the repair would seem to have failed.
      const readVehicle = () =>
        dispatch(smartcarData.getSmartcarDataOnce({ variables: { panelId }, alerts: 'never' }));
      smartcarConnect({ code, panelId, hardwareId }, readVehicle).catch(emptyCallback);
    },
    // The address is fetched before the modal opens, so a press on retry can open the browser at
    // once.
    onError: (answer) =>
      withSignInPage((address) =>
        openRetryConnectModal(() => openBrowser(address), undefined, answer),
      ),
  };
}

/**
 * Hiding and showing are separate effects with different dependencies. An update with the same
 * error object reruns just the showing, while a changed error first runs the cleanup, which hides
 * the old banner, and then shows the new message.
 */
function useBanner(hardwareId: string, vehicleUpdates: number, error?: SmartcarError | null) {
  const { dispatch, getState } = useStore<RootState>();
  const isEnabled = useAppSelector(smartcarEnabledSelector);
  const isFocused = useIsFocused();

  useFocusEffect(
    useCallback(() => {
      if (isEnabled) return () => void dispatch(hideDropdown());
    }, [dispatch, isEnabled]),
  );

  // One charger's banner must not start the repair of the next.
  useEffect(() => {
    if (!hardwareId || !error) return;
    return () => {
      const { title, isDropdownAlertShown } = dropdownSelector(getState());
      // The dropdown is shared with other alerts, and the title tells whether the one on show is
      // this banner. Other alerts stay open.
      if (isDropdownAlertShown && title === bannerTitle()) dispatch(hideDropdown());
    };
  }, [dispatch, getState, hardwareId, error]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a dismissed banner returns with each update.
  useEffect(() => {
    if (!isEnabled || !isFocused || !hardwareId || !error) return;
    // Gives way to an alert that is already visible. Its disappearance doesn't rerun the effect,
    // so the banner waits for the next update.
    if (dropdownSelector(getState()).isDropdownAlertShown) return;
    dispatch(
      showDropdown({
        type: 'info',
        title: bannerTitle(),
        message: error.description ?? '',
        onDismissResolution: error.resolution ?? undefined,
        alwaysOpened: true,
      }),
    );
  }, [dispatch, getState, isEnabled, isFocused, hardwareId, error, vehicleUpdates]);
}

/**
 * Used for both showing and recognising the banner, so the two must keep using the same text.
 */
const bannerTitle = () => i18n.t('errors.smartcarError');

/** An error is reported when it appears, but not again with each poll. */
function useErrorReport(error?: SmartcarError | null) {
  const dispatch = useAppDispatch();
  const { getState } = useStore<RootState>();
  useEffect(() => {
    // An empty code counts as no code, so such an error is not reported.
    const code = error?.code || undefined;
    // The last code is kept in the store and not in the component, so mounting the screen again
    // doesn't repeat the report.
    if (code === lastSmartCarErrorCodeSeenSelector(getState())) return;
    // Must come before the return below, so that the end of an error clears the memory. The same
    // code is then reported again when it comes back.
    dispatch(setLastSmartCarErrorCodeSeen(code));
    if (!error || !code) return;
    // The address at which the owner signs in again stays on the phone.
    const { type, description, resolution } = error;
    // The fields are picked by name, so a field added to the error later is not sent along
    // unnoticed.
    const facts = { type, code, description, resolution };
    AnalyticsService.trackEvent(AnalyticsObject.SMARTCAR_STATE, AnalyticsAction.ERROR, facts);
  }, [dispatch, getState, error]);
}
