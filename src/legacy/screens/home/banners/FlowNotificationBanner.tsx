/*
 * Stacks the home screen's banners, each of which reads its own part of the store and renders
 * nothing when it has nothing to tell. A press usually opens a screen; the invitation instead
 * sends requests and stays busy until they end, and the announcement opens a web page.
 * `useIsKindraOn` and `KindraWelcome` split one flag between them, so the welcome excludes the
 * banners that depend on the hook. The sunset banner also keeps its state on the phone, through
 * `AppStorage`.
 */
import { memo, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { LDFlags } from '@/core/featureFlags';
import { emptyCallback } from '@/core/utilities';
import { clockFormat } from '@/legacy/components/cards/Clock';
import {
  bannerColors,
  onPressNotificationBannerFaultMessage,
  routeOfFault,
  notificationBannerTranslate as translate,
} from '@/legacy/components/faultBanners';
import {
  NotificationBanner,
  type NotificationBannerProps,
} from '@/legacy/components/NotificationBanner';
import { navigateToCalibrateBattery } from '@/legacy/navigation/batteryNavigation';
import { navigateToKindraEventInfo } from '@/legacy/navigation/kindraNavigation';
import { navigateToVehicleAccount } from '@/legacy/navigation/vehicleNavigation';
import { openOutside } from '@/platform/openOutside';
import { useBusyAction, useLaunchDarklyFlags, useOwnScreen } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { AppStorage } from '@/shell/services/storage';
import type { RootState } from '@/store';
import { addMultiPanelBuildingVisitedId } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { FaultMessage } from '@/store/multiPanels';
import {
  buildingHasStorageSelector,
  buildingIdSelector,
  buildingInvitationSelector,
  buildingNameSelector,
  isBatteryCalibratingSelector,
  isDemoModeSelector,
  isKindraEnabledOnSpecificPanelSelector,
  isKindraEventActivePanelNamesSelector,
  isMostUpstreamPanelOffGridSelector,
  isRequestHomeownerConfigAnyPanelSelector,
  miniSplitDisconnectedSelector,
  mostUpstreamPanelIdSelector,
  mostUpstreamPanelSpacesSelector,
  multiPanelsFaultMessagesSelector,
  newMiniSplitDetectedBannerDataSelector,
  newWexoDriveBannerDataSelector,
  outstandingOnboardingSelector,
  remainingTotalBatteryTimeSelector,
  showMultiPanelAnnouncementBannerSelector,
  specificPanelBackupServiceLimitSelector,
} from '@/store/selectors';
import type { SpaceData } from '@/store/spaces';
import type { UserBuildingData } from '@/store/userBuildings';
import { escapeMarkdown } from '@/ui-kit/markdown/escapeMarkdown';
import { acceptInvitation } from './acceptInvitation';

/**
 * Storage key with three states: nothing stored means that the banner was never due, 'true' that
 * it is due, and 'false' that the user has pressed it.
 */
const KINDRA_SUNSET = 'KINDRA_SUNSET';
const MULTI_PANEL_SUPPORT_WEBSITE =
  'https://support.wexo.example/hc/en-us/articles/view-your-primary-panel';

/** Everything that the homeowner should know at the moment, faults first. */
export const FlowNotificationBanner = memo(function FlowNotificationBanner() {
  // Having no props, the memoized list isn't rendered again with its parent. Each banner follows
  // the store through its own selectors. The order here is the order on the screen.
  return (
    <View style={styles.list}>
      <Faults />
      <NewMiniSplit />
      <LostMiniSplit />
      <BatteryCalibration />
      <Invitation />
      <OnboardingSteps />
      <PowerOutage />
      <NewCharger />
      <KindraWelcome />
      <KindraEvents />
      <KindraSunset />
      <MultiPanelAnnouncement />
    </View>
  );
});

/**
 * Unlike a plain banner, this one can't be written without `onPress`, since its arrow promises
 * that it leads somewhere.
 */
type LinkBannerProps = NotificationBannerProps & {
  tone: keyof typeof bannerColors;
  onPress: () => void;
};

/** A banner that opens a screen. */
const LinkBanner = ({ tone, ...banner }: LinkBannerProps) => (
  <NotificationBanner {...bannerColors[tone]} arrow {...banner} />
);

/**
 * The flag is read once here and handed down, so all faults resolve their destination in the same
 * way.
 */
function Faults() {
  const faults = useAppSelector(multiPanelsFaultMessagesSelector);
  const { ENABLE_LINK_PATH_USAGE: usesLinkPaths } = useLaunchDarklyFlags([
    LDFlags.ENABLE_LINK_PATH_USAGE,
  ]);
  return faults.map((fault, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: two panels can report the very same fault.
    <Fault key={`${fault.messageCode} ${index}`} fault={fault} usesLinkPaths={usesLinkPaths} />
  ));
}

/**
 * The flag decides what names the destination: the fault's own link path, or its key, for which
 * `routeOfFault` must know a route. A fault without a destination still shows its text, but has no
 * arrow and can't be pressed. An unknown key, for example, makes `leadsOn` false.
 */
function Fault({ fault, usesLinkPaths }: { fault: FaultMessage; usesLinkPaths: boolean }) {
  const { title, content, severity, linkPath, key } = fault;
  const place = usesLinkPaths ? linkPath : key;
  const leadsOn = Boolean(usesLinkPaths ? linkPath : routeOfFault(key));
  // The severity picks the colours, so there is no way to draw a fault without one.
  if (!severity) return null;
  return (
    <NotificationBanner
      {...bannerColors[severity]}
      title={title ?? ''}
      description={content ?? ''}
      arrow={leadsOn}
      disabled={!leadsOn}
      onPress={onPressNotificationBannerFaultMessage(usesLinkPaths, place)}
      eventTrackingID="faultMessageNotificationBanner"
    />
  );
}

/** False while load management waits to be set up: its welcome banner is then shown instead. */
function useIsKindraOn(): boolean {
  const isWaitingForSetUp = useAppSelector(isRequestHomeownerConfigAnyPanelSelector);
  const { ENABLE_KINDRA_EVENTS } = useLaunchDarklyFlags([LDFlags.ENABLE_KINDRA_EVENTS]);
  return ENABLE_KINDRA_EVENTS && !isWaitingForSetUp;
}

/**
 * The selectors build on each other: the main panel leads to the detected mini-split, and that
 * one's panel to whether load management is enabled there. The banner needs all of these and both
 * flags.
 */
function NewMiniSplit() {
  const isKindraOn = useIsKindraOn();
  const { ENABLE_VELMAR_UI } = useLaunchDarklyFlags([LDFlags.ENABLE_VELMAR_UI]);
  const mainPanelId = useAppSelector(mostUpstreamPanelIdSelector);
  const { panelId } = useAppSelector(newMiniSplitDetectedBannerDataSelector(mainPanelId));
  // Hooks must run on every render, so this one is called even without a panel. Its result doesn't
  // matter then, because the missing `panelId` already ends in null below.
  const isEnabledThere = useAppSelector(isKindraEnabledOnSpecificPanelSelector(panelId ?? ''));
  if (!ENABLE_VELMAR_UI || !isKindraOn || !panelId || !isEnabledThere) return null;
  const params = { panelIdToSelect: panelId, fromMiniSplitDetection: true };
  return (
    <LinkBanner
      tone="INFO"
      title={translate('miniSplitDetected.title')}
      description={translate('miniSplitDetected.description')}
      onPress={() => NavigationService.navigate(Routes.KINDRA_SETTINGS, params)}
      eventTrackingID="miniSplitDetectedNotificationBanner"
    />
  );
}

/** The circuit of a mini-split that has lost its connection. */
export function useMiniSplitDisconnectedDetector():
  | { panelId: string; space: SpaceData }
  | undefined {
  const lost = useAppSelector(miniSplitDisconnectedSelector);
  // Both the panel and the breaker must match, because breaker numbers repeat from panel to panel:
  // number 4 may exist on two of them. The selector returns the stored object itself, so unrelated
  // store changes don't cause a render.
  const space = useAppSelector(
    ({ spaces }) =>
      lost &&
      Object.values(spaces).find(
        ({ panelId, branch }) =>
          panelId === lost.panelId && branch?.tabNumber === lost.breakerNumber,
      ),
  );
  // Undefined as long as no circuit matches, even if a lost mini-split is known. A found pair is a
  // new object on each render, so it shouldn't serve as an effect's dependency.
  return lost && space && { panelId: lost.panelId, space };
}

function LostMiniSplit() {
  const lost = useMiniSplitDisconnectedDetector();
  if (!lost) return null;
  // The circuit's id goes along so that the settings can scroll to it, which is why a lost
  // mini-split without a matching circuit gets no banner.
  const params = { panelIdToSelect: lost.panelId, spaceIdToScroll: lost.space.spaceId };
  return (
    <LinkBanner
      tone="INFO"
      title={translate('miniSplitDisconnected.title')}
      description={translate('miniSplitDisconnected.description')}
      onPress={() => NavigationService.navigate(Routes.KINDRA_SETTINGS, params)}
      eventTrackingID="miniSplitDisconnectedNotificationBanner"
    />
  );
}

function BatteryCalibration() {
  // `isBatteryCalibratingSelector` is a factory, so it has to be called to get the selector.
  const isCalibrating = useAppSelector(isBatteryCalibratingSelector());
  return (
    isCalibrating && (
      <NotificationBanner
        {...bannerColors.siteInvitation}
        arrow
        title={translate('batteryCalibration.title')}
        description={translate('batteryCalibration.description')}
        onPress={navigateToCalibrateBattery}
        eventTrackingID="batteryCalibrationNotificationBanner"
      />
    )
  );
}

/**
 * Shows a pending invitation and accepts it on a press. `useBusyAction` supplies the busy state
 * that the banner shows until the acceptance has ended.
 */
function Invitation() {
  const dispatch = useAppDispatch();
  const isDemoMode = useAppSelector(isDemoModeSelector);
  const home = useAppSelector(buildingInvitationSelector);
  // The store itself is needed because the press handler must read the current home after its
  // requests. A value from `useAppSelector` would stay that of the render in which the press
  // happened.
  const store = useStore<RootState>();
  const { isInFront } = useOwnScreen();
  const [accept, isAccepting] = useBusyAction((invitation: UserBuildingData) => {
    // Remembers the home at the moment of the press. If the user presses at home A and switches to
    // B before the answer, `isHere` gives false: the invitation is still accepted, but the invited
    // home isn't opened.
    const here = buildingIdSelector(store.getState());
    const isHere = () => isInFront() && buildingIdSelector(store.getState()) === here;
    return acceptInvitation(invitation, dispatch, isHere);
  });
  if (isDemoMode || !home) return null;
  // The name is text from somebody else and goes into Markdown, so its special characters are
  // escaped before the bold markers are added. It is trimmed because Markdown doesn't read `**
  // name **` as bold. With neither name nor street, the markers are left out.
  const name = escapeMarkdown((home.name || home.streetLine || '').trim());
  return (
    <NotificationBanner
      {...bannerColors.siteInvitation}
      arrow
      title={translate('siteInvitation.title')}
      description={`${translate('siteInvitation.description')} ${name && `**${name}**`}`}
      isBusy={isAccepting}
      onPress={() => accept(home)}
      eventTrackingID="siteInvitationNotificationBanner"
    />
  );
}

/**
 * Of the outstanding steps, only the internet locations have a banner here. Other steps render
 * nothing.
 */
function OnboardingSteps() {
  const steps = useAppSelector(outstandingOnboardingSelector);
  return (
    steps.includes('SETUP_INTERNET_LOCATIONS') && (
      <LinkBanner
        tone="OnboardingRemainingSteps"
        title={translate('onboardingRemainingSteps.title')}
        description={translate('onboardingRemainingSteps.description')}
        onPress={() => NavigationService.navigate(Routes.ALWAYS_ON_CIRCUITS)}
        eventTrackingID="setUpInternetLocationsNotificationBanner"
      />
    )
  );
}

/**
 * Tells of an outage at the main panel. Storage decides whether the banner can be pressed, and the
 * remaining time decides what it says: 86,820,000 ms reads as "1d 0h 7m" in bold. If the time is
 * zero or unknown, the text is the one without a battery, though with storage the banner still
 * leads to the backup priorities.
 */
function PowerOutage() {
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  const hasStorage = useAppSelector(buildingHasStorageSelector);
  const { totalTimeRemaining: time } = useAppSelector(remainingTotalBatteryTimeSelector);
  if (!isOffGrid) return null;
  // The translation comes in two pieces, the texts before and after the time.
  const [before, after] = translate('offGrid.batteryConnected.description');
  const banner = {
    title: translate('offGrid.batteryConnected.title'),
    description:
      hasStorage && time
        ? `\n${before}**${clockFormat(time)}**${after}\n`
        : translate('offGrid.noBattery.description'),
    eventTrackingID: 'panelOffGridNotificationBanner',
  };
  // Without storage there are no priorities to set, so that variant has neither arrow nor action.
  return hasStorage ? (
    <NotificationBanner
      {...bannerColors.ERROR}
      arrow
      onPress={() => NavigationService.navigate(Routes.BACKUP_PRIORITIES)}
      {...banner}
    />
  ) : (
    <NotificationBanner {...bannerColors.ERROR} disabled {...banner} />
  );
}

/**
 * The building's name is escaped because the description is read as Markdown. The charger's index
 * goes to the drive screen as the avatar to start with.
 */
function NewCharger() {
  const charger = useAppSelector(newWexoDriveBannerDataSelector);
  const buildingName = useAppSelector(buildingNameSelector);
  // Tests the charger and not its index, since an index of 0 is a valid first position.
  if (!charger) return null;
  const { hardwareId, index } = charger;
  return (
    <LinkBanner
      tone="siteInvitation"
      title={translate('newWexoDrive.title')}
      description={translate('newWexoDrive.description', {
        buildingName: escapeMarkdown(buildingName),
      })}
      onPress={() =>
        navigateToVehicleAccount({
          targetScreen: Routes.DRIVE,
          hardwareId,
          targetScreenParams: { initialAvatarIndex: index },
        })
      }
      eventTrackingID="newWexoDriveNotificationBanner"
    />
  );
}

/**
 * The counterpart of `useIsKindraOn`: with the flag on, exactly one of the two holds, and with it
 * off, neither does.
 */
function KindraWelcome() {
  const isWaitingForSetUp = useAppSelector(isRequestHomeownerConfigAnyPanelSelector);
  const { ENABLE_KINDRA_EVENTS } = useLaunchDarklyFlags([LDFlags.ENABLE_KINDRA_EVENTS]);
  return (
    ENABLE_KINDRA_EVENTS &&
    isWaitingForSetUp && (
      <LinkBanner
        tone="welcomeToKindra"
        title={translate('welcomeToKindra.title')}
        description={translate('welcomeToKindra.description')}
        onPress={() => NavigationService.navigate(Routes.KINDRA_SETTINGS_WELCOME)}
        eventTrackingID="welcomeToKindraNotificationBanner"
      />
    )
  );
}

/**
 * Draws one banner for each panel with an active event, so two active panels give two banners that
 * each open their own event.
 */
function KindraEvents() {
  const isKindraOn = useIsKindraOn();
  const panels = useAppSelector(isKindraEventActivePanelNamesSelector);
  const mainPanelId = useAppSelector(mostUpstreamPanelIdSelector);
  const backupLimit = useAppSelector(specificPanelBackupServiceLimitSelector(mainPanelId));
  const { EMS_FOR_BACKUP_ENABLED } = useLaunchDarklyFlags([LDFlags.EMS_FOR_BACKUP_ENABLED]);
  if (!isKindraOn) return null;
  // The wording is chosen once, from the main panel's backup limit. If that limit is active and
  // the flag is on, the banners of all panels speak of overload protection.
  const event =
    EMS_FOR_BACKUP_ENABLED && backupLimit?.isActive
      ? 'backupOverloadProtectionEvent'
      : 'kindraEvent';
  return panels.map(({ panelId }) => (
    <LinkBanner
      key={panelId}
      tone="WARNING"
      title={translate(`${event}.title`)}
      description={translate(`${event}.description`)}
      onPress={() => navigateToKindraEventInfo(panelId)}
      eventTrackingID="kindraEventNotificationBanner"
    />
  ));
}

/**
 * The strict comparison leaves out circuits for which it isn't known whether they can be shed.
 */
const couldManageLoads = ({ isSheddable, hasWexoDrive }: SpaceData) =>
  isSheddable === true && !hasWexoDrive;

/** Whether to show on this phone that the early version of load management has ended. */
function useIsSunsetDue(): boolean {
  // Starts as false, so that the banner doesn't flash up before the storage has answered.
  const [isDue, setIsDue] = useState(false);
  const circuits = useAppSelector(mostUpstreamPanelSpacesSelector);
  // A stored answer outweighs the circuits: after 'false' they can't bring the banner back, and
  // after 'true' it stays due even if no circuit qualifies any more. Without a stored answer and
  // without a fitting circuit nothing is saved, so the next mount checks again.
  const check = useEffectEvent(async () => {
    const stored = await AppStorage.get(KINDRA_SUNSET);
    if (stored) return setIsDue(JSON.parse(stored) === true);
    if (!circuits.some(couldManageLoads)) return;
    // Set before saving, so a failed write doesn't hold the banner back. The next mount then
    // simply decides anew.
    setIsDue(true);
    await AppStorage.set(KINDRA_SUNSET, 'true');
  });
  useEffect(() => {
    // If the storage can't be read, there is no banner: the user may have dismissed it already.
    check().catch(emptyCallback);
  }, []);
  return isDue;
}

function KindraSunset() {
  // This runs whatever the flag says, so 'true' may be stored while the banner is switched off. It
  // then appears as soon as the flag is on.
  const isDue = useIsSunsetDue();
  const { ENABLE_KINDRA_0_1_DEPRECATION_BANNER: isEnabled } = useLaunchDarklyFlags([
    LDFlags.ENABLE_KINDRA_0_1_DEPRECATION_BANNER,
  ]);
  const open = () => {
    // The write isn't awaited, so the support screen opens at once. If it fails, the only
    // consequence is that the banner can come back on a later mount.
    AppStorage.set(KINDRA_SUNSET, 'false').catch(emptyCallback);
    NavigationService.navigate(Routes.SUPPORT_FEEDBACK);
  };
  return (
    isDue &&
    isEnabled && (
      <LinkBanner
        tone="INFO"
        title={translate('kindraSunset.title')}
        description={translate('kindraSunset.description')}
        onPress={open}
        eventTrackingID="kindraSunsetNotificationBanner"
      />
    )
  );
}

/**
 * A press is recorded for the current building, so the selector can tell the homes apart.
 */
function MultiPanelAnnouncement() {
  const dispatch = useAppDispatch();
  const isDue = useAppSelector(showMultiPanelAnnouncementBannerSelector);
  const buildingId = useAppSelector(buildingIdSelector);
  const open = () => {
    // Recorded first, so the visit counts whether or not the page can be opened.
    dispatch(addMultiPanelBuildingVisitedId({ buildingId }));
    openOutside(MULTI_PANEL_SUPPORT_WEBSITE);
  };
  return (
    isDue && (
      <NotificationBanner
        {...bannerColors.INFO}
        arrow
        title={translate('multiPanelAnnouncement.title')}
        description={translate('multiPanelAnnouncement.description')}
        onPress={open}
        eventTrackingID="multiPanelAnnouncementNotificationBanner"
      />
    )
  );
}

/**
 * A banner that renders nothing leaves no gap, as the gap lies only between views that exist.
 */
const styles = StyleSheet.create({ list: { gap: 8 } });
