/*
 * Lists the Wi-Fi networks that the panel of the current site has heard and leads from a tapped
 * one to the password screen. `useWifiScan` supplies the candidates and the state of the scan,
 * `getFilteredWifiNetworks` turns the candidates into rows, and a tap on a row ends in `choose`.
 * The screen keeps no state of its own: which of the skeleton, the empty message and the list is
 * shown follows from the scan and the number of rows.
 */
import { CardsSkeleton } from '@/gen3/components/CardsSkeleton';
import {
  SETTINGS_SCREEN_LAYOUT_HORIZONTAL_SPACING,
  SettingsScreenLayout,
} from '@/gen3/components/SettingsScreenLayout';
import { useAppState } from '@/gen3/state/appState';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import { wifiTraitSelector } from '@/gen3/state/traits/networkSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import type { AccessPoint } from '@/messages/io/wexo/traits/network/network';
import { NavigationService } from '@/shell/services/navigation';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, LoadingIndicator, Text, TextType, WifiNetworkList } from '@/ui-kit';
import { useWifiScan } from './useWifiScan';
import { getFilteredWifiNetworks, is5GHz } from './wifiNetworks';

const navigateToEnterWifiPassword = (accessPoint: AccessPoint) =>
  NavigationService.navigate('EnterWifiPassword', { accessPoint });

/**
 * For a network above the 5 GHz threshold nothing navigates here: the sheet is handed the
 * navigation function together with the access point.
 */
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
  const { candidates, isScanning, hasScanned, startScan } = useWifiScan(wifi);
  // While `wifi` is undefined no scan starts and this list is empty, so neither the skeleton nor
  // the empty message appears.
  const networks = getFilteredWifiNetworks(candidates, choose, wifi);
  // The skeleton is only for a scan without rows; a later scan leaves the old rows in place and
  // shows just the spinner in the header. A scan that failed counts as finished too, so without
  // rows it also ends in `NothingFound`.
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
      {isScanning && !networks.length && (
        <CardsSkeleton
          testId="wifi-networks-skeleton"
          numberOfCards={4}
          cardHeight={24}
          cardsRowGap={20}
          paddingHorizontal={SETTINGS_SCREEN_LAYOUT_HORIZONTAL_SPACING}
          paddingVertical={10}
        />
      )}
      {hasScanned && !networks.length && <NothingFound onTryAgain={startScan} />}
      <WifiNetworkList testID="wifi-networks" wifiNetworks={networks} />
    </SettingsScreenLayout>
  );
}

/**
 * Pressing the button makes the scan pending again, which turns `hasScanned` false, so this
 * message gives way to the skeleton until the scan ends.
 */
function NothingFound({ onTryAgain }: { onTryAgain: () => void }) {
  const { t } = useTranslation();
  return (
    <Box alignItems="center" padding={SETTINGS_SCREEN_LAYOUT_HORIZONTAL_SPACING} gap={20}>
      <Text variant="primaryContentText" color="secondaryText" textAlign="center">
        {t('settings:selectWifiNetwork.nothingFound')}
      </Text>
      <Button
        variant="primary"
        size="small"
        paddingHorizontal={24}
        label={t('settings:selectWifiNetwork.tryAgain')}
        onPress={onTryAgain}
      />
    </Box>
  );
}
