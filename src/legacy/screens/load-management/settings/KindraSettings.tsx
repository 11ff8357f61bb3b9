/*
 * Lets the homeowner reorder a panel's circuits and save the result. `usePriorities` owns the
 * state: the chosen panel, its spaces, the draft order and whether it differs from what is saved.
 * The list commits new orders to it, and the panel selector, footer, save button and leave guard
 * work on that same draft. Scrolling to a circuit is shared by the mini-split connection and the
 * route parameters, and relies on the measured header height.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import type Animated from 'react-native-reanimated';
import { useAnimatedRef } from 'react-native-reanimated';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { SelectedMiniSplitInfoContext } from '@/legacy/components/mini-split/selectedMiniSplit';
import { useBackHandler, useRouteParams } from '@/shell/hooks';
import { useLeaveGuard } from '@/shell/hooks/leaveGuard';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { allPanelSpacesSelector, isMultiPanelBuildingSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { page } from '../page';
import { COMPONENT_HEIGHT } from './constants';
import { Introduction } from './Introduction';
import { KindraSettingsSaveButton } from './KindraSettingsSaveButton';
import { LookingForSomethingSection } from './LookingForSomethingSection';
import { PriorityList } from './list/PriorityList';
import { getUnsavedChangesModal } from './modals';
import { PanelSelector } from './PanelSelector';
import { hasUnconfiguredMiniSplit, updateSpacesPlmDataBrand } from './priorities';
import type { PlmSpace } from './requests';
import { useConnectingMiniSplit } from './useConnectingMiniSplit';
import { usePriorities } from './usePriorities';
import { useScrollToSpecificBreaker } from './useScrollToSpecificBreaker';

const translate = buildTranslate('screens.KindraSettings');

/** The order in which a panel pauses its circuits when the home draws too much. */
export function KindraSettings() {
  const navigation = useNavigation();
  const params = useRouteParams(Routes.KINDRA_SETTINGS);
  const isMultiPanelBuilding = useAppSelector(isMultiPanelBuildingSelector);
  const priorities = usePriorities(params.panelIdToSelect);
  const { panelId, spacesPlmData, order, hasChanges, isSaving, save } = priorities;
  const scrollViewRef = useAnimatedRef<Animated.ScrollView>();
  // Height of the list's header, and so the offset of the first row. It is a ref because only the
  // scroll code reads it, and a new height needs no render.
  const rowsTop = useRef(0);

  function scrollToSpace(spaceId: string) {
    // For an id outside the order `indexOf` gives -1, which would scroll to one row height above
    // the first row.
    if (!order.includes(spaceId)) return;
    // With a header of 300 and the circuit third in the order, this is 300 + 2 * 87 = 474. It
    // holds only as long as each row is exactly `COMPONENT_HEIGHT` high.
    const y = rowsTop.current + order.indexOf(spaceId) * COMPONENT_HEIGHT;
    scrollViewRef.current?.scrollTo({ y, animated: true });
  }

  // Measured rather than added up from constants, since the header's texts grow with the font size
  // and the panel selector and the load failure notice come and go.
  const onHeaderLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    rowsTop.current = nativeEvent.layout.height;
  };

  const { isConnecting, selection } = useConnectingMiniSplit(priorities, scrollToSpace);
  // While this is true the indicator takes the place of the whole list, so there are no rows to
  // scroll to.
  const isLoading = priorities.isLoading || isConnecting;

  useScrollToSpecificBreaker(useUnconfiguredMiniSplit(spacesPlmData), isLoading, params, {
    scrollToSpace,
    // Clears the request once it is served. `setParams` merges, so the other parameters, such as
    // `panelIdToSelect`, stay.
    onScrollCallback: () =>
      navigation.setParams({ fromMiniSplitDetection: false, spaceIdToScroll: undefined } as never),
  });
  // "Save" in this alert saves the order but doesn't leave the screen.
  useLeaveGuard(hasChanges, (leave) => getUnsavedChangesModal(save, leave));
  useBackHandler(true);

  // The save button shows for changes or a running save, so its indicator stays up even if the
  // changes are cleared before the save ends.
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
              <View onLayout={onHeaderLayout}>
                <Introduction isMultiPanelBuilding={isMultiPanelBuilding} />
                {isMultiPanelBuilding && (
                  <PanelSelector
                    panelId={panelId}
                    hasChanges={hasChanges}
                    onSwitch={priorities.switchPanel}
                  />
                )}
                {priorities.allSpaces.length === 0 && (
                  <NotLoaded message={translate('notLoaded')} onTryAgain={priorities.loadAgain} />
                )}
              </View>
            }
            footer={
              <LookingForSomethingSection
                unsavedChanges={hasChanges}
                saveManagedBreakersCallback={save}
                dontSaveCallback={priorities.discard}
              />
            }
            floating={
              (hasChanges || isSaving) && (
                <KindraSettingsSaveButton isSaving={isSaving} saveCallback={save} />
              )
            }
          />
        </SelectedMiniSplitInfoContext>
      )}
    </View>
  );
}

/**
 * Id of the first space, in the order of `spaces`, with an unconfigured mini split, or undefined
 * if there is none. The selector returns just the id, because a string compares equal between
 * store updates, whereas a freshly built space might not.
 */
const useUnconfiguredMiniSplit = (spaces: PlmSpace[]) =>
  useAppSelector(
    (state) =>
      updateSpacesPlmDataBrand(spaces, allPanelSpacesSelector(state)).find(
        ({ appliances, branch }) => hasUnconfiguredMiniSplit(appliances, branch?.breakerType),
      )?.spaceId,
  );
