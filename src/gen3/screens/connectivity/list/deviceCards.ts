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
import { useTranslation } from '@/texts/gen3';
import type { ConnectivityCardProps } from './ConnectivityCard';
import { TAGS } from './tags';

interface DeviceEntry {
  resourceId: string;
  connectivityCardProps: ConnectivityCardProps;
}

interface BackupEntry extends DeviceEntry {
  deviceTitle: string;
  isConnected: boolean;
}

export function useDriveCardsProps(): DeviceEntry[] {
  const { t } = useTranslation();
  const ids = useAppState((state) => Object.keys(allDriveResourcesSelector(state)));
  const statuses = useTraitData(drivesApiConnectivityStateSelector(ids));
  return ids.map((resourceId) => ({
    resourceId,
    connectivityCardProps: {
      connectionName: t('settings:connectivityList.connectionType.ethernet'),
      tag:
        statuses[resourceId] === ApiConnectionStatus.CONNECTED ? TAGS.connected : TAGS.notConnected,
      connectionStatusIcon: 'twistedConnection',
    },
  }));
}

export function useBackupCardsProps(): BackupEntry[] {
  const { t } = useTranslation();
  const ids = useAppState((state) => Object.keys(allBatteryResourcesSelector(state)));
  const statuses = useTraitData(backupSystemsApiConnectivityStateSelector(ids));
  const titleKeys = useTraitData(backupSystemNameSelector(ids));
  return ids.map((resourceId) => {
    const isConnected = statuses[resourceId] === ApiConnectionStatus.CONNECTED;
    return {
      resourceId,
      isConnected,
      deviceTitle: translateBatteryTitle(
        titleKeys[resourceId],
        t('settings:connectivityList.fallbackBackupName'),
      ),
      connectivityCardProps: isConnected
        ? {
            connectionName: t('settings:connectivityList.connectionType.ethernet'),
            tag: TAGS.connected,
            connectionStatusIcon: 'wiredConnection',
          }
        : {
            connectionName: t('settings:connectivityList.connectionType.batteryConnection'),
            tag: TAGS.notConnected,
            connectionStatusIcon: 'cellConnectionOneBarDark',
          },
    };
  });
}
