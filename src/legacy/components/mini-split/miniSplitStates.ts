import { ApiConnectionState, isApiConnectionLostState } from '@/store/miniSplits';
import { MiniSplitBrands } from '@/store/selectors';

export enum MiniSplitStates {
  CONNECTED = 'CONNECTED',
  CONNECT = 'CONNECT',
  NOT_COMPATIBLE = 'NOT_COMPATIBLE',
  RECONNECT_TO_WEXO = 'RECONNECT_TO_WEXO',
}

/** The states of a mini-split whose unit has been set up. */
export const MiniSplitConfiguredStates = [
  MiniSplitStates.RECONNECT_TO_WEXO,
  MiniSplitStates.CONNECTED,
];

/** Undefined for other appliances, and while a unit is still connecting. */
export function getDraggableBreakerState(
  isValidMiniSplit: boolean,
  brand?: string | null,
  apiConnectionState?: ApiConnectionState,
): MiniSplitStates | undefined {
  if (isValidMiniSplit) {
    if (brand === MiniSplitBrands.OTHER) return MiniSplitStates.NOT_COMPATIBLE;
    if (brand === MiniSplitBrands.MITSUBISHI_OPT_OUT) return MiniSplitStates.CONNECT;
    // The connection of a paired unit says more than the brand, which may not have been saved.
    if (!apiConnectionState) return MiniSplitStates.CONNECT;
  }
  if (apiConnectionState === ApiConnectionState.SUCCESSFUL_CONNECTION) {
    return MiniSplitStates.CONNECTED;
  }
  if (isApiConnectionLostState(apiConnectionState)) return MiniSplitStates.RECONNECT_TO_WEXO;
}

interface CardFacts {
  /** The feature is on, and the circuit is in the panel. */
  isOffered: boolean;
  miniSplitState?: MiniSplitStates;
  apiConnectionState?: ApiConnectionState;
  panelHasUnit: boolean;
  holdsTheOnlyUnit: boolean;
}

/** Whether a card takes presses, and whether it shows its state. A panel can have only one unit. */
export function getCardSwitches({
  isOffered,
  miniSplitState,
  apiConnectionState,
  panelHasUnit,
  holdsTheOnlyUnit,
}: CardFacts): { enableTouchable: boolean; enableVelmarUI: boolean } {
  if (!isOffered || !miniSplitState) return { enableTouchable: false, enableVelmarUI: false };
  if (!panelHasUnit) return { enableTouchable: true, enableVelmarUI: true };
  if (miniSplitState === MiniSplitStates.NOT_COMPATIBLE) {
    return {
      enableTouchable: holdsTheOnlyUnit,
      enableVelmarUI: holdsTheOnlyUnit && isApiConnectionLostState(apiConnectionState),
    };
  }
  return {
    enableTouchable: miniSplitState === MiniSplitStates.RECONNECT_TO_WEXO,
    enableVelmarUI: MiniSplitConfiguredStates.includes(miniSplitState),
  };
}
