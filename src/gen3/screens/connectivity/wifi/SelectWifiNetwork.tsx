import { CardsSkeleton } from '@/gen3/components/CardsSkeleton';
import { useAppState } from '@/gen3/state/appState';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import { wifiTraitSelector } from '@/gen3/state/traits/networkSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import type { AccessPoint } from '@/messages/io/wexo/traits/network/network';
import {
  SETTINGS_SCREEN_LAYOUT_HORIZONTAL_SPACING,
  SettingsScreenLayout,
} from '@/shell/SettingsScreenLayout';
import { NavigationService } from '@/shell/services/navigation';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { LoadingIndicator, TextType, WifiNetworkList } from '@/ui-kit';
import { useWifiScan } from './useWifiScan';
import { getFilteredWifiNetworks, is5GHz } from './wifiNetworks';

const navigateToEnterWifiPassword = (accessPoint: AccessPoint) =>
  NavigationService.navigate('EnterWifiPassword', { accessPoint });

function choose(accessPoint: AccessPoint) {
  if (is5GHz(accessPoint)) {
    openSheet('UnreliableWifiNetwork', { accessPoint, navigateToEnterWifiPassword });
  } else {
    navigateToEnterWifiPassword(accessPoint);
  }
}

export function SelectWifiNetwork() {
  const { t } = useTranslation();
  const wifi = useTraitData(wifiTraitSelector(useAppState(currentSiteIdSelector)));
  const { candidates, isScanning } = useWifiScan(wifi);
  return (
    <SettingsScreenLayout
      testID="select-wifi-network"
      headerTitle={t('settings:selectWifiNetwork.title')}
      headerSubtitle={[
        { text: t('settings:selectWifiNetwork.headerSubtitle'), textType: TextType.Text },
      ]}
      showHeaderDivider
      rightElement={
        isScanning ? (
          <LoadingIndicator size={20} thickness={2} aria-label={t('components:loading')} />
        ) : undefined
      }
      paddingHorizontal={0}
      contentContainerStyle={{ paddingVertical: 16 }}
    >
      {isScanning && !candidates.length && (
        <CardsSkeleton
          testId="wifi-networks-skeleton"
          numberOfCards={4}
          cardHeight={24}
          cardsRowGap={20}
          paddingHorizontal={SETTINGS_SCREEN_LAYOUT_HORIZONTAL_SPACING}
          paddingVertical={10}
        />
      )}
      <WifiNetworkList
        testID="wifi-networks"
        wifiNetworks={getFilteredWifiNetworks(candidates, choose, wifi)}
      />
    </SettingsScreenLayout>
  );
}
