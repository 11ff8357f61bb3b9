/*
 * Reads how sites and devices are connected, and builds the request to join a WiFi network. Sites
 * carry the connectivity, cellular, ethernet and WiFi traits, while chargers and backup systems
 * carry an API connectivity trait of their own. That last trait is read in two ways that differ
 * when it is absent: the status selectors then say not connected, but isOutOfReachSelector says
 * false.
 */
import type { ConnectivityTrait } from '@/messages/io/wexo/traits/connectivity/connectivity';
import type {
  AccessPoint,
  WiFiTrait_WiFiCommandRequests,
} from '@/messages/io/wexo/traits/network/network';
import { extendSelector } from '@/trait-client/gen3/selectors';
import { TraitMetadataKey } from '@/trait-client/shared/keys';
import { deviceDescriptionInstanceSelector } from './deviceSelectors';
import { byResourceSelector, oneInstanceOf, type TraitSelector } from './selectors';

/**
 * CONNECTED is 0 and therefore falsy, so compare a status with the enum member instead of testing
 * it for truth.
 */
export enum ApiConnectionStatus {
  CONNECTED = 0,
  NOT_CONNECTED = 1,
}

// Of a site
export const connectivityInstanceSelector = oneInstanceOf(TraitMetadataKey.CONNECTIVITY);
export const cellularTraitSelector = oneInstanceOf(TraitMetadataKey.CELLULAR);
export const ethernetTraitSelector = oneInstanceOf(TraitMetadataKey.ETHERNET);
export const wifiTraitSelector = oneInstanceOf(TraitMetadataKey.WIFI);

// Of a charger or a backup system
export const apiConnectivityInstanceSelector = oneInstanceOf(TraitMetadataKey.API_CONNECTIVITY);

/**
 * Every state but 'running' counts as not connected, 'connecting' included, and so does a trait
 * that hasn't arrived.
 */
const apiConnectionStatusSelector = (resourceId: string) =>
  extendSelector(apiConnectivityInstanceSelector(resourceId), (connection) =>
    connection?.state.connectivityState.oneofKind === 'running'
      ? ApiConnectionStatus.CONNECTED
      : ApiConnectionStatus.NOT_CONNECTED,
  );

/** Whether the panel reports that it can't reach the device, whose last figures are then out of date. */
export const isOutOfReachSelector =
  (resourceId: string | undefined): TraitSelector<boolean> =>
  (data) => {
    const connection = apiConnectivityInstanceSelector(resourceId)(data);
    // The check for undefined keeps a device without this trait from being called unreachable,
    // which would hide its battery figures.
    return connection !== undefined && connection.state.connectivityState.oneofKind !== 'running';
  };

/**
 * One shared object, so that an empty list of devices gives the identical result on each run and
 * causes no redraw.
 */
const NO_DEVICES = Object.freeze({});

const apiConnectionStatusesSelector = (
  resourceIds: readonly string[],
): TraitSelector<Record<string, ApiConnectionStatus>> =>
  resourceIds.length
    ? byResourceSelector(resourceIds, apiConnectionStatusSelector)
    : () => NO_DEVICES;

export const backupSystemsApiConnectivityStateSelector = apiConnectionStatusesSelector;
export const drivesApiConnectivityStateSelector = apiConnectionStatusesSelector;

/** A device reaches the internet through its site. */
export const resourceConnectivitySelector =
  (resourceId: string | undefined): TraitSelector<ConnectivityTrait | undefined> =>
  (data) => {
    // Two lookups: the device's description names the site, and the site holds the connectivity.
    // Until the description arrives the site id is undefined, and so is the result.
    const siteId = deviceDescriptionInstanceSelector(resourceId)(data)?.state.siteId;
    return connectivityInstanceSelector(siteId)(data)?.state;
  };

/**
 * Takes only the name and security from the access point; the network is identified by its ssid.
 */
export const connectToWifiRequest = (
  { ssid, security }: Pick<AccessPoint, 'ssid' | 'security'>,
  password: string,
): WiFiTrait_WiFiCommandRequests => ({
  request: {
    oneofKind: 'connectSsidRequest',
    connectSsidRequest: { configuration: { id: { oneofKind: 'ssid', ssid }, security, password } },
  },
});
