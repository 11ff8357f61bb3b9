import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import type Animated from 'react-native-reanimated';
import { useAnimatedRef } from 'react-native-reanimated';
import { SelectedMiniSplitInfoContext } from '@/legacy/components/mini-split/selectedMiniSplit';
import { useBackHandler, useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { allPanelSpacesSelector, isMultiPanelBuildingSelector } from '@/store/selectors';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { page } from '../page';
import { getItemScrollPosition } from './constants';
import { Introduction } from './Introduction';
import { KindraSettingsSaveButton } from './KindraSettingsSaveButton';
import { LookingForSomethingSection } from './LookingForSomethingSection';
import { PriorityList } from './list/PriorityList';
import type { PlmSpace } from './operations';
import { PanelSelector } from './PanelSelector';
import { hasUnconfiguredMiniSplit, updateSpacesPlmDataBrand } from './priorities';
import { useConnectingMiniSplit } from './useConnectingMiniSplit';
import { useLeaveGuard } from './useLeaveGuard';
import { usePriorities } from './usePriorities';
import { useScrollToSpecificBreaker } from './useScrollToSpecificBreaker';

/** The order in which a panel pauses its circuits when the home draws too much. */
export function KindraSettings() {
  const navigation = useNavigation();
  const params = useRouteParams(Routes.KINDRA_SETTINGS);
  const isMultiPanelBuilding = useAppSelector(isMultiPanelBuildingSelector);
  const priorities = usePriorities(params.panelIdToSelect);
  const { panelId, spacesPlmData, order, hasChanges, isSaving, save } = priorities;
  const scrollViewRef = useAnimatedRef<Animated.ScrollView>();

  function scrollToSpace(spaceId: string) {
    if (!order.includes(spaceId)) return;
    const y = getItemScrollPosition(order.indexOf(spaceId), isMultiPanelBuilding);
    scrollViewRef.current?.scrollTo({ y, animated: true });
  }

  const { isConnecting, selection } = useConnectingMiniSplit(priorities, scrollToSpace);
  const isLoading = priorities.isLoading || isConnecting;

  useScrollToSpecificBreaker(useUnconfiguredMiniSplit(spacesPlmData), isLoading, params, {
    scrollToSpace,
    onScrollCallback: () =>
      navigation.setParams({ fromMiniSplitDetection: false, spaceIdToScroll: undefined } as never),
  });
  useLeaveGuard(hasChanges, save);
  useBackHandler(true);

  return (
    <View style={page.screen} testID="kindra-settings-container">
      {isLoading ? (
        <LoadingIndicator
          size={48}
          color={['yellow.200']}
          testID="kindra-settings-loading-indicator"
        />
      ) : (
        <SelectedMiniSplitInfoContext value={selection}>
          <PriorityList
            spaces={spacesPlmData}
            order={order}
            onOrder={priorities.commit}
            scrollViewRef={scrollViewRef}
            header={
              <>
                <Introduction isMultiPanelBuilding={isMultiPanelBuilding} />
                {isMultiPanelBuilding && (
                  <PanelSelector
                    panelId={panelId}
                    hasChanges={hasChanges}
                    onSwitch={priorities.switchPanel}
                  />
                )}
              </>
            }
            footer={
              <LookingForSomethingSection
                unsavedChanges={hasChanges}
                saveManagedBreakersCallback={save}
                dontSaveCallback={priorities.discard}
              />
            }
            floating={
              hasChanges && <KindraSettingsSaveButton isSaving={isSaving} saveCallback={save} />
            }
          />
        </SelectedMiniSplitInfoContext>
      )}
    </View>
  );
}

const useUnconfiguredMiniSplit = (spaces: PlmSpace[]) =>
  useAppSelector(
    (state) =>
      updateSpacesPlmDataBrand(spaces, allPanelSpacesSelector(state)).find(
        ({ appliances, branch }) => hasUnconfiguredMiniSplit(appliances, branch?.breakerType),
      )?.spaceId,
  );
