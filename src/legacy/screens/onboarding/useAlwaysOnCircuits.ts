/*
 * Keeps the list of circuits that can be marked always on, and carries the marks from loading to
 * saving. The first load fills `circuits` for the building selected in the store; `toggle` changes
 * the marks on the phone alone and records the change; `save` groups the marks by panel, sends
 * them, and on success reports the recorded changes and leaves. A refused toggle goes to a
 * separate hook that explains why. With `hiddenAccess` the list starts from mocked data, the first
 * load is skipped and nothing is sent.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { SentryService } from '@/core/crashReports';
import { sleep } from '@/core/utilities';
import {
  GET_SPACES_ALWAYS_ON_DATA,
  getSpacesAlwaysOnData,
} from '@/legacy/api/operations/getSpacesAlwaysOnData';
import {
  KindraSettingsEventEmitter,
  KindraSettingsEvents,
} from '@/legacy/navigation/kindraSettingsEvents';
import { navigateNextScreen } from '@/legacy/navigation/navigateNextScreen';
import { haptics } from '@/platform/haptics';
import { tellUnsaved } from '@/shell/graphql/requestErrors';
import { useBusyAction, useOwnScreen } from '@/shell/hooks';
import type { ReceivedParams } from '@/shell/routeParams';
import type { Routes } from '@/shell/routes';
import type { RootState } from '@/store';
import { dropdownSelector, showDropdown } from '@/store/alert';
import { useAppDispatch } from '@/store/hooks';
import {
  buildingIdSelector,
  outstandingOnboardingSelector,
  userIdSelector,
} from '@/store/selectors';
import type { SpaceUpdate } from '@/store/spaces';
import { buildTranslate } from '@/texts/legacy';
import {
  type AlwaysOnToggle,
  getDisabledReasonDropdownCopyKey,
  hiddenAccessMockedData,
  isAlwaysOnChangeAllowed,
  listAlwaysOnSpaces,
  SET_ALWAYS_ON_SPACES,
  sendAlwaysOnAnalytics,
  setAlwaysOnSpaces,
  toggleSpaceAlwaysOnState,
} from './alwaysOnSpaces';

const successTexts = buildTranslate('screens.AlwaysOnCircuits.successModal');
const testingTexts = buildTranslate('screens.TestingScreen');
const dropdownDisabledReasonTexts = buildTranslate('screens.AlwaysOnCircuits.disabledDropdown');

/**
 * In milliseconds, counted from the refused press to its dropdown.
 */
const EXPLANATION_DELAY = 500;
/**
 * In milliseconds. Refused presses that follow an accepted one sooner than this only vibrate.
 */
const EXPLANATION_INTERVAL = 1000;

/** The circuits with their marks (none until they are loaded), and what changes and saves them. */
export function useAlwaysOnCircuits({
  fromOnboarding,
  hiddenAccess,
}: ReceivedParams<typeof Routes.ALWAYS_ON_CIRCUITS>) {
  const store = useStore<RootState>();
  const dispatch = useAppDispatch();
  const { isInFront, goBack, tell } = useOwnScreen();
  // Undefined means that nothing has been loaded yet, which is not the same as a home without
  // circuits.
  const [circuits, setCircuits] = useState(hiddenAccess ? hiddenAccessMockedData : undefined);
  const [hasFailed, setFailed] = useState(false);
  // The changes in the order of the presses, for analytics. They sit in a ref because nothing on
  // the screen shows them. Switching a circuit on and off again leaves two entries, not none.
  const toggles = useRef<AlwaysOnToggle[]>([]);
  const explainRefusal = useRefusalExplanation();

  const load = () => {
    setFailed(false);
    // Read from the store at the moment of the call, so a retry asks for the building that is
    // selected then.
    const variables = { buildingId: buildingIdSelector(store.getState()) };
    dispatch(
      getSpacesAlwaysOnData({
        variables,
        onComplete: (spaces) => setCircuits(listAlwaysOnSpaces(spaces)),
        onError: (error) => {
          // The circuits stay as they were, so after a failed first load they are still undefined.
          setFailed(true);
          SentryService.captureExceptionWithScope(error, {
            query: GET_SPACES_ALWAYS_ON_DATA,
            variables,
          });
        },
        alerts: 'never',
      }),
    );
  };
  // Each save sends all marks, so those that another phone has set must be loaded first.
  const loadAtFirst = useEffectEvent(() => {
    if (!hiddenAccess) load();
  });
  // Runs once, on mount. The effect event lets it read `hiddenAccess` and `load` without naming
  // them as dependencies; as dependencies they would start further loads, and a load replaces
  // marks that aren't saved yet.
  useEffect(() => loadAtFirst(), []);

  function toggle(circuit: SpaceUpdate) {
    if (!isAlwaysOnChangeAllowed(circuit)) {
      explainRefusal(circuit);
      return;
    }
    const { spaceId, alwaysOn } = circuit;
    // Works from the latest list, so quick presses on several circuits add up instead of
    // overwriting one another.
    setCircuits((shown = []) => toggleSpaceAlwaysOnState(shown, spaceId));
    const userId = userIdSelector(store.getState());
    // `alwaysOn` is the mark from before the press: a circuit that was marked is recorded as
    // 'OFF'.
    toggles.current.push({ userId, spaceId, newState: alwaysOn ? 'OFF' : 'ON' });
  }

  // Runs after a successful save. The refresh event goes out first, whichever way the user leaves.
  function leave() {
    KindraSettingsEventEmitter.emit(KindraSettingsEvents.REFRESH_DATA);
    if (fromOnboarding) {
      // The save may end after the user has moved on. Going to the next step then would pull them
      // away from another screen.
      if (isInFront())
        navigateNextScreen(outstandingOnboardingSelector(store.getState()), dispatch);
      return;
    }
    const texts = { title: successTexts('title'), message: successTexts('subtitle') };
    tell(showDropdown({ type: 'success', ...texts }));
    goBack();
  }

  const [save, isSaving] = useBusyAction(async () => {
    // Sends nothing: after a second it shows a testing message and stays on the screen.
    if (hiddenAccess) {
      await sleep(1000);
      const title = testingTexts('dropdownTitle');
      dispatch(showDropdown({ type: 'success', title, message: testingTexts('dropdownSubtitle') }));
      return;
    }
    // If panel A shows circuits 1 and 2, both marked, and panel B shows circuit 3, unmarked, then
    // A is sent with [1, 2] and B with []. A panel C without a circuit in the list is left out. If
    // no circuits are loaded, the list of panels is empty.
    const marked = (circuits ?? []).filter(({ alwaysOn }) => alwaysOn);
    // An empty list clears a panel's marks, so none goes to a panel whose circuits weren't shown.
    const panels = store
      .getState()
      .multiPanels.filter(({ panelId }) => circuits?.some((one) => one.panelId === panelId))
      .map(({ panelId }) => ({
        panelId,
        spaceIds: marked.filter((one) => one.panelId === panelId).map(({ spaceId }) => spaceId),
      }));
    // On failure the screen stays open with its marks and recorded changes, so the user can save
    // again.
    await setAlwaysOnSpaces(
      store,
      panels,
      () => {
        sendAlwaysOnAnalytics(toggles.current);
        leave();
      },
      (error, variables) => {
        tellUnsaved(error);
        SentryService.captureExceptionWithScope(error, { query: SET_ALWAYS_ON_SPACES, variables });
      },
    );
  });

  return { circuits, hasFailed, load, toggle, isSaving, save };
}

/** Says why a circuit's mark can't change, but not with every press and not over another alert. */
function useRefusalExplanation() {
  const store = useStore<RootState>();
  // One limit for the whole screen, not one per circuit. Starting at minus infinity lets the first
  // press through, however small the clock's value is.
  const lastTime = useRef(Number.NEGATIVE_INFINITY);
  return ({ capabilities, hasWexoDrive }: SpaceUpdate) => {
    haptics.warning();
    const now = performance.now();
    // With presses at 5000, 5600 and 6100 ms, the first is explained, the second is 600 ms later
    // and is dropped, and the third is 1100 ms after the first and counts again. A dropped press
    // doesn't extend the wait.
    if (now - lastTime.current < EXPLANATION_INTERVAL) return;
    // Set before the look at the open alert, so a press that the alert silences starts the
    // interval too.
    lastTime.current = now;
    if (dropdownSelector(store.getState()).isDropdownAlertShown) return;
    const reason = capabilities?.branchAlwaysOnChange?.disabledReason;
    const key = getDisabledReasonDropdownCopyKey(reason, hasWexoDrive);
    const title = dropdownDisabledReasonTexts(`${key}.title`);
    const message = dropdownDisabledReasonTexts(`${key}.message`);
    setTimeout(
      () => store.dispatch(showDropdown({ type: 'info', title, message })),
      EXPLANATION_DELAY,
    );
  };
}
