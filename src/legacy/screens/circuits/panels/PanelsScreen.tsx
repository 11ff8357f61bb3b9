/*
 * Shows one panel at a time and loads its wiring when it is opened, when unwired hardware turns up
 * and, if the wiring is still unknown, when the user comes back. Answers go into the store, and
 * the breakers are drawn from there, not from the answer itself. The name field is kept in local
 * state beside the last name seen in the store, which tells an edit by the user from a change made
 * elsewhere. Requests can end after another panel was picked, so their callbacks compare panel ids
 * before they touch the state.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useStore } from 'react-redux';
import { updatePanelName } from '@/legacy/api/operations/updatePanelName';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { checkName } from '@/legacy/components/editable-text/checkName';
import {
  ModalSelector,
  type ModalSelectorItem,
} from '@/legacy/components/modal-selector/ModalSelector';
import { useLatestCallback, useMergeState, useOnReturn } from '@/shell/hooks';
import { ModalHandler } from '@/shell/modals';
import type { RootState } from '@/store';
import { useAppSelector } from '@/store/hooks';
import { type MultiPanelData, updatePanelData } from '@/store/multiPanels';
import {
  loadingSelector,
  mostUpstreamPanelSelector,
  multiPanelsSelector,
  specificPanelHardwareListSelector,
  specificPanelSelector,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { TabScrollView } from '../TabScrollView';
import type { TabViewProps } from '../tabs';
import { isWiringKnown } from './breakers';
import { fetchInPanelHardwares } from './getPanelHardware';
import { PanelBlock } from './PanelBlock';
import { PanelsSkeleton } from './PanelsSkeleton';

/**
 * Loading starts as true, so the skeleton is there from the first render, before the effect has
 * sent a request.
 */
export const getPanelsScreenInitialData = {
  currentPanelId: '',
  /** The text of the name field. */
  currentPanelName: '',
  /** The panel's name in the store, as last seen here. */
  storedName: '',
  loadingGetHardwares: true,
};

export const getPanelsDataForModalSelector = (
  panels: readonly MultiPanelData[],
): ModalSelectorItem[] =>
  panels.map(({ name, panelId }) => ({ label: name ?? '', value: panelId }));

/** One panel as it looks with its door open. If there are several, the user picks one and can rename it. */
export function PanelsScreen({ style, scrollRef, localScrollValue }: TabViewProps) {
  const store = useStore<RootState>();
  const [{ currentPanelId, currentPanelName, storedName, loadingGetHardwares }, setState] =
    useMergeState(getPanelsScreenInitialData);
  const [nameError, setNameError] = useState<string>();
  const panels = useAppSelector(multiPanelsSelector);
  const panel = useAppSelector(specificPanelSelector(currentPanelId));
  // Reduced to a boolean inside the selector, so new live figures don't redraw the screen through
  // it unless the answer flips. A panel with an empty hardware list counts as wired.
  const isWired = useAppSelector((state) =>
    isWiringKnown(specificPanelHardwareListSelector(currentPanelId)(state)),
  );
  const isRenaming = useAppSelector(loadingSelector('updatePanelName'));

  // Takes over a name that was changed elsewhere, unless the user has edited the field.
  if (panel?.name && panel.name !== storedName) {
    // With "Garage" stored and in the field, a change to "Barn" replaces both. If the field holds
    // "Cel", only the stored name moves on. Setting storedName also makes the condition false on
    // the next render, without which this would loop.
    const isUntouched = currentPanelName === storedName;
    setState({ storedName: panel.name, ...(isUntouched && { currentPanelName: panel.name }) });
  }

  // An answer for a panel that was left meanwhile must not end the loading of the one picked
  // since.
  const endLoading = useLatestCallback((panelId: string) => {
    if (panelId === currentPanelId) setState({ loadingGetHardwares: false });
  });
  // The answer is stored before the loading ends, so the wiring is known by the time the skeleton
  // goes. Hardware for a panel that was left is still stored under its own id.
  const showPanel = (panelId: string, name: string) => {
    setState({ currentPanelId: panelId, currentPanelName: name, loadingGetHardwares: true });
    fetchInPanelHardwares(
      panelId,
      (answer) => {
        if (answer) store.dispatch(updatePanelData(answer));
        endLoading(panelId);
      },
      () => endLoading(panelId),
    );
  };

  // Passes the text of the field, not the stored name, so a name that is half typed survives the
  // reload.
  const loadAgain = () => showPanel(currentPanelId, currentPanelName);

  // Reads the store once, when the screen mounts, so a later change of the main panel doesn't move
  // the user away from the panel on show.
  const showMainPanel = useEffectEvent(() => {
    const mainPanel = mostUpstreamPanelSelector(store.getState());
    showPanel(mainPanel?.panelId ?? '', mainPanel?.name ?? '');
  });
  useEffect(() => showMainPanel(), []);

  const showNewHardware = useEffectEvent(() => {
    if (!loadingGetHardwares) loadAgain();
  });
  // Runs when the wiring goes from known to unknown. After a failed load it simply stays unknown,
  // so this doesn't ask over and over; the button or a return to the screen does.
  useEffect(() => {
    if (!isWired) showNewHardware();
  }, [isWired]);

  useOnReturn(() => {
    if (!loadingGetHardwares && !isWired) loadAgain();
  });

  // Picking the panel already on show only closes the list, with no new request.
  const pick = ({ value, label }: ModalSelectorItem) => {
    ModalHandler.close();
    if (value !== currentPanelId) showPanel(value, label);
  };

  const type = (text: string) => {
    setState({ currentPanelName: text });
    setNameError(undefined);
  };
  const showName = useLatestCallback((panelId: string, name: string) => {
    if (panelId === currentPanelId) setState({ currentPanelName: name });
  });
  // Undoes a failed rename only while the field still holds the text that was sent. If the user
  // has typed on since, that newer text stays.
  const takeBack = useLatestCallback((panelId: string, unsaved: string) => {
    if (currentPanelName === unsaved) showName(panelId, panel?.name ?? '');
  });
  // On an error it returns before leaving edit mode, so the user can correct the text. A name that
  // isn't new is put in the field without a request.
  const rename = (exitEditMode: () => void) => {
    if (!currentPanelId) return exitEditMode();
    const names = panels.map((one) => one.name);
    const { name, isNew, error } = checkName(currentPanelName, panel?.name ?? '', names);
    setNameError(error);
    if (error) return;
    exitEditMode();
    const onComplete = () => showName(currentPanelId, name);
    if (!isNew) return onComplete();
    // Compares by the raw text, because the field keeps that until onComplete puts the checked
    // name in its place.
    const onError = () => takeBack(currentPanelId, currentPanelName);
    const variables = { panelId: currentPanelId, name };
    store.dispatch(updatePanelName({ variables, onComplete, onError }));
  };

  if (loadingGetHardwares) return <PanelsSkeleton />;
  return (
    <TabScrollView {...{ style, scrollRef, localScrollValue }} testID="panels-screen-scroll-view">
      {panels.length > 1 && (
        <ModalSelector
          isEditable
          title={i18n.t('screens.PanelsScreen.dropdown.title')}
          value={currentPanelName}
          data={getPanelsDataForModalSelector(panels)}
          onPressItem={pick}
          onChangeText={type}
          onPressSave={rename}
          saveButtonDisabled={!!isRenaming}
          error={nameError}
          textStyle={styles.name}
          testID="panels-editable-modal-selector"
        />
      )}
      {!!panel && isWired && <PanelBlock panelId={currentPanelId} />}
      {!!panel && !isWired && (
        <NotLoaded message={i18n.t('screens.PanelsScreen.notLoaded')} onTryAgain={loadAgain} />
      )}
    </TabScrollView>
  );
}

const styles = StyleSheet.create({
  name: { fontSize: 22, fontWeight: '600' },
});
