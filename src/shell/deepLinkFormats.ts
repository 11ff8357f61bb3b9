import { SentryService } from '@/core/crashReports';
import { checkAndParseJsonObject } from '@/core/utilities';
import {
  currentEnv,
  deeplinkHandleBase,
  isDebugEnv,
  isProductionOrPrereleaseEnv,
} from '@/platform/environment';

const APP_SCHEME = isProductionOrPrereleaseEnv ? 'vazadu' : 'vazadu-test';

/** The beginnings of the links that the app follows as its own. */
export const NonBranchBaseLinks = {
  DEEP_BASE_URL: `${APP_SCHEME}://deep`,
  SMART_CAR: `sc${currentEnv.SMARTCAR_CLIENT_ID ?? ''}://exchange`,
  FIRST_LOGIN_BASE_URL: 'https:///first_login',
  RESET_PASSWORD_BASE_URL: 'https:///reset_password',
} as const;

export const isNonBranchLinkAllowed = (link?: string): boolean =>
  Object.values(NonBranchBaseLinks).some((base) => link?.startsWith(base));

/** Whether the deep-link service made this link. */
export const isBranchLink = (link?: string): boolean =>
  Boolean(deeplinkHandleBase && link?.startsWith(deeplinkHandleBase));

/** The redirect that ends the linking of an Alexa account comes as a link of the deep-link service. */
export const isAlexaLinkAllowed = (link: string): boolean =>
  isProductionOrPrereleaseEnv &&
  isBranchLink(link) &&
  link.startsWith(`${deeplinkHandleBase}/alexa`);

export const getAlexaNonBranchLink = (link: string): string => `${link}&$deeplink_path=alexa`;

/** Turns a link of the deep-link service into one of the app's own, with the same destination. */
export function branchToNonBranchParser(link: string): string {
  const [path = '', query = ''] =
    link.match(/\w+(\?[\w#.&%,"[\]{}:+=\s-]+)?$/m)?.[0].split('?') ?? [];
  return `${NonBranchBaseLinks.DEEP_BASE_URL}?${query}&$deeplink_path=${path}`;
}

export type LinkParams = Record<string, string | undefined>;

/** The parameters of a decoded link, with the path that says where the link leads. */
export function getURLParams(link: string): LinkParams {
  const params: LinkParams = Object.fromEntries(
    [...link.matchAll(/[?&]([^=#]+)=([^&#]+)/g)].map(([, name, value]) => [name, value]),
  );
  if (!params.$deeplink_path && !params.path) {
    const host = link.match(/\/\/(.*?)[/?]/)?.[1];
    params.$deeplink_path = host === 'deep' ? link.match(/[^/?]+(?=\?|$)/m)?.[0] : host;
  }
  return params;
}

/** Undefined for a text with a broken escape. */
export function decode(text: string): string | undefined {
  try {
    return decodeURIComponent(text);
  } catch {
    return undefined;
  }
}

/** These values may hold a bare "%", or an encoded "&" or "=", so each is decoded separately. */
const TYPED_VALUES = /([?&](user|email|code)=)([^&#]+)/g;

/**
 * The parameters of a link as it was received. With a broken escape outside the typed values it has
 * none, and so leads nowhere.
 */
export function readLink(link: string): LinkParams {
  const rest = decode(link.replace(TYPED_VALUES, '$1-'));
  if (rest === undefined) return {};
  const typed = [...link.matchAll(TYPED_VALUES)].map(([, , name, value = '']) => [
    name,
    decode(value) ?? value,
  ]);
  return { ...getURLParams(rest), ...Object.fromEntries(typed) };
}

/** The path that says which screen or task a link is for. */
export const getDeepLinkPath = ({ $deeplink_path, path }: LinkParams): string =>
  ($deeplink_path || path || '').replace('/', '');

export function parseFiltersData(filters?: string): Record<string, unknown> {
  if (!filters) return {};
  try {
    return checkAndParseJsonObject(filters);
  } catch (error) {
    if (isDebugEnv) console.warn(error);
    SentryService.captureExceptionWithScope(error, { filters });
    return {};
  }
}

export interface DestinationParams {
  destinationKey?: string;
  /** The link came while the app was running. */
  fromBackground: boolean;
  /** A home's id, or CURRENT for the one that the app shows. */
  buildingId?: string;
  navigationParams: Record<string, unknown>;
}

/** What a destination link of the legacy screens asks for. */
export const getDestinationParams = ({
  buildingId,
  destinationKey,
  filters,
  fromBackground,
}: LinkParams): DestinationParams => ({
  destinationKey,
  fromBackground: fromBackground === 'true',
  ...(buildingId && { buildingId }),
  navigationParams: parseFiltersData(filters),
});

export enum ScreenKeys {
  ALEXA = 'ALEXA',
  BACKUP_COMMUNICATION_LOST = 'BACKUP_COMMUNICATION_LOST',
  BACKUP_PRIORITIES = 'BACKUP_PRIORITIES',
  CIRCUIT_CONSUMPTION = 'CIRCUIT_CONSUMPTION',
  CIRCUIT_DASHBOARD = 'CIRCUIT_DASHBOARD',
  CIRCUIT_ITEM = 'CIRCUIT_ITEM',
  NOTIFICATIONS = 'NOTIFICATIONS',
  PANEL_CONNECTIONS = 'PANEL_CONNECTIONS',
  POWERWALL = 'POWERWALL',
  KINDRA_EVENT_INFO = 'KINDRA_EVENT_INFO',
  QUALIFIED_APPLIANCES_LIST = 'QUALIFIED_APPLIANCES_LIST',
  WEXO_CHAT = 'WEXO_CHAT',
  WEXO_DRIVE = 'WEXO_DRIVE',
  STATS = 'STATS',
  SUPPORT = 'SUPPORT',
}

export enum Gen3ScreenKey {
  DESTINATION_KEY_KINDRA_EVENT_INFO = 'DESTINATION_KEY_KINDRA_EVENT_INFO',
  UNSPECIFIED = 'UNSPECIFIED',
}

export enum ComponentKeys {
  GRAPH = 'GRAPH',
}

const member = <Key extends string>(keys: Record<string, Key>, text?: string): Key | undefined =>
  Object.values(keys).find((key) => key === text);

export function getScreenAndComponentKey(
  destinationKey: string,
): [ScreenKeys | undefined, ComponentKeys | undefined] {
  const [screen, component] = destinationKey.split('.');
  return [member(ScreenKeys, screen), member(ComponentKeys, component)];
}

/** Builds the whole link for a feed entry or a fault banner, which name only the link's path. */
export const getDestinationDeeplinkFromLinkPath = (linkPath: string): string =>
  `${NonBranchBaseLinks.DEEP_BASE_URL}/${decode(linkPath) ?? linkPath}&$deeplink_path=destination&fromBackground=true`;

/** A link that names the destination in crash reports. */
export const buildDestinationDeeplink = (destinationKey: string): string =>
  `${NonBranchBaseLinks.DEEP_BASE_URL}?destinationKey=${destinationKey}&$deeplink_path=destination`;
