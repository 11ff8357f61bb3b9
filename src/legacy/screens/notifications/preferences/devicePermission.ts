/*
 * Keeps the stored notification permission in step with the phone's and shows a modal when
 * notifications are refused. The hook's effect starts two things side by side: one reads the
 * current permission and stores it, the other judges the value stored so far. Storing a different
 * value runs the effect again, which cancels the notice of the earlier pass and judges the new
 * value instead.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import { Linking } from 'react-native';
import { sleep } from '@/core/utilities';
import { getPushPermission } from '@/platform/push';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { closeModalCallback, showGenericErrorAlert } from '@/shell/alerts';
import { ModalHandler } from '@/shell/modals';
import { AnalyticsService } from '@/shell/services/analytics';
import { PushNotificationService } from '@/shell/services/push';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { setDeviceNotificationStatus } from '@/store/app';
import { isAndroid13OrHigher } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { deviceNotificationStatusSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';

const texts = buildTranslate('screens.Notifications.deviceNotificationsDisabled');

/** In milliseconds: the screen slides in, or the system's own question closes, before the modal opens. */
const MODAL_DELAY = 500;

async function checkIfNotificationsEnabled(dispatch: Dispatch, stored: string): Promise<void> {
  try {
    const status = await getPushPermission();
    // Going from 'blocked' to 'granted' means the user has since allowed notifications, so a
    // notice that is still open would no longer be true.
    if (status === 'granted' && stored === 'blocked') ModalHandler.close();
    // This changes the value the hook selects, so the effect starts over whenever the phone's
    // answer differs from the stored one.
    dispatch(setDeviceNotificationStatus(status));
  } catch {
    showGenericErrorAlert();
  }
}

function goToDeviceSettings(): void {
  AnalyticsService.trackEvent(AnalyticsObject.DEVICE_SETTINGS, AnalyticsAction.OPENED);
  Linking.openSettings().catch(() => showGenericErrorAlert());
}

const showNotificationsDisabledModal = (): void =>
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: texts('title'), text: texts('subtitle') },
    'notifications-disabled-modal',
    [
      {
        text: texts('goToSettings'),
        buttonType: ModalButtonType.PRIMARY,
        callback: goToDeviceSettings,
      },
      {
        text: texts('notRightNow'),
        buttonType: ModalButtonType.PLAINGRAYBIG,
        callback: closeModalCallback,
      },
    ],
  );

/** Whether the phone blocks notifications. Where Android may still ask the user, it does so first. */
async function isRefused(stored: string): Promise<boolean> {
  // Only 'denied' on Android 13 or higher leads to a request. Elsewhere 'denied' gives false and
  // so no notice, while 'blocked' gives true on every platform.
  if (!isAndroid13OrHigher || stored !== 'denied') return stored === 'blocked';
  return (await PushNotificationService.checkAndRequestNotificationsPermission()) !== 'granted';
}

/** Tells the user when the phone itself lets no notification through. */
export function useDevicePermissionNotice(): void {
  const dispatch = useAppDispatch();
  const stored = useAppSelector(deviceNotificationStatusSelector);
  useEffect(() => {
    let isCurrent = true;
    checkIfNotificationsEnabled(dispatch, stored);
    isRefused(stored).then(async (refused) => {
      if (!refused) return;
      await sleep(MODAL_DELAY);
      // The flag is read after the delay, because the screen may have closed or the stored value
      // changed during those 500 ms.
      if (isCurrent) showNotificationsDisabledModal();
    });
    return () => {
      isCurrent = false;
    };
  }, [dispatch, stored]);
}
