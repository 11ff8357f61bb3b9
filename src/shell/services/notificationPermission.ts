/*
 * Compares the phone's notification permission with the stored one, then tells analytics and the
 * store what came of it. A changed status takes the first path and returns, so the same call
 * doesn't also make the monthly report; an unchanged one goes on to the date check. A failure in
 * either path ends in an alert and a crash report.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { DateTime } from 'luxon';
import { SentryService } from '@/core/crashReports';
import { getPushPermission } from '@/platform/push';
import { showGenericErrorAlert } from '@/shell/alerts';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { setDeviceNotificationStatus, setDeviceNotificationStatusWithTime } from '@/store/app';
import { isAndroid13OrHigher } from '@/store/enums';
import { AnalyticsService } from './analytics';

const isEnabled = (status: string): boolean => status === 'granted';
/**
 * Where isAndroid13OrHigher is false, 'denied' is neither enabled nor disabled, so a move from
 * 'granted' to it is stored without an event.
 */
const isDisabled = (status: string): boolean =>
  status === 'blocked' || (isAndroid13OrHigher && status === 'denied');

/** Reports a changed notification permission at once, and an unchanged one once a calendar month. */
export async function sendNotificationOSAnalytics(
  dispatch: Dispatch,
  stored: string,
  lastReport?: string,
  currentRoute?: string,
): Promise<void> {
  const track = (status: string) =>
    AnalyticsService.trackEvent(
      AnalyticsObject.PUSH_NOTIFICATION,
      isEnabled(status) ? AnalyticsAction.ENABLED_OS : AnalyticsAction.DISABLED_OS,
    );
  try {
    const status = await getPushPermission();
    if (status !== stored) {
      const isNowEnabled = isEnabled(status) && isDisabled(stored);
      const isNowDisabled = isDisabled(status) && isEnabled(stored);
      if (isNowEnabled || isNowDisabled) track(status);
      // The modal on that screen says that notifications are off, which is no longer true.
      if (isNowEnabled && currentRoute === Routes.NOTIFICATIONS) ModalHandler.close();
      dispatch(setDeviceNotificationStatus(status));
      return;
    }
    // With a last report on 31 May, 1 June is due; with one on 1 June, nothing is due until July.
    // Without a last report it is due at once.
    const isDue = !lastReport || DateTime.fromISO(lastReport) < DateTime.now().startOf('month');
    if (!isDue) return;
    track(status);
    const lastTime = DateTime.utc().toISO();
    dispatch(setDeviceNotificationStatusWithTime({ status, lastTime }));
  } catch (error) {
    showGenericErrorAlert();
    SentryService.captureException(error);
  }
}
