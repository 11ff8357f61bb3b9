/*
 * Gathers small navigation actions for press handlers and screens. Some functions navigate at
 * once, while `navigateTo` and `navigationPushTo` return a handler that does so later. The larger
 * ones first decide on a destination or ask the user.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { Linking } from 'react-native';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/legacy/components/AlertModal';
import { sendVisitOutFAQsLinkPressedAnalytics } from '@/legacy/screens/appliances/analytics';
import { store } from '@/legacy/store';
import { setPeriodCircuits } from '@/legacy/store/app';
import { TimePeriods } from '@/legacy/store/enums';
import { showWexoDriveWelcomeSelector, wexoDriveByIdSelector } from '@/legacy/store/selectors';
import { ModalHandler } from '@/shell/modals';
import { ExternalRoutes, type RouteName, Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { i18n } from '@/texts/legacy';
import { navigateToVehicleAccount } from './vehicleNavigation';

/** For press handlers: `onPress={navigateTo(Routes.BATTERY)}`. */
export const navigateTo =
  (route: RouteName, params = {}) =>
  (): void =>
    NavigationService.navigate(route, params);

/**
 * In React Navigation `push` adds a new screen even if the same route is already open, so going
 * back returns to the earlier one.
 */
export const navigationPushTo =
  (route: RouteName, params = {}) =>
  (): void =>
    NavigationService.push(route, params);

/** Opens a circuit; a new charger's circuit asks for the vehicle first. */
export function navigateToCircuit(dispatch: Dispatch, spaceId: string, checkCharger = false): void {
  const state = store.getState();
  const charger = wexoDriveByIdSelector({ spaceId })(state);
  // The detour needs all three: a caller that asks for the check, a welcome that is still due, and
  // no personalization yet. By default the circuit opens directly.
  if (checkCharger && showWexoDriveWelcomeSelector(state) && !charger?.personalization) {
    navigateToVehicleAccount({
      targetScreen: Routes.CIRCUIT_DASHBOARD,
      hardwareId: charger?.hardwareId ?? '',
    });
    // Leaves before the period is reset, since the circuit isn't opened yet.
    return;
  }
  // Set before navigating, so that the dashboard starts with today and not with the period chosen
  // last.
  dispatch(setPeriodCircuits(TimePeriods.TODAY));
  NavigationService.navigate(Routes.CIRCUIT_DASHBOARD, { spaceId });
}

/**
 * Needs a wrapper as a press handler, or it would take the press event for `active`.
 */
export const navigateToQuantifiedHome = (active = 'Home'): void =>
  NavigationService.navigate(Routes.QUANTIFIED_HOME, { active });

export const navigateToCalibrateBattery = (): void =>
  NavigationService.navigate(Routes.CALIBRATE_BATTERY);

export const goBack = (): void => NavigationService.goBack();

/**
 * A link that can't be opened is ignored, and the visit is reported either way.
 */
export function openFAQs(): void {
  sendVisitOutFAQsLinkPressedAnalytics();
  Linking.openURL(ExternalRoutes.FAQ_URL).catch(() => {});
}

export const navigateToKindraEventInfo = (panelId: string): void =>
  NavigationService.navigate(Routes.KINDRA_EVENT_INFO, { panelId });

/** Asks what to do with a form's changes before it closes. */
export function showUnsavedChangesAlert(onSave: () => void, onDiscard: () => void): void {
  // The action runs first, so if it throws, the modal stays open. It isn't awaited: a save that
  // goes on in the background doesn't hold the modal.
  const thenClose = (act: () => void) => () => {
    act();
    ModalHandler.close();
  };
  // Both buttons close only the modal, so leaving the form is up to `onSave` and `onDiscard`.
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: i18n.t('common.unsavedModal.title'), text: i18n.t('common.unsavedModal.subtitle') },
    'navigation-unsaved-alert-modal',
    [
      {
        text: i18n.t('screens.AppliancesDashboard.saveChanges'),
        buttonType: ModalButtonType.SAVE,
        callback: thenClose(onSave),
      },
      {
        text: i18n.t('screens.AppliancesDashboard.dontSaveChanges'),
        buttonType: ModalButtonType.PLAIN,
        callback: thenClose(onDiscard),
      },
    ],
  );
}
