/*
 * Tells whether notifications are allowed, gives touch feedback and makes names for test ids.
 */
import { SentryService } from '@/core/crashReports';
import { kebabCase } from '@/core/utilities/texts';
import { haptics } from '@/platform/haptics';
import { areNotificationsAllowed } from '@/platform/notificationSetting';

export async function checkIfNotificationsAreEnabled(): Promise<boolean> {
  try {
    // The `await` matters: without it a rejection would bypass the `catch` and reach the caller,
    // unreported.
    return await areNotificationsAllowed();
  } catch (error) {
    console.error('Failed to get current device notifications status');
    SentryService.captureException(error);
    return false;
  }
}

export const hapticFeedback = (): void => haptics.impactMedium();

export const lightHapticFeedback = (): void => haptics.impact();

/** For test ids. */
export const convertToKebabCase = kebabCase;
