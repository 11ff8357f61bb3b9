/*
 * Shows a full-screen list of homes that is opened and closed by events, so the senders need no
 * reference to it. A single `visible` flag drives both the modal and the polling: while it is true
 * over the home screen, the building list is polled at the environment's interval and the home is
 * paused, and the effect's cleanup reverses both. Each row gets the setter of that flag along with
 * its building, which lets a row close the list itself.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { buildingList } from '@/legacy/api/operations/getBuildingList';
import { switchHome } from '@/legacy/api/switchHome';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { homePoller } from '@/legacy/components/homePoller';
import { PaletteTavelin } from '@/legacy/components/theme';
import { PanelSelectorEvents, panelSelectorEvent } from '@/legacy/navigation/panelSelectorEvent';
import { currentEnv } from '@/platform/environment';
import { FullScreenModal } from '@/platform/FullScreenModal';
import { useEventListener, useOnLeave } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { acceptedBuildingsSelector, brandingSelector, buildingIdSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { BuildingElement } from './BuildingElement';

/** The user's homes, to choose the one that the app shows. */
export function PanelSelectorModal() {
  const dispatch = useAppDispatch();
  const { top } = useSafeAreaInsets();
  const [visible, setVisible] = useState(false);
  const { iconLightMode, primaryColorHex } = useAppSelector(brandingSelector);
  // A home whose `multiPanels` is missing or empty is dropped, as both give a falsy length.
  const homes = useAppSelector(acceptedBuildingsSelector).filter(
    ({ multiPanels }) => multiPanels?.length,
  );
  useLiveList(visible);
  // Hiding the list here also runs the cleanup in `useLiveList`, so the polling returns to its
  // normal pace together with it.
  useOnLeave(() => setVisible(false));

  useEventListener(panelSelectorEvent, PanelSelectorEvents.OPEN_MODAL, () => setVisible(true));
  useEventListener(panelSelectorEvent, PanelSelectorEvents.CLOSE_MODAL, () => setVisible(false));
  // The event carries the id of the building to switch to. If the list is open already, setting
  // the flag again changes nothing and just the home is switched.
  useEventListener(panelSelectorEvent, PanelSelectorEvents.SELECT_NEW_PANEL, (buildingId) => {
    setVisible(true);
    switchHome(buildingId, dispatch);
  });

  // The close button also navigates to the flow stack, while `CLOSE_MODAL` and the modal's own
  // close request do no more than hide the list.
  const close = () => {
    setVisible(false);
    NavigationService.navigate(Routes.FLOW_STACK);
  };

  return (
    <FullScreenModal
      name={i18n.t('screens.Settings.switchPanel')}
      visible={visible}
      animationType="slide"
      statusBarTranslucent
      onRequestClose={() => setVisible(false)}
    >
      <View style={[styles.page, { paddingTop: top, backgroundColor: primaryColorHex }]}>
        <Pressable
          role="button"
          aria-label={i18n.t('common.buttons.close')}
          onPress={close}
          hitSlop={12}
          style={styles.close}
          testID="panel-selector-close"
        >
          <CustomIcon
            iconKey={CustomIconKey.CLOSE}
            size={24}
            color={iconLightMode ? PaletteTavelin.white100 : PaletteTavelin.black500}
          />
        </Pressable>
        <FlatList
          data={homes}
          keyExtractor={({ buildingId }) => buildingId}
          renderItem={({ item }) => <BuildingElement building={item} setVisible={setVisible} />}
          role="radiogroup"
        />
      </View>
    </FullScreenModal>
  );
}

/** While the list lies over the home screen, the list is polled often, and the home not at all. */
function useLiveList(visible: boolean) {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);

  // An effect event reads the latest `buildingId` without being a dependency. If the id were a
  // dependency of the effect below, switching homes in the open list would resume and pause the
  // home's polling once more.
  const poll = useEffectEvent((interval: number) => {
    dispatch(buildingList.getBuildingListStartPolling({ buildingId }, interval));
  });
  useEffect(() => {
    // The route is read when the effect runs, not followed afterwards. Returning here registers no
    // cleanup, so closing the list over another screen doesn't resume a poller that it never
    // paused.
    if (!visible || NavigationService.getActiveRoute()?.name !== Routes.FLOW) return;
    poll(currentEnv.POLL_INTERVAL);
    homePoller.pause(dispatch);
    // Runs when the list is hidden and also when the component unmounts. The list isn't stopped
    // but slowed to one poll a minute, and the home is resumed last.
    return () => {
      poll(MINUTE_TO_MILLISECONDS);
      homePoller.resume(dispatch);
    };
  }, [visible, dispatch]);
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  close: { alignSelf: 'flex-start', margin: 20 },
});
