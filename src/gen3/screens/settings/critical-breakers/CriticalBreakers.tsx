/*
 * Shows the critical breakers grouped by panel, with a button to add one and a delete icon on each
 * card to make it sheddable again. Both the list and the limit behind the button are derived from
 * the panels' traits, so nothing is removed locally: a card goes away when its load's policy no
 * longer reads as always on.
 */
import { BreakerCard } from '@/gen3/components/BreakerCard';
import { ByPanel } from '@/gen3/components/ByPanel';
import { circuitsOrSpace } from '@/gen3/components/circuitsOrSpace';
import { PanelOffline } from '@/gen3/components/PanelOffline';
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { UnheardPanel } from '@/gen3/components/UnheardPanel';
import { useAppState } from '@/gen3/state/appState';
import { panelIdsSelector } from '@/gen3/state/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { NavigationService } from '@/shell/services/navigation';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, Text } from '@/ui-kit';
import { type CriticalBreakerItem, criticalBreakersSelector } from './criticalBreakerLists';
import { useFullPanels } from './useFullPanels';
import { type SwitchLoad, useShedPolicy } from './useShedPolicy';

/** The breakers that neither the homeowner nor the panel can turn off. */
export function CriticalBreakers() {
  const { t } = useTranslation();
  const panelIds = useAppState(panelIdsSelector);
  const breakers = useTraitData(criticalBreakersSelector(panelIds));
  const fullPanels = useFullPanels();
  // The warning opens only when every panel is full. With one of two panels full the next screen
  // still opens, and it refuses the full panel's breakers there. The length is tested first
  // because without any panels 0 would equal 0 and the warning would open.
  const addAnother = () =>
    fullPanels.length && fullPanels.length === panelIds.length
      ? openSheet('CriticalBreakerMaxWarning')
      : NavigationService.navigate('AddCriticalBreakers');

  return (
    <SettingsScreenLayout
      testID="critical-breakers"
      headerTitle={t('settings:criticalBreakers.title')}
      showFooterDivider
      footerContent={
        <Button variant="primary" label={t('settings:criticalBreakers.cta')} onPress={addAnother} />
      }
    >
      <Box gap={16} paddingBottom={24} borderBottomWidth={1} borderColor="dividerColor">
        <Text variant="primaryContentText" color="secondaryText">
          {t('settings:criticalBreakers.breakersAreNotControlled')}
        </Text>
        <Text variant="button" color="primaryText">
          {t('settings:criticalBreakers.connectivityBreakers')}
        </Text>
        <Text variant="primaryContentText" color="secondaryText">
          {t('settings:criticalBreakers.criticalAppliances')}
        </Text>
      </Box>
      <Box gap={10} paddingVertical={24}>
        <PanelOffline />
        <ByPanel items={breakers}>
          {(breaker) => <CriticalBreaker key={breaker.switchLoadInstanceId} {...breaker} />}
        </ByPanel>
        <UnheardPanel />
      </Box>
    </SettingsScreenLayout>
  );
}

/**
 * A component of its own so that each card has its own busy state: while one shows 'loading', the
 * others can still be deleted.
 */
function CriticalBreaker({
  panelTabNumber,
  circuitData,
  ...load
}: CriticalBreakerItem & SwitchLoad) {
  const makeSheddable = useShedPolicy(ShedPolicy.IS_SHEDDABLE);
  // load is what is left of the props after the two display fields, including the panel id and
  // load id that the command is addressed with.
  const [remove, isRemoving] = useBusyAction(() => makeSheddable(load));
  return (
    <BreakerCard
      testId={`critical-breaker-${panelTabNumber}`}
      variant={isRemoving ? 'loading' : 'delete'}
      circuitItemDetails={circuitsOrSpace(circuitData, panelTabNumber)}
      rightIconOnPress={remove}
    />
  );
}
