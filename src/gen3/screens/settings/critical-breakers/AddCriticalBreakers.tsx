/*
 * Lets the homeowner search the breakers on offer and make one of them critical. The list comes
 * from the panels' traits, the search text narrows it, and pressing a card sends the policy
 * command and then leaves the screen. The command in flight is read back from shared mutation
 * state and decides how the cards look, while useFullPanels decides whether a press is accepted.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import {
  BreakerCard,
  type BreakerCardVariant,
  TransformToCardHeight,
} from '@/gen3/components/BreakerCard';
import { ByPanel } from '@/gen3/components/ByPanel';
import { CardsSkeleton } from '@/gen3/components/CardsSkeleton';
import { circuitsOrSpace } from '@/gen3/components/circuitsOrSpace';
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { UnheardPanel } from '@/gen3/components/UnheardPanel';
import { useAppState } from '@/gen3/state/appState';
import { panelIdsSelector } from '@/gen3/state/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useUnheardPanelId } from '@/gen3/state/useHeardPanels';
import { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, SearchBar } from '@/ui-kit';
import { candidatesSelector, searchBreakers } from './criticalBreakerLists';
import { useFullPanels } from './useFullPanels';
import { type SwitchLoad, usePendingSwitchLoads, useShedPolicy } from './useShedPolicy';

const CARD_GAP = 10;

/**
 * While one breaker is being added, its card is 'loading', the others are 'disabled', and those
 * already critical stay 'checkedDisabled'.
 */
function getBreakerCardVariant(
  isCriticalBreaker: boolean,
  pending: Partial<SwitchLoad> | undefined,
  { panelId, switchLoadInstanceId }: SwitchLoad,
): BreakerCardVariant {
  // Comes first, so a breaker whose trait already says critical is shown as such even if its
  // command is still pending.
  if (isCriticalBreaker) return 'checkedDisabled';
  if (!pending) return 'standard';
  // Load ids can repeat from panel to panel, so the id alone could mark two cards as loading.
  const isOwn =
    pending.panelId === panelId && pending.switchLoadInstanceId === switchLoadInstanceId;
  return isOwn ? 'loading' : 'disabled';
}

export function AddCriticalBreakers() {
  const { t } = useTranslation();
  // Kept apart from the search result: the skeleton depends on this whole list, so a search
  // without matches doesn't look like loading.
  const breakers = useTraitData(candidatesSelector(useAppState(panelIdsSelector)));
  const fullPanels = useFullPanels();
  const unheardPanelId = useUnheardPanelId();
  const [searchText, setSearchText] = useState('');
  const navigation = useNavigation();
  const makeCritical = useShedPolicy(ShedPolicy.IS_ALWAYS_ON);
  // One breaker is added at a time, even if that began before the screen was left and reopened.
  const [pending] = usePendingSwitchLoads(ShedPolicy.IS_ALWAYS_ON);
  const [add] = useBusyAction(async (load: SwitchLoad) => {
    // Checked per panel before the command is sent: with four critical breakers a fifth is let
    // through, and with five the warning opens and nothing is sent.
    if (fullPanels.includes(load.panelId)) return openSheet('CriticalBreakerMaxWarning');
    // useShedPolicy swallows a failure, so the next line runs whether the panel took the change or
    // not.
    await makeCritical(load);
    // The answer may come after the user has left; going back then would close some other screen.
    if (navigation.isFocused()) navigation.goBack();
  });

  const searchField = useRef<TextInput>(null);
  const isFocused = useIsFocused();
  // Runs again whenever the screen regains focus, not just when it is first mounted.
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
            panelId={unheardPanelId}
            cardHeight={TransformToCardHeight[1]}
            cardsRowGap={CARD_GAP}
            cardsBorderRadius={10}
          />
        )}
        <ByPanel items={searchBreakers(breakers, searchText)}>
          {({ tabNumber, circuitsData, isCriticalBreaker, ...load }) => (
            <BreakerCard
              key={load.switchLoadInstanceId}
              testId={`add-critical-breaker-${tabNumber}`}
              variant={getBreakerCardVariant(isCriticalBreaker, pending, load)}
              circuitItemDetails={circuitsOrSpace(circuitsData, tabNumber)}
              onPress={() => add(load)}
            />
          )}
        </ByPanel>
        {breakers.length > 0 && <UnheardPanel />}
      </Box>
    </SettingsScreenLayout>
  );
}
