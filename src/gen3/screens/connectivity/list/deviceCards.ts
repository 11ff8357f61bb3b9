/*
 * Builds the card props for the drives and the backup systems from the statuses stored for them.
 * Each hook takes the resource ids from the app state, looks up the statuses by those ids and
 * makes one entry per id, in the same order. A device without a status keeps its card and is
 * tagged as unknown.
 */
import { useAppState } from '@/gen3/state/appState';
import { translateBatteryTitle } from '@/gen3/state/deviceTitles';
import { allBatteryResourcesSelector, allDriveResourcesSelector } from '@/gen3/state/selectors';
import { backupSystemNameSelector } from '@/gen3/state/traits/deviceSelectors';
import {
  ApiConnectionStatus,
  backupSystemsApiConnectivityStateSelector,
  drivesApiConnectivityStateSelector,
} from '@/gen3/state/traits/networkSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { useTranslation } from '@/texts/gen3';
import type { ConnectivityCardProps } from './ConnectivityCard';
import { TAGS } from './tags';

interface DeviceEntry {
  /**
   * Serves as the section's React key, and for a lost backup system also as the parameter of the
   * screen that its hint opens.
   */
  resourceId: string;
  connectivityCardProps: ConnectivityCardProps;
}

interface BackupEntry extends DeviceEntry {
  deviceTitle: string;
  isLost: boolean;
}

const { CONNECTED, NOT_CONNECTED } = ApiConnectionStatus;

/** Whether the panel reaches each device. Empty while the home is out of reach, as that may have changed. */
function useStatuses(selectStatuses: ReturnType<typeof drivesApiConnectivityStateSelector>) {
  // Read before the loss is checked, so that both hooks run on every render, as React requires.
  const statuses = useTraitData(selectStatuses);
  // With an empty object each lookup gives `undefined`, which `tagOf` turns into the unknown tag.
  // Any kind of loss counts here, not just those that hide the list.
  return useConnectionLoss() ? {} : statuses;
}

/**
 * A missing status must be tested first, or it would fall through to the not connected tag, as any
 * status other than `CONNECTED` does.
 */
function tagOf(status: ApiConnectionStatus | undefined) {
  if (status === undefined) return TAGS.unknown;
  return status === CONNECTED ? TAGS.connected : TAGS.notConnected;
}

export function useDriveCardsProps(): DeviceEntry[] {
  const { t } = useTranslation();
  const ids = useAppState((state) => Object.keys(allDriveResourcesSelector(state)));
  const statuses = useStatuses(drivesApiConnectivityStateSelector(ids));
  return ids.map((resourceId) => ({
    resourceId,
    connectivityCardProps: {
      connectionName: t('settings:connectivityList.connectionType.ethernet'),
      tag: tagOf(statuses[resourceId]),
      connectionStatusIcon: 'twistedConnection',
    },
  }));
}

export function useBackupCardsProps(): BackupEntry[] {
  const { t } = useTranslation();
  const ids = useAppState((state) => Object.keys(allBatteryResourcesSelector(state)));
  const statuses = useStatuses(backupSystemsApiConnectivityStateSelector(ids));
  const titleKeys = useTraitData(backupSystemNameSelector(ids));
  return ids.map((resourceId) => {
    // Only a reported `NOT_CONNECTED` counts as lost; a missing status doesn't. During a
    // connection loss `statuses` is empty, so the card keeps the ethernet name and the wired icon
    // with an unknown tag, and the list shows no hint.
    const isLost = statuses[resourceId] === NOT_CONNECTED;
    return {
      resourceId,
      isLost,
      deviceTitle: translateBatteryTitle(
        titleKeys[resourceId],
        t('settings:connectivityList.fallbackBackupName'),
      ),
      connectivityCardProps: {
        connectionName: t(
          `settings:connectivityList.connectionType.${isLost ? 'batteryConnection' : 'ethernet'}`,
        ),
        tag: tagOf(statuses[resourceId]),
        connectionStatusIcon: isLost ? 'cellConnectionOneBarDark' : 'wiredConnection',
      },
    };
  });
}
