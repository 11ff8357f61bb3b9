/*
 * Holds the colours of banners and decides what a press on a fault opens. A link path becomes a
 * deep link for openAppLink, while a key is looked up in bannerRoutes and its route goes to
 * NavigationService. A press without a path or key, or with a key that isn't in the table, does
 * nothing.
 */
import { openAppLink } from '@/platform/appLinks';
import { getDestinationDeeplinkFromLinkPath } from '@/shell/deepLinkFormats';
import type { PlainRoute } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate } from '@/texts/legacy';
import { PaletteTavelin } from './theme';

/**
 * The values equal the names, so the plain string "ERROR" finds its entry in bannerColors.
 */
export const FaultSeverity = { ERROR: 'ERROR', WARNING: 'WARNING', INFO: 'INFO' } as const;

/**
 * Text and arrow share one colour, so two values describe a banner: an error is white on red.
 */
const colorsOf = (backgroundColor: string, text: string) => ({
  backgroundColor,
  textColor: text,
  arrowColor: text,
});

const white = colorsOf(PaletteTavelin.white100, PaletteTavelin.black1000);

export const bannerColors = {
  [FaultSeverity.ERROR]: colorsOf(PaletteTavelin.red100, PaletteTavelin.white100),
  [FaultSeverity.WARNING]: colorsOf(PaletteTavelin.orange300, PaletteTavelin.white100),
  [FaultSeverity.INFO]: white,
  OnboardingRemainingSteps: white,
  siteInvitation: white,
  welcomeToKindra: white,
};

/**
 * The Record type of bannerRoutes demands a route for each of these, so a new key without one
 * doesn't compile.
 */
export enum FaultKeys {
  CALL_SUPPORT = 'CALL_SUPPORT',
  PANEL_DISCONNECTED = 'PANEL_DISCONNECTED',
  PANEL_OFFLINE = 'PANEL_OFFLINE',
  STORAGE_SYSTEM_AUTH = 'STORAGE_SYSTEM_AUTH',
  STORAGE_SYSTEM_DISCONNECTED = 'STORAGE_SYSTEM_DISCONNECTED',
}

/** The screen on which the homeowner can deal with a fault. */
export const bannerRoutes: Readonly<Record<FaultKeys, PlainRoute>> = {
  [FaultKeys.CALL_SUPPORT]: Routes.SUPPORT_FEEDBACK,
  [FaultKeys.PANEL_DISCONNECTED]: Routes.PANEL_CONNECTION_SETTINGS,
  [FaultKeys.PANEL_OFFLINE]: Routes.PANEL_CONNECTIONS,
  [FaultKeys.STORAGE_SYSTEM_AUTH]: Routes.SUPPORT_FEEDBACK,
  [FaultKeys.STORAGE_SYSTEM_DISCONNECTED]: Routes.SUPPORT_FEEDBACK,
};

/** The service may send a key that this app doesn't know. */
export const routeOfFault = (key?: string | null): PlainRoute | undefined =>
  key && Object.hasOwn(bannerRoutes, key) ? bannerRoutes[key as FaultKeys] : undefined;

/** Returns the handler of a press on a fault. `pathOrKey` is a link path if `usesLinkPaths`, else a key. */
export const onPressNotificationBannerFaultMessage =
  (usesLinkPaths: boolean, pathOrKey?: string | null) => (): void => {
    if (!pathOrKey) return;
    if (usesLinkPaths) {
      openAppLink(getDestinationDeeplinkFromLinkPath(pathOrKey));
      return;
    }
    // Only the table's own keys count, so a key such as "toString" gives no route either.
    const route = routeOfFault(pathOrKey);
    if (route) NavigationService.navigate(route);
  };

export const notificationBannerTranslate = buildTranslate('notificationBanner');
