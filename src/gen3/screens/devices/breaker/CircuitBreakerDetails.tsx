import { StackActions, useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { appState } from '@/gen3/state/appState';
import { branchControllersSelector } from '@/gen3/state/traits/deviceSelectors';
import { isValidTraitInfo } from '@/gen3/state/traits/traitInfo';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useRouteParams } from '@/shell/hooks/focus';
import { extendSelector } from '@/trait-client/gen3/selectors';

/** The breaker's space; the upper one if the breaker takes two. */
export const circuitBreakerTabNumberSelector = (
  panelResourceId: string,
  circuitBreakerId: number,
) =>
  extendSelector(branchControllersSelector(panelResourceId), (controllers) => {
    const tabs = Object.values(controllers).flatMap(
      ({ state: { circuitBreaker, panelTabNumber } }) =>
        isValidTraitInfo(circuitBreaker) && circuitBreaker.traitInstanceId.id === circuitBreakerId
          ? panelTabNumber
          : [],
    );
    return tabs.length ? Math.min(...tabs) : undefined;
  });

/** Opens a breaker by its id: `BreakerDetails` takes over as soon as the breaker's space is known. */
export function CircuitBreakerDetails() {
  const { panelResourceId, circuitBreakerId } = useRouteParams('CircuitBreakerDetails');
  const tabNumber = useTraitData(
    circuitBreakerTabNumberSelector(panelResourceId, circuitBreakerId),
  );
  const navigation = useNavigation();
  const isFocused = useIsFocused();

  useEffect(() => {
    if (tabNumber === undefined || !isFocused) return;
    const { panelState, breakerDetailsState } = appState.getState();
    // `BreakerDetails` looks in the current panel, and every panel has a space of this number.
    panelState.setPanelResourceId(panelResourceId);
    breakerDetailsState.setBreakerTabNumber(tabNumber);
    navigation.dispatch(StackActions.replace('BreakerDetails'));
  }, [panelResourceId, tabNumber, isFocused, navigation]);

  return null;
}
