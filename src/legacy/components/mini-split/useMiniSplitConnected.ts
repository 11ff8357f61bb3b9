/*
 * Compares each new set of a panel's units with the set seen before, and reports at most one
 * change per update. A unit that has just connected comes before a lost one, and is translated
 * from its breaker number to a circuit.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { useAppSelector } from '@/store/hooks';
import {
  ApiConnectionState,
  needsVelmarUnitReconnection,
  type VelmarUnit,
  type VelmarUnitInfo,
} from '@/store/miniSplits';
import { specificPanelSpacesSelector, velmarUnitsSelector } from '@/store/selectors';
import type { SpaceData } from '@/store/spaces';
import { buildTranslate } from '@/texts/legacy';

export const miniSplitConnectedAlertTexts = buildTranslate(
  'screens.KindraSettings.miniSplitConnectedAlert',
);

export const getSpaceIdFromBreakerNumber = (spaces: SpaceData[], breakerNumber: number) =>
  spaces.find(({ branch }) => branch?.tabNumber === breakerNumber)?.spaceId;

/**
 * Reports the circuit of a unit that has just connected, or else a unit that has just lost its
 * connection, or had none when it was first seen.
 */
export function useMiniSplitConnected(
  panelId: string,
  onConnected: (spaceId: string) => void,
  onLost: (unit: VelmarUnit) => void,
): void {
  const units = useAppSelector(velmarUnitsSelector(panelId));
  const spaces = useAppSelector(specificPanelSpacesSelector(panelId));
  const seen = useRef<{ panelId: string; units: VelmarUnitInfo }>(undefined);

  const compare = useEffectEvent((current: VelmarUnitInfo) => {
    // Empty for the first set and after a change of panel. A unit first seen as connected is then
    // not reported, since it has no earlier state, but one first seen as lost is.
    const before = seen.current?.panelId === panelId ? seen.current.units : {};
    // Stored before the early return below; otherwise the next update would report the same change
    // again.
    seen.current = { panelId, units: current };
    const changed = Object.entries(current).filter(
      ([id, unit]) => unit.apiConnectionState !== before[id]?.apiConnectionState,
    );

    const connected = changed.find(
      ([id, unit]) =>
        before[id]?.apiConnectionState &&
        unit.apiConnectionState === ApiConnectionState.SUCCESSFUL_CONNECTION,
    );
    const breakerNumber = connected?.[1].pairedBreakerStatus?.breakerNumber;
    const spaceId = breakerNumber && getSpaceIdFromBreakerNumber(spaces, breakerNumber);
    // Without a breaker number or a matching circuit there is nothing to report as connected, and
    // the search for a lost unit goes on.
    if (spaceId) return onConnected(spaceId);

    const lost = changed.find(([, unit]) => needsVelmarUnitReconnection(unit));
    if (lost) onLost(lost[1]);
  });

  useEffect(() => {
    if (units && LaunchDarklyService.getFlagValue(LDFlags.ENABLE_VELMAR_UI)) compare(units);
  }, [units]);
}
