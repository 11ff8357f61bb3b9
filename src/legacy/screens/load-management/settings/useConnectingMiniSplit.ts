/*
 * Tracks a mini-split while it is being connected and then moves its circuit to the end of the
 * order. A successful connection leads to putLast, which sends the new numbers, and from there to
 * announce, which reloads the list, shows a message and scrolls to the circuit. While isConnecting
 * is set the way back is closed, so the failing branches call stop as well.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { sleep } from '@/core/utilities';
import { miniSplitConnectedAlertTexts } from '@/legacy/components/mini-split/useMiniSplitConnected';
import { useMiniSplitConnection } from '@/legacy/components/mini-split/useMiniSplitConnection';
import { updateHeader } from '@/legacy/navigation/headers/headerEvents';
import { showGenericErrorAlert } from '@/shell/alerts';
import { useLatestCallback, useOwnScreen } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { showDropdown } from '@/store/alert';
import { INITIAL_SCROLL_SAFETY_DELAY_MS, ON_CONNECTED_MINI_SPLIT_SAFETY_DELAY } from './constants';
import { setHigherPriorityToSpace } from './priorities';
import { updateSpacesPlmSettings } from './requests';
import type { Priorities } from './usePriorities';

/** Follows a mini-split from its sign-in until its circuit stands last in the order. */
export function useConnectingMiniSplit(
  { panelId, spacesPlmData, allSpaces, order, load }: Priorities,
  scrollToSpace: (spaceId: string) => void,
) {
  const { tell } = useOwnScreen();
  const [isConnecting, setConnecting] = useState(false);
  const start = () => setConnecting(true);
  const stop = () => setConnecting(false);
  // The scroll comes after a reload and two waits, so it should use the function of the latest
  // render, not the one from when the connection began.
  const scrollToNewSlot = useLatestCallback(scrollToSpace);

  async function announce(spaceId: string) {
    // The new order is already saved at this point. If it can't be read again, the message and the
    // scroll are left out.
    if (!(await load())) return stop();
    // load resolves before the new rows show, and this wait gives them time to appear.
    await sleep(ON_CONNECTED_MINI_SPLIT_SAFETY_DELAY);
    stop();
    const title = miniSplitConnectedAlertTexts('title');
    const message = miniSplitConnectedAlertTexts('message');
    tell(showDropdown({ type: 'success', title, message }));
    await sleep(INITIAL_SCROLL_SAFETY_DELAY_MS);
    scrollToNewSlot(spaceId);
  }

  function putLast(spaceId: string) {
    // Takes allSpaces, not just the listed ones, so that excluded circuits are sent too, with null
    // as their priority.
    const plmSettings = setHigherPriorityToSpace(spaceId, allSpaces, order);
    // The circuit isn't in the order, so there is no place to move it from and nothing is sent.
    if (!plmSettings) {
      showGenericErrorAlert();
      return stop();
    }
    updateSpacesPlmSettings({
      variables: { panelId, plmSettings },
      onComplete: () => announce(spaceId),
      onError: stop,
    });
  }

  const selection = useMiniSplitConnection({
    panelId,
    spacesPlmData,
    onStart: start,
    onStop: stop,
    onConnected: putLast,
  });
  useWayBack(!isConnecting);

  return { isConnecting, selection };
}

function useWayBack(isOpen: boolean) {
  const navigation = useNavigation();
  useEffect(() => {
    // The header's screen is named, since the mini-split's sign-in screen may still be in front.
    updateHeader({ displayLeftComponent: isOpen }, Routes.KINDRA_SETTINGS);
    // undefined gives the gesture back its default, while false switches off swiping back.
    navigation.setOptions({ gestureEnabled: isOpen ? undefined : false });
  }, [navigation, isOpen]);
}
