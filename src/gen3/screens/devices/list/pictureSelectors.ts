/*
 * Chooses the carousel pictures of chargers, batteries and solar from their live state. The
 * chargers go by their own mode, while batteries and solar go by the site's meter. Each selector
 * reduces a reading to a coarse state before it picks a picture, so changing figures map to the
 * same object.
 */
import { getBatteryEnergyFlowState, getBatteryIcon } from '@/gen3/state/batteryFlowState';
import type { SiteResource } from '@/gen3/state/resources/resourceModel';
import {
  backupSystemInstanceSelector,
  driveInstanceSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { sitePowerMetricSelector } from '@/gen3/state/traits/metricSelectors';
import { byResourceSelector, type TraitSelector } from '@/gen3/state/traits/selectors';
import { DeviceMode } from '@/messages/io/wexo/traits/drive/drive';
import { extendSelector, type TraitData } from '@/trait-client/gen3';
import { deviceIds } from './carouselItems';
import { type CarouselImageAsset, imageAssets } from './imageAssets';

// A picture stays the same object from one reading to the next, so that the carousel isn't redrawn.

const CHARGER_PICTURES: Partial<Record<DeviceMode, CarouselImageAsset>> = {
  [DeviceMode.DISCONNECTED_IDLE]: imageAssets.drive_not_plugged_in,
  [DeviceMode.CONNECTED_IDLE]: imageAssets.drive_plugged_in,
  [DeviceMode.CHARGING]: imageAssets.drive_plugged_in,
  [DeviceMode.CHARGING_SELF_THROTTLED]: imageAssets.drive_plugged_in,
};

export const driveImageAssetsSelector = (site: SiteResource | undefined) =>
  byResourceSelector(deviceIds(site, 'drives'), (id) => (data) => {
    // A charger that hasn't reported counts as UNSPECIFIED, which has no picture and so gets the
    // dark one, as do modes such as UPGRADING.
    const mode = driveInstanceSelector(id)(data)?.state.deviceMode ?? DeviceMode.UNSPECIFIED;
    return CHARGER_PICTURES[mode] ?? imageAssets.drive_not_plugged_in_dark;
  });

/** The site meters its batteries as one, so they all show the same state. */
export function backupSystemImageAssetsSelector(site: SiteResource | undefined, siteId: string) {
  // Built once, outside the selector per battery, so that all batteries share one picture. The
  // first step yields just the icon: -3000 and -900000 give the same one, and the picture needn't
  // be rebuilt.
  const runningBattery = extendSelector(
    (data: TraitData) => {
      const power = sitePowerMetricSelector(siteId)(data)?.battery?.power?.realPowerMilliwatts;
      return getBatteryIcon(getBatteryEnergyFlowState(power));
    },
    (imageIcon): CarouselImageAsset => ({ ...imageAssets.battery, imageIcon }),
  );
  return byResourceSelector(
    deviceIds(site, 'backupSystems'),
    (id) => (data) =>
      backupSystemInstanceSelector(id)(data) ? runningBattery(data) : imageAssets.battery_upgrade,
  );
}

/**
 * A constant, because spreading inside the selector would make a new object with each reading.
 */
const PRODUCING_SOLAR: CarouselImageAsset = {
  ...imageAssets.solar,
  imageIcon: 'solar',
  imageIconBackgroundColor: 'neutral.750',
};

export const solarSystemImageAssetSelector =
  (siteId: string): TraitSelector<CarouselImageAsset> =>
  (data) => {
    const power = sitePowerMetricSelector(siteId)(data)?.solar?.power?.realPowerMilliwatts ?? 0;
    // Anything above 0 counts as producing; zero, a negative value or no reading shows the idle
    // picture.
    return power > 0 ? PRODUCING_SOLAR : imageAssets.solar_idle;
  };
