/*
 * Describes a charger by one title and, where it fits, the power it draws, or by its raw mode when
 * no title exists. The selector reads the charger's state, its load and the meter of its feeding
 * breaker from the same data, waits for all three, and then picks the title. Throttling is looked
 * up first and overrides the mode.
 */
import { formatMilliWattsToKW } from '@/gen3/state/formatters';
import { applianceLoadSelector, driveInstanceSelector } from '@/gen3/state/traits/deviceSelectors';
import { isApplianceLoadThrottledByKindra } from '@/gen3/state/traits/kindraControl';
import {
  circuitBreakerPowerMetricSelector,
  getPowerMilliwatts,
} from '@/gen3/state/traits/metricSelectors';
import type { TraitSelector } from '@/gen3/state/traits/selectors';
import type { ExternalTraitInfo } from '@/messages/io/wexo/traits/common/common';
import { DeviceMode } from '@/messages/io/wexo/traits/drive/drive';

export enum DriveDescriptionTitle {
  NotPluggedIn = 'notPluggedIn',
  PluggedIn = 'pluggedIn',
  Charging = 'charging',
  Throttled = 'throttled',
  Locked = 'locked',
  NotConnected = 'notConnected',
  Updating = 'updating',
  NotSetUp = 'notSetUp',
  Faulty = 'faulty',
}

/**
 * Partial on purpose: a mode without an entry gives no title, and the selector then returns it as
 * invalidMode. A self-throttled charge shares the plain charging title, since Throttled is kept
 * for the load check below.
 */
const DEVICE_MODE_TO_TITLE: Partial<Record<DeviceMode, DriveDescriptionTitle>> = {
  [DeviceMode.DISCONNECTED_IDLE]: DriveDescriptionTitle.NotPluggedIn,
  [DeviceMode.CONNECTED_IDLE]: DriveDescriptionTitle.PluggedIn,
  [DeviceMode.CHARGING]: DriveDescriptionTitle.Charging,
  [DeviceMode.CHARGING_SELF_THROTTLED]: DriveDescriptionTitle.Charging,
  [DeviceMode.LOCKED]: DriveDescriptionTitle.Locked,
  [DeviceMode.COMMS_DISCONNECTED]: DriveDescriptionTitle.NotConnected,
  [DeviceMode.UPGRADING]: DriveDescriptionTitle.Updating,
  [DeviceMode.BOOTLOADER]: DriveDescriptionTitle.Updating,
  [DeviceMode.AWAITING_COMMISSIONING]: DriveDescriptionTitle.NotSetUp,
  [DeviceMode.CONNECTED_ERROR_SELF_CLEAR]: DriveDescriptionTitle.Faulty,
  [DeviceMode.CONNECTED_ERROR_USER_RECONNECT]: DriveDescriptionTitle.Faulty,
  [DeviceMode.CONNECTED_ERROR_PERSIST]: DriveDescriptionTitle.Faulty,
  [DeviceMode.CONNECTED_ERROR_UNKNOWN]: DriveDescriptionTitle.Faulty,
};

/**
 * Holds either a title, with or without power, or invalidMode.
 */
interface DriveDescriptionData {
  title?: DriveDescriptionTitle;
  livePowerKw?: string;
  /** In place of a title: a mode that this version of the app doesn't know, or an unspecified one. */
  invalidMode?: DeviceMode;
}

/** The power is that of the breaker which feeds the charger. */
export const driveDescriptionDataSelector =
  (
    driveId: string,
    feeder: ExternalTraitInfo | undefined,
  ): TraitSelector<DriveDescriptionData | undefined> =>
  (data) => {
    const drive = driveInstanceSelector(driveId)(data)?.state;
    const load = applianceLoadSelector(driveId)(data)?.state;
    const power = getPowerMilliwatts(
      circuitBreakerPowerMetricSelector(
        feeder?.resourceId?.id,
        feeder?.traitInfo?.traitInstanceId?.id,
      )(data),
    );
    // A power of 0 is a valid reading and passes; an undefined one keeps the whole description
    // back, even for titles that show no power.
    if (!drive || !load || power === undefined) return undefined;

    // A throttled load wins over every mode, so a charger in CONNECTED_IDLE reads as throttled and
    // not as plugged in.
    const title = isApplianceLoadThrottledByKindra(load)
      ? DriveDescriptionTitle.Throttled
      : DEVICE_MODE_TO_TITLE[drive.deviceMode];
    if (!title) return { invalidMode: drive.deviceMode };
    // Without a car there is no power to tell, so the figure is left out; all other titles carry
    // it, even when it is 0.
    if (title === DriveDescriptionTitle.NotPluggedIn) return { title };
    return { title, livePowerKw: formatMilliWattsToKW(power) };
  };
