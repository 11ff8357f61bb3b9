import { useEffect, useEffectEvent, useRef } from 'react';
import { sleep } from '@/core/utilities';
import { getSpacesAlwaysOnData } from '@/legacy/api/operations/getSpacesAlwaysOnData';
import {
  KindraSettingsEventEmitter,
  KindraSettingsEvents,
} from '@/legacy/navigation/kindraSettingsEvents';
import { useEventListener, useMergeState, useOwnScreen } from '@/shell/hooks';
import { showDropdown } from '@/store/alert';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { kindraPanelIdSelector } from '../kindraPanel';
import { SAFETY_DELAY } from './constants';
import { getSubmittedPlmSettings, isListed } from './priorities';
import { getSpacesPlmSettings, type PlmSpace, updateSpacesPlmSettings } from './requests';

const successTexts = buildTranslate('screens.KindraSettings.successDropdown');

export const initialCircuitsPrioritizationStateState = {
  panelId: '',
  isLoading: true,
  isSaving: false,
  /** The listed circuits, as they were loaded. */
  spacesPlmData: [] as PlmSpace[],
  /** Circuits that are always on, or outside the panel. */
  excludedSpaces: [] as PlmSpace[],
  /** The order that the panel has. */
  initialPrioritizationSpaceIdsList: [] as string[],
  /** The order that was last sent to the panel, unless that failed. */
  sentPrioritizationSpaceIdsList: undefined as string[] | undefined,
  /** The order after the last accepted move. */
  currentPrioritizationSpaceIdsList: [] as string[],
};

export type Priorities = ReturnType<typeof usePriorities>;

/** One panel's circuits in the order in which they are managed, and what changes and saves it. */
export function usePriorities(panelIdToSelect?: string) {
  const dispatch = useAppDispatch();
  const { tell } = useOwnScreen();
  const buildingId = useAppSelector(buildingIdSelector);
  const firstPanelId = useAppSelector(kindraPanelIdSelector(panelIdToSelect)) ?? '';
  const [state, update] = useMergeState({
    ...initialCircuitsPrioritizationStateState,
    panelId: firstPanelId,
  });
  // The panels may report only later which of them manage loads.
  const panelId = state.panelId || firstPanelId;
  const { currentPrioritizationSpaceIdsList: order } = state;
  // An order that is being sent isn't lost when the user leaves, so only later moves are changes.
  const savedOrder =
    state.sentPrioritizationSpaceIdsList ?? state.initialPrioritizationSpaceIdsList;
  const allSpaces = [...state.spacesPlmData, ...state.excludedSpaces];
  const shownPanelId = useRef<string>(undefined);
  const isStillShown = () => shownPanelId.current === panelId;
  const lastSave = useRef<Promise<unknown>>(Promise.resolve());

  function keepRows() {
    if (isStillShown()) update({ isLoading: false });
  }

  async function show(spaces: PlmSpace[] = []) {
    if (spaces.length === 0) return keepRows();
    await sleep(SAFETY_DELAY);
    if (!isStillShown()) return;
    const spacesPlmData = spaces.filter(isListed);
    const loadedOrder = spacesPlmData.map(({ spaceId }) => spaceId);
    update({
      isLoading: false,
      spacesPlmData,
      excludedSpaces: spaces.filter((space) => !isListed(space)),
      initialPrioritizationSpaceIdsList: loadedOrder,
      sentPrioritizationSpaceIdsList: undefined,
      currentPrioritizationSpaceIdsList: loadedOrder,
    });
  }

  /** Resolves when the answer has come, before its rows show; to false if none came. */
  const load = async () =>
    Boolean(
      await getSpacesPlmSettings({
        variables: { panelId, sortByPlmSettings: true },
        onComplete: (panel) => show(panel?.spaces),
        onError: keepRows,
      }),
    );

  const loadPanel = useEffectEvent(load);
  useEffect(() => {
    shownPanelId.current = panelId;
    loadPanel();
    return () => {
      shownPanelId.current = undefined;
    };
  }, [panelId]);
  useEventListener(KindraSettingsEventEmitter, KindraSettingsEvents.REFRESH_DATA, load);

  function saveManagedBreakers(onComplete?: () => void) {
    update({ isSaving: true, sentPrioritizationSpaceIdsList: order });
    const call: Parameters<typeof updateSpacesPlmSettings>[0] = {
      variables: { panelId, plmSettings: getSubmittedPlmSettings(allSpaces, order) },
      onComplete() {
        if (isStillShown()) update({ isSaving: false, initialPrioritizationSpaceIdsList: order });
        const texts = { title: successTexts('title'), message: successTexts('message') };
        tell(showDropdown({ type: 'success', ...texts }));
        // The order is saved, whether or not the circuits can be read again.
        dispatch(
          getSpacesAlwaysOnData({
            variables: { buildingId },
            onEnd() {
              if (isStillShown()) onComplete?.();
            },
            alerts: 'never',
          }),
        );
      },
      onError() {
        if (isStillShown()) update({ isSaving: false, sentPrioritizationSpaceIdsList: undefined });
      },
    };
    // Each order is sent after the one before, so that the panel keeps the newest.
    lastSave.current = lastSave.current.then(() => updateSpacesPlmSettings(call));
  }

  return {
    panelId,
    isLoading: state.isLoading,
    isSaving: state.isSaving,
    spacesPlmData: state.spacesPlmData,
    allSpaces,
    order,
    loadAgain() {
      update({ isLoading: true });
      load();
    },
    hasChanges: order.some((spaceId, slot) => spaceId !== savedOrder[slot]),
    load,
    commit: (next: string[]) => update({ currentPrioritizationSpaceIdsList: next }),
    discard: () => update({ currentPrioritizationSpaceIdsList: savedOrder }),
    save: saveManagedBreakers,
    switchPanel: (next: string) =>
      update({ ...initialCircuitsPrioritizationStateState, panelId: next }),
  };
}
