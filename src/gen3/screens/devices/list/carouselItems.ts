/*
 * Builds the pages of the device carousel from the site's panels and what hangs on them. The
 * default items serve twice: `device` copies them as templates for real devices, and those of a
 * kind that the home lacks go into the list as they are. Press handlers are made along with the
 * items, so a page needs no further lookup to open its screen.
 */
import type { TargetDeviceType } from '@/gen3/navigation/routes';
import { appState } from '@/gen3/state/appState';
import type { DriveResource, SiteResource } from '@/gen3/state/resources/resourceModel';
import { navigateTo } from '@/shell/navigateTo';
import { NavigationService } from '@/shell/services/navigation';
import { gen3Texts } from '@/texts/gen3';
import { type CarouselImageAsset, imageAssets } from './imageAssets';

export type CarouselItemType = TargetDeviceType;

export interface CarouselItemData {
  itemType: CarouselItemType;
  /**
   * The resource id for a real device, the site id for the solar page, and '1' to '4' for the
   * default items.
   */
  key: string;
  asset: CarouselImageAsset;
  /** Shown while the device has no name of its own. */
  title: string;
  onPress?: () => void;
  /** A page without one advertises a kind of device that the home lacks. */
  resourceId?: string;
}

export interface DevicePictures {
  /**
   * By resource id. A device without an entry keeps the picture of its template.
   */
  drives: Record<string, CarouselImageAsset>;
  batteries: Record<string, CarouselImageAsset>;
  solar: CarouselImageAsset;
}

/**
 * Carries a resource id, unlike the placeholders, so it counts as a device and not as an
 * advertisement.
 */
const DEFAULT_PANEL_ITEM: CarouselItemData = {
  itemType: 'panel',
  key: '1',
  asset: imageAssets.panel,
  title: '',
  resourceId: '',
};

/**
 * The title is looked up once, as the module loads. Panels are excluded by type, so no title text
 * is asked for under that kind.
 */
const placeholder = (
  itemType: Exclude<CarouselItemType, 'panel'>,
  key: string,
  asset: CarouselImageAsset,
): CarouselItemData => ({
  itemType,
  key,
  asset,
  title: gen3Texts.t(`devices:carousel.title.${itemType}`),
});

const DEFAULT_DRIVE_ITEM = placeholder('drive', '2', imageAssets.drive_upgrade);
const DEFAULT_BATTERY_ITEM = placeholder('battery', '3', imageAssets.battery_upgrade);
const DEFAULT_SOLAR_ITEM = placeholder('solar', '4', imageAssets.solar_idle);

const DEFAULT_CAROUSEL_ITEMS_LIST = [
  DEFAULT_PANEL_ITEM,
  DEFAULT_DRIVE_ITEM,
  DEFAULT_BATTERY_ITEM,
  DEFAULT_SOLAR_ITEM,
];

/** The panel view shows the current panel. */
const openPanel = (panelId: string) => () => {
  // Set before navigating, because the route itself carries no panel id.
  appState.getState().panelState.setPanelResourceId(panelId);
  NavigationService.navigate('Devices', { screen: 'PanelView' });
};

/**
 * The details screen needs the panel as well as the breaker, so the caller passes the panel under
 * which it found the drive.
 */
const openFeeder = (panelResourceId: string, { circuitBreaker }: DriveResource) =>
  navigateTo('Devices', {
    screen: 'CircuitBreakerDetails',
    params: {
      panelResourceId,
      circuitBreakerId: circuitBreaker.traitInfo?.traitInstanceId?.id ?? 0,
    },
  });

const openData = (deviceType: 'battery' | 'solar') =>
  navigateTo('Tabs', { screen: 'DataTab', params: { deviceType } });

/** Each device once, even a battery that two panels share. */
export const deviceIds = (
  site: SiteResource | undefined,
  kind: 'drives' | 'backupSystems' | 'solarSystems',
) => [...new Set(Object.values(site?.panels ?? {}).flatMap((panel) => Object.keys(panel[kind])))];

/**
 * The template is spread first so that the device's own values replace it. An `undefined` asset,
 * as from a picture map without this id, brings in the default parameter.
 */
const device = (
  kind: CarouselItemData,
  id: string,
  onPress: () => void,
  asset = kind.asset,
): CarouselItemData => ({ ...kind, key: id, resourceId: id, onPress, asset });

/**
 * The home's devices, then the kinds that it lacks. Until its panels are known, it counts as having
 * one panel and nothing else.
 */
export function getCarouselItems(
  siteId: string,
  site: SiteResource | undefined,
  pictures: DevicePictures,
): CarouselItemData[] {
  // An unknown site and a site without panels both give an empty list here.
  const panels = Object.entries(site?.panels ?? {});
  if (!panels.length) return DEFAULT_CAROUSEL_ITEMS_LIST;

  const devices = [
    ...panels.map(([id]) => device(DEFAULT_PANEL_ITEM, id, openPanel(id))),
    ...panels.flatMap(([panelId, { drives }]) =>
      Object.entries(drives).map(([id, drive]) =>
        device(DEFAULT_DRIVE_ITEM, id, openFeeder(panelId, drive), pictures.drives[id]),
      ),
    ),
    ...deviceIds(site, 'backupSystems').map((id) =>
      device(DEFAULT_BATTERY_ITEM, id, openData('battery'), pictures.batteries[id]),
    ),
    ...(deviceIds(site, 'solarSystems').length
      ? [device(DEFAULT_SOLAR_ITEM, siteId, openData('solar'), pictures.solar)]
      : []),
  ];
  // A home with one panel and one drive gets those two pages, then the battery and solar defaults,
  // in the order of the default list.
  const lacking = DEFAULT_CAROUSEL_ITEMS_LIST.filter(
    (kind) => !devices.some(({ itemType }) => itemType === kind.itemType),
  );
  return [...devices, ...lacking];
}
