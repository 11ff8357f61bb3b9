/*
 * Draws the top of the battery priorities screen: back button, grid state, title, battery charge
 * and the notices about panels that can't be reached. The grid state and the charge come from the
 * trait data through a single merged selector. Each has its own condition for being shown, so one
 * can disappear while the other stays.
 */
import { PanelOffline } from '@/gen3/components/PanelOffline';
import { UnheardPanel } from '@/gen3/components/UnheardPanel';
import { useAppState } from '@/gen3/state/appState';
import { batteryChargeSelector } from '@/gen3/state/traits/metricSelectors';
import { siteInstanceSelector } from '@/gen3/state/traits/siteSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useAreFiguresLive, useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { goBack } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';
import { Box, HeaderElement, Icon, Text } from '@/ui-kit';
import { batteryAndSiteIdSelector } from './batteryAndSiteIdSelector';
import { isOffGrid } from './gridStatus';

export function BatteryPrioritiesHeader() {
  const { t } = useTranslation();
  // Without a connection the grid line is left out, since the stored state may have changed
  // meanwhile.
  const isLive = !useConnectionLoss();
  // Governs the battery percentage only; the grid line goes by isLive.
  const areFiguresLive = useAreFiguresLive();
  const { currentSiteId, batteryResourceId } = useAppState(batteryAndSiteIdSelector);
  // isOffGrid is also true for a site whose grid state is unknown or hasn't arrived, so the line
  // then reads as an outage in red.
  const { offGrid, percentage } = useTraitData(
    mergeSelectors({
      offGrid: extendSelector(siteInstanceSelector(currentSiteId), isOffGrid),
      percentage: batteryChargeSelector(batteryResourceId),
    }),
  );

  // The charge needs both live figures and a reading. Its icon and number form one accessible
  // element with a spoken label, and the title's row keeps a height of at least 44 whether or not
  // the charge is there.
  return (
    <Box paddingHorizontal={22} paddingTop={15} paddingBottom={24} gap={10}>
      <Box flexDirection="row" alignItems="center" justifyContent="space-between">
        <HeaderElement type="icon" icon="arrowBack" onPress={goBack} />
        {isLive && (
          <Text testID="grid-status" variant="secondaryContentText" color="secondaryText">
            {t('batteryPriorities.gridStatus')}{' '}
            <Text variant="secondaryContentHighlight" color={offGrid ? 'red.300' : 'mint.400'}>
              {t(offGrid ? 'batteryPriorities.outage' : 'batteryPriorities.normal')}
            </Text>
          </Text>
        )}
      </Box>
      <Box flexDirection="row" alignItems="center" gap={12} minHeight={44}>
        <Text variant="header4" color="primaryText" role="heading" flex={1}>
          {t('batteryPriorities.title')}
        </Text>
        {areFiguresLive && percentage && (
          <Box
            testID="battery-percentage"
            accessible
            role="img"
            aria-label={`${t('deviceList.backupSystemOverview.batteryPercentageLabel')} ${percentage}`}
            alignItems="center"
          >
            <Icon name="homeBattery" size={24} color="primaryText" />
            <Text variant="finePrint" color="primaryText" fontVariant={['tabular-nums']}>
              {percentage}
            </Text>
          </Box>
        )}
      </Box>
      <Text variant="primaryContentText" color="secondaryText">
        {t('batteryPriorities.subtitle')}
      </Text>
      <PanelOffline />
      <UnheardPanel />
    </Box>
  );
}
