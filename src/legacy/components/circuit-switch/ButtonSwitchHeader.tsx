import { View } from 'react-native';
import { useStore } from 'react-redux';
import { LDFlags } from '@/core/featureFlags';
import { refreshNotifications } from '@/legacy/api/feedRefresh';
import { switchingFlag, updateSpaceState } from '@/legacy/api/operations/updateSpaceState';
import { haptics } from '@/platform/haptics';
import { useLaunchDarklyFlags, useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import type { RootState } from '@/store';
import { SpaceControlState } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  isCircuitHeardSelector,
  isKindraEventActiveInAnyPanelSelector,
  isSelectedCircuitActiveSelector,
  loadingSelector,
  selectedCircuitSelector,
  showCircuitAlertSelector,
} from '@/store/selectors';
import { ButtonSwitch } from '../ButtonSwitch';
import { circuitsPoller } from '../circuitsPolling';
import { homePoller } from '../homePoller';
import { PaletteTavelin } from '../theme';
import { circuitPoller } from './circuitPolling';
import { showForYourSafetyModal } from './forYourSafetyModal';
import { isChangeable, outcomeOfPress } from './switchRules';
import { useReasonDropdown } from './useReasonDropdown';

/** The switch of the dashboard's circuit. The key makes a new one when a link opens another circuit. */
export function ButtonSwitchHeader() {
  const { spaceId } = useRouteParams(Routes.CIRCUIT_DASHBOARD);
  return <CircuitSwitch key={spaceId} spaceId={spaceId} />;
}

function CircuitSwitch({ spaceId }: { spaceId: string }) {
  const dispatch = useAppDispatch();
  const circuit = useAppSelector(selectedCircuitSelector(spaceId));
  const isActive = useAppSelector(isSelectedCircuitActiveSelector(spaceId));
  const isHeard = useAppSelector(isCircuitHeardSelector(spaceId));
  const showCircuitAlert = useAppSelector(showCircuitAlertSelector);
  const hasEvent = useAppSelector(isKindraEventActiveInAnyPanelSelector);
  const { ENABLE_KINDRA_EVENTS } = useLaunchDarklyFlags([LDFlags.ENABLE_KINDRA_EVENTS]);
  const explain = useReasonDropdown();
  const [switchTo, isLoading] = useSwitching(circuit.panelId, spaceId);

  const change = () => switchTo(isActive ? SpaceControlState.DISABLED : SpaceControlState.ENABLED);

  const press = () => {
    const isEventRunning = hasEvent && !!ENABLE_KINDRA_EVENTS;
    const outcome = outcomeOfPress(circuit, { isEventRunning, showCircuitAlert });
    if (outcome.does === 'explain') explain(outcome.reason);
    if (outcome.does === 'warn') showForYourSafetyModal(outcome.modal, dispatch, change);
    if (outcome.does === 'switch') change();
  };

  // The circuit's state isn't known, and a switch would show either on or off.
  if (!isHeard) return null;

  const changeable = isChangeable(circuit);
  return (
    <View style={{ marginRight: 20 }}>
      <ButtonSwitch
        name={circuit.name ?? undefined}
        active={isActive}
        disabled={!changeable}
        loading={isLoading}
        onSwitch={press}
        offColor={PaletteTavelin.red100}
        toggleColor={changeable ? PaletteTavelin.gray200 : PaletteTavelin.gray1100}
        testID="circuit-dashboard-switch"
      />
    </View>
  );
}

/**
 * Sends one change at a time, whichever tab it comes from. Meanwhile the circuit isn't polled,
 * because the worker of the change reads the circuit's state by itself.
 */
function useSwitching(panelId: string, spaceId: string) {
  const { dispatch, getState } = useStore<RootState>();
  const isSwitchingSelector = loadingSelector(switchingFlag(spaceId));
  const isLoading = !!useAppSelector(isSwitchingSelector);

  const switchTo = (state: SpaceControlState) => {
    // The warning's button can be pressed again while the modal slides away.
    if (isSwitchingSelector(getState())) return;
    haptics.impactMedium();
    circuitPoller.pause(dispatch);
    dispatch(
      updateSpaceState({
        variables: { panelId, spaceId, state },
        onComplete: refreshNotifications,
        // Also after a failure: the panel may have switched although its answer was lost. Screens
        // opened meanwhile poll again too: they may have asked before the panel switched.
        onEnd() {
          for (const poller of [circuitPoller, circuitsPoller, homePoller]) poller.resume(dispatch);
        },
      }),
    );
  };
  return [switchTo, isLoading] as const;
}
