/*
 * Runs the scan command as a mutation and keeps the last list it brought. `startScan` is the one
 * way in, shared by the effect below and by the caller's retry button.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useMutation } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { useAppState } from '@/gen3/state/appState';
import { panelIdSelector } from '@/gen3/state/selectors';
import { transformTraitInstanceToMetadata } from '@/gen3/state/traits/metadata';
import type { AccessPointCandidate, WiFiTrait } from '@/messages/io/wexo/traits/network/network';
import { openSheet } from '@/shell/sheets';
import type { TraitInstance } from '@/trait-client/gen3/dataStore';
import { scanForNetworks } from './wifiCommands';

/** Scans when the screen shows, and again at each change of the panel's Wi-Fi. */
export function useWifiScan(wifi: TraitInstance<WiFiTrait> | undefined) {
  const navigation = useNavigation();
  const isShown = useIsFocused();
  const panelId = useAppState(panelIdSelector);
  // Kept apart from the mutation's own data, which is cleared when the next scan starts, so the
  // old list survives a new scan or a failed one.
  const [candidates, setCandidates] = useState<AccessPointCandidate[]>([]);
  const {
    mutate: scan,
    isPending: isScanning,
    isIdle,
  } = useMutation({
    mutationFn: scanForNetworks,
    meta: { errorSheet: 'none' },
    // Undefined means that the answer was no list, and the old one stays. An empty list is truthy
    // and does replace it.
    onSuccess: (heard) => heard && setCandidates(heard),
    onError(error) {
      console.error('Failed to get list of wifi networks', error);
      // Asked when the failure arrives, so a scan that fails after the user has moved on opens no
      // sheet.
      if (navigation.isFocused()) openSheet('GenericError');
    },
  });

  const startScan = useCallback(() => {
    if (wifi) scan(transformTraitInstanceToMetadata(panelId, wifi));
  }, [wifi, panelId, scan]);

  // No scan while the password screen lies on top: a panel that is changing networks can't answer.
  useEffect(() => {
    // `startScan` gets a new identity when `wifi` or `panelId` changes, and that is what repeats
    // the scan.
    if (isShown) startScan();
  }, [isShown, startScan]);

  return { candidates, isScanning, hasScanned: !isIdle && !isScanning, startScan };
}
