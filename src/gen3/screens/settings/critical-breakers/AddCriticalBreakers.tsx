import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import {
  BreakerCard,
  type BreakerCardVariant,
  TransformToCardHeight,
} from '@/gen3/components/BreakerCard';
import { CardsSkeleton } from '@/gen3/components/CardsSkeleton';
import { circuitsOrSpace } from '@/gen3/components/circuitsOrSpace';
import { useAppState } from '@/gen3/state/appState';
import { panelIdSelector } from '@/gen3/state/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { SettingsScreenLayout } from '@/shell/SettingsScreenLayout';
import { useTranslation } from '@/texts/gen3';
import { Box, SearchBar } from '@/ui-kit';
import {
  criticalBreakersTraitInstancesSelector,
  getBreakersDataFromTraits,
  searchBreakers,
} from './criticalBreakerLists';
import { usePendingSwitchLoads, useShedPolicy } from './useShedPolicy';

const CARD_GAP = 10;

function getBreakerCardVariant(
  isCriticalBreaker: boolean,
  pendingId: number | undefined,
  switchLoadInstanceId: number,
): BreakerCardVariant {
  if (isCriticalBreaker) return 'checkedDisabled';
  if (pendingId === undefined) return 'standard';
  return pendingId === switchLoadInstanceId ? 'loading' : 'disabled';
}

export function AddCriticalBreakers() {
  const { t } = useTranslation();
  const panelId = useAppState(panelIdSelector);
  const traits = useTraitData(criticalBreakersTraitInstancesSelector(panelId));
  const breakers = getBreakersDataFromTraits(traits);
  const [searchText, setSearchText] = useState('');
  const navigation = useNavigation();
  const makeCritical = useShedPolicy(ShedPolicy.IS_ALWAYS_ON);
  // One at a time, even if it was begun before the screen was left and opened again.
  const [pendingId] = usePendingSwitchLoads(ShedPolicy.IS_ALWAYS_ON);
  const [add] = useBusyAction(async (switchLoadInstanceId: number) => {
    await makeCritical(switchLoadInstanceId);
    if (navigation.isFocused()) navigation.goBack();
  });

  const searchField = useRef<TextInput>(null);
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) searchField.current?.focus();
  }, [isFocused]);

  return (
    <SettingsScreenLayout
      testID="add-critical-breakers"
      headerTitle={t('settings:addCriticalBreakers.title')}
    >
      <Box paddingBottom={24} borderBottomWidth={1} borderColor="dividerColor">
        <SearchBar
          ref={searchField}
          testID="add-critical-breakers-search"
          placeholder={t('settings:addCriticalBreakers.searchPlaceholder')}
          showSearchIcon
          setSearch={setSearchText}
        />
      </Box>
      <Box gap={CARD_GAP} paddingVertical={24}>
        {breakers.length === 0 && (
          <CardsSkeleton
            cardHeight={TransformToCardHeight[1]}
            cardsRowGap={CARD_GAP}
            cardsBorderRadius={10}
          />
        )}
        {searchBreakers(breakers, searchText).map(
          ({ tabNumber, circuitsData, isCriticalBreaker, switchLoadInstanceId }) => (
            <BreakerCard
              key={switchLoadInstanceId}
              testId={`add-critical-breaker-${tabNumber}`}
              variant={getBreakerCardVariant(isCriticalBreaker, pendingId, switchLoadInstanceId)}
              circuitItemDetails={circuitsOrSpace(circuitsData, tabNumber)}
              onPress={() => add(switchLoadInstanceId)}
            />
          ),
        )}
      </Box>
    </SettingsScreenLayout>
  );
}
