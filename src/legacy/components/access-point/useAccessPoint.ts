/*
 * Reads a panel from the store, requests its details on mount if the serial number is missing, and
 * derives the network name and password from what is known.
 */
import { useEffect, useEffectEvent } from 'react';
import { LDFlags } from '@/core/featureFlags';
import { getPanelInfo } from '@/legacy/api/operations/getPanelInfo';
import { getNetworkName, getNetworkPassword } from '@/shell/accessPoint';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { specificPanelSelector } from '@/store/selectors';

/** How to join the panel's own Wi-Fi network. Both texts are empty until its serial number is known. */
export function useAccessPoint(panelId: string) {
  const dispatch = useAppDispatch();
  const panel = useAppSelector(specificPanelSelector(panelId));
  const flags = useLaunchDarklyFlags([LDFlags.WEXO_AP_NEW_PASSWORD_MIN_FW]);

  // As an effect event it sees the current panel without being a dependency, so the effect can
  // keep an empty list and run only on mount.
  const load = useEffectEvent(() => {
    if (!panel?.serialNumber) dispatch(getPanelInfo({ variables: { panelId } }));
  });
  useEffect(() => load(), []);

  // The password helper gets an empty object while the store has no such panel.
  return {
    networkName: getNetworkName(panel?.serialNumber),
    password: getNetworkPassword(panel ?? {}, panelId, flags.WEXO_AP_NEW_PASSWORD_MIN_FW),
  };
}
