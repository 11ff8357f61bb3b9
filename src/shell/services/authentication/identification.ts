import { ANON_USER_ID } from '@/core/constants';
import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService } from '@/core/featureFlags';
import { getSelectedEnvironment } from '@/platform/environment';
import { getUserNumber, untilSignOut } from '@/shell/signOut';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { batchActions } from '@/store/batchActions';
import { setSelectedBuilding } from '@/store/building';
import { setUserData } from '@/store/user';
import { AnalyticsService } from '../analytics';
import { PushNotificationService } from '../push';
import { getThirdPartyApiKeys } from '../thirdPartyKeys';
import { getSupportPhone, getUserInfo } from '../userInfo';
import { appStore } from './appStore';
import { NO_HOME } from './signInFailure';

interface KnownIdentity {
  userId?: string;
  type?: string;
  panelId?: string;
  serialNumber?: string | null;
}

interface IdentifyOptions {
  selectedBuildingId?: string;
  pushAllowed?: boolean;
  knownIdentity?: KnownIdentity;
}

const openHomeId = () => appStore.getState()?.building.buildingId;
const storedUserId = (): string => appStore.getState()?.user.userId ?? '';

/**
 * Makes the callback that registers the phone for push messages. It runs after the request for the
 * outside services' keys, even if that fails: the stored keys may still work.
 */
export const registerOnNotificationServices =
  (
    { pushAllowed, isDemoMode }: { pushAllowed: boolean; isDemoMode: boolean },
    user: { userId: string; email: string },
    isStillSignedIn?: () => boolean,
  ) =>
  async (): Promise<void> => {
    const { IS_AUTOMATION_BUILD } = getSelectedEnvironment();
    if (!pushAllowed || isDemoMode || IS_AUTOMATION_BUILD) return;
    if (await PushNotificationService.canRegister()) {
      await PushNotificationService.registerDevice(user, isStillSignedIn);
    }
  };

/** Tells every service who the user is. A complete `knownIdentity` saves the query. */
export async function identifyUser(
  email: string,
  { selectedBuildingId, pushAllowed = true, knownIdentity = {} }: IdentifyOptions = {},
): Promise<void> {
  const userNumber = getUserNumber();
  const isDemoMode = Boolean(appStore.getState()?.app.isDemoMode);
  let { userId = storedUserId(), type, panelId } = knownIdentity;
  if (!userId || !type || !panelId) {
    const lastHomeId = openHomeId();
    const info = await getUserInfo(selectedBuildingId);
    const { buildingId, mostUpstreamPanelId } = info;
    // Without an answer the stored user stays.
    if (info.userId) {
      userId = info.userId;
      appStore.dispatch(setUserData({ userId, ...(email && { email }) }));
    }
    // A link may have led to another home meanwhile.
    if (buildingId && mostUpstreamPanelId && openHomeId() === lastHomeId) {
      appStore.dispatch(setSelectedBuilding({ buildingId, mostUpstreamPanelId }));
    }
    ({ type, mostUpstreamPanelId: panelId } = info);
  }

  SentryService.setUser({ id: userId });
  await LaunchDarklyService.aliasAnonymousUser(isDemoMode ? ANON_USER_ID : userId);
  // The session may have ended meanwhile: nobody is left to identify.
  if (userNumber !== getUserNumber()) return;
  if (userId) AnalyticsService.identifyUser(userId, panelId, type);

  const signedInUser = storedUserId();
  const register = registerOnNotificationServices(
    { pushAllowed, isDemoMode },
    { userId, email },
    () => storedUserId() === signedInUser,
  );
  appStore.dispatch(getThirdPartyApiKeys({ onSuccess: register, onError: register }));
}

/**
 * Runs after every successful sign-in but a user's first. The user is stored only when the sign-in
 * can't fail any more.
 */
export async function prepareUserData(email: string, selectedBuildingId?: string): Promise<true> {
  const info = await getUserInfo(selectedBuildingId);
  const { userId, buildingId, mostUpstreamPanelId: panelId, type, serialNumber } = info;
  if (!userId) throw new Error('No answer');
  if (!buildingId || !panelId || !type) throw new Error(NO_HOME);
  // The sign-in doesn't wait for the support's phone number.
  getSupportPhone(appStore.dispatch, panelId).catch((error) =>
    SentryService.captureException(error),
  );

  appStore.dispatch(
    batchActions([
      setSelectedBuilding({ buildingId, mostUpstreamPanelId: panelId }),
      setUserData({ userId, email }),
    ]),
  );
  const knownIdentity = { userId, type, panelId, serialNumber };
  await untilSignOut(identifyUser(email, { selectedBuildingId: buildingId, knownIdentity }));
  await untilSignOut(PushNotificationService.requestAndroidNotificationsIfNeeded());
  AnalyticsService.trackEvent(AnalyticsObject.USER, AnalyticsAction.LOGGED_IN, {
    userId,
    panelId,
    panelType: type,
  });
  return true;
}
