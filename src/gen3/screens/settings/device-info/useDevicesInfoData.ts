/*
 * Builds the list of devices for the current site from app state and trait data. The resource ids
 * of panels and chargers come from the app state, and one merged trait query then fetches names,
 * serial numbers, the software version and the site's time zone for them. Missing values become
 * empty strings, so an entry exists as soon as its id is known and fills in as the data arrives.
 */
import { useAppState } from '@/gen3/state/appState';
import { getCurrentTimeBasedOnTimezone } from '@/gen3/state/formatters';
import {
  allDriveResourcesSelector,
  currentSiteIdSelector,
  currentSitePanelResourcesSelector,
} from '@/gen3/state/selectors';
import {
  devicesSerialNumberSelector,
  panelNamesSelector,
  softwareUpdateCurrentVersionSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { siteInstanceSelector } from '@/gen3/state/traits/siteSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import type { SoftwareVersion } from '@/messages/io/wexo/traits/software_update/software_update';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { mergeSelectors } from '@/trait-client/gen3';

export interface DeviceEntry {
  resourceId: string;
  title: string;
  serialNumber: string;
  softwareVersion: string;
  /**
   * Absent for chargers, and an empty string for a panel whose site has no time zone. Both are
   * falsy, so one check covers them.
   */
  timezone?: string;
  onEditPress?: () => void;
}

/**
 * The version is a oneof, and only its releaseName case has text to show. Another case, or no
 * software data yet, gives an empty string.
 */
const getSoftwareVersionString = (software?: SoftwareVersion): string =>
  software?.version.oneofKind === 'releaseName' ? software.version.releaseName.releaseName : '';

/** A zone that the phone doesn't know shows without a time. */
const getCurrentTimeForTimezone = (timezone?: string): string =>
  timezone ? [timezone, getCurrentTimeBasedOnTimezone(timezone)].filter(Boolean).join(' - ') : '';

/** The site's panels, then its chargers. */
export function useDevicesInfoData(): DeviceEntry[] {
  const { t } = useTranslation();
  const siteId = useAppState(currentSiteIdSelector);
  const panelIds = Object.keys(useAppState(currentSitePanelResourcesSelector));
  const driveIds = Object.keys(useAppState(allDriveResourcesSelector));
  const {
    panelNames,
    devicesSerialNumber,
    softwareUpdateCurrentVersion,
    currentSiteTraitInstance,
  } = useTraitData(
    mergeSelectors({
      panelNames: panelNamesSelector(panelIds),
      devicesSerialNumber: devicesSerialNumberSelector([...panelIds, ...driveIds]),
      softwareUpdateCurrentVersion: softwareUpdateCurrentVersionSelector(siteId),
      currentSiteTraitInstance: siteInstanceSelector(siteId),
    }),
  );

  // The software version is looked up by site, not by resourceId, so all entries of a site show
  // the same one.
  const device = (resourceId: string, title: string) => ({
    resourceId,
    title,
    serialNumber: devicesSerialNumber[resourceId] ?? '',
    softwareVersion: getSoftwareVersionString(softwareUpdateCurrentVersion),
  });

  // Panels add a time zone and a rename action to the common fields. For the zone "Europe/Oslo"
  // and a formatted time of "10:15" the text is "Europe/Oslo - 10:15". Chargers share one
  // translated title.
  return [
    ...panelIds.map((id) => ({
      ...device(id, panelNames[id] ?? ''),
      timezone: getCurrentTimeForTimezone(currentSiteTraitInstance?.state.timezone),
      onEditPress: () => openSheet('EditPanelName', { panelResourceId: id }),
    })),
    ...driveIds.map((id) => device(id, t('settings:connectivityList.driveName'))),
  ];
}
