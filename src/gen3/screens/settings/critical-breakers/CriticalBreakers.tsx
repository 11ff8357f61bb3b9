import { BreakerCard } from '@/gen3/components/BreakerCard';
import { circuitsOrSpace } from '@/gen3/components/circuitsOrSpace';
import { PanelOffline } from '@/gen3/components/PanelOffline';
import { useAppState } from '@/gen3/state/appState';
import { panelIdSelector } from '@/gen3/state/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { SettingsScreenLayout } from '@/shell/SettingsScreenLayout';
import { NavigationService } from '@/shell/services/navigation';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, Text } from '@/ui-kit';
import {
  type CriticalBreakerItem,
  criticalBreakersTraitInstancesSelector,
  getCriticalBreakersFromTraits,
} from './criticalBreakerLists';
import { usePendingSwitchLoads, useShedPolicy } from './useShedPolicy';

const CRITICAL_BREAKER_MAX_LIMIT = 5;

/** The breakers of the current panel that nobody may turn off. */
export function CriticalBreakers() {
  const { t } = useTranslation();
  const panelId = useAppState(panelIdSelector);
  const traits = useTraitData(criticalBreakersTraitInstancesSelector(panelId));
  const breakers = getCriticalBreakersFromTraits(traits);

  // One that the panel is still adding counts too.
  const chosen = new Set([
    ...breakers.map(({ switchLoadInstanceId }) => switchLoadInstanceId),
    ...usePendingSwitchLoads(ShedPolicy.IS_ALWAYS_ON),
  ]);
  const addAnother = () =>
    chosen.size >= CRITICAL_BREAKER_MAX_LIMIT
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
        {!breakers.length && <PanelOffline />}
        {breakers.map((breaker) => (
          <CriticalBreaker key={breaker.switchLoadInstanceId} {...breaker} />
        ))}
      </Box>
    </SettingsScreenLayout>
  );
}

function CriticalBreaker({
  panelTabNumber,
  circuitData,
  switchLoadInstanceId,
}: CriticalBreakerItem) {
  const makeSheddable = useShedPolicy(ShedPolicy.IS_SHEDDABLE);
  const [remove, isRemoving] = useBusyAction(() => makeSheddable(switchLoadInstanceId));
  return (
    <BreakerCard
      testId={`critical-breaker-${panelTabNumber}`}
      variant={isRemoving ? 'loading' : 'delete'}
      circuitItemDetails={circuitsOrSpace(circuitData, panelTabNumber)}
      rightIconOnPress={remove}
    />
  );
}
