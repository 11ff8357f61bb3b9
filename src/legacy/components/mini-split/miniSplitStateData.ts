/*
 * Turns the state of a mini-split into the text, colour, icon and press action of its card. The
 * press actions first select the card's mini-split in the shared selection, then open the screen
 * or page that can help. What a reconnecting press does depends on why the connection was lost,
 * which the card passes in beside its state.
 */
import { SentryService } from '@/core/crashReports';
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { PaletteTavelin } from '@/legacy/components/theme';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { ApiConnectionState } from '@/store/miniSplits';
import { buildTranslate } from '@/texts/legacy';
import { openKumoCloud } from './miniSplitCloud';
import { MiniSplitStates } from './miniSplitStates';
import type { SelectedMiniSplitInfo } from './selectedMiniSplit';

export const miniSplitStatesText = buildTranslate('screens.KindraSettings.miniSplitStates');

/** A card's mini-split, and what its actions need. */
interface Card extends SelectedMiniSplitInfo {
  /**
   * Read only by the reconnect action, to choose between signing in again and troubleshooting.
   */
  apiConnectionState?: ApiConnectionState;
  openBrowser: (address: string) => void;
}

export interface MiniSplitStateData {
  text: string;
  textStyle: { color: string };
  icon?: {
    iconKey: typeof CustomIconKey.ADD_ROUNDED_ICON | typeof CustomIconKey.ROUND_CHECK;
    gap: number;
  };
  /**
   * Left out when a press has nothing to do, as for a connected mini-split.
   */
  onPressCallback?: () => void;
}

const connectToWexoCallback =
  ({ spaceId, applianceId, setSelectedMiniSplitInfo }: Card) =>
  () => {
    // Selected before navigating, so that whatever follows the connection already knows which
    // mini-split it belongs to.
    setSelectedMiniSplitInfo({ spaceId, applianceId });
    NavigationService.navigate(Routes.CONNECT_TO_MINI_SPLIT, { applianceId, spaceId });
  };

/**
 * A refused sign-in opens the maker's sign-in page again, and a silent unit leads to
 * troubleshooting. For any other connection state the press only sends a report, so a new kind of
 * lost connection needs a branch here.
 */
const getReconnectToWexoCallback =
  ({ spaceId, applianceId, setSelectedMiniSplitInfo, apiConnectionState, openBrowser }: Card) =>
  async () => {
    const miniSplitInfo = { spaceId, applianceId };
    setSelectedMiniSplitInfo(miniSplitInfo);
    if (apiConnectionState === ApiConnectionState.DEVICE_AUTHENTICATION_ERROR) {
      await openKumoCloud(openBrowser);
    } else if (apiConnectionState === ApiConnectionState.TIMEOUT_NO_RESPONSE) {
      NavigationService.navigate(Routes.MINI_SPLIT_TROUBLESHOOT, {
        miniSplitInfo,
        fromDiscoveryProcess: false,
      });
    } else {
      SentryService.captureException(
        new Error('[VELMAR unit trait]: API connection state not handled'),
      );
    }
  };

const plus = { iconKey: CustomIconKey.ADD_ROUNDED_ICON, gap: 6 };

/** What a state shows on its card, and what a press does. */
export function getMiniSplitStateData(card: Card, state?: MiniSplitStates): MiniSplitStateData {
  switch (state) {
    case MiniSplitStates.CONNECTED:
      return {
        text: miniSplitStatesText('connected'),
        textStyle: { color: PaletteTavelin.white100 },
        icon: { iconKey: CustomIconKey.ROUND_CHECK, gap: 10 },
      };
    // Still leads to the connect screen, so a homeowner can change a brand that was set to another
    // maker. It has no plus icon, unlike the other states that can be pressed.
    case MiniSplitStates.NOT_COMPATIBLE:
      return {
        text: miniSplitStatesText('notCompatible'),
        textStyle: { color: PaletteTavelin.gray600 },
        onPressCallback: connectToWexoCallback(card),
      };
    case MiniSplitStates.RECONNECT_TO_WEXO:
      return {
        text: miniSplitStatesText('reconnectToWEXO'),
        textStyle: { color: PaletteTavelin.orange300 },
        icon: plus,
        onPressCallback: getReconnectToWexoCallback(card),
      };
    // Covers `CONNECT` and also an undefined state, so a caller that shouldn't show "connect" for
    // an unknown state has to hide the text itself.
    default:
      return {
        text: miniSplitStatesText('connect'),
        textStyle: { color: PaletteTavelin.green100 },
        icon: plus,
        onPressCallback: connectToWexoCallback(card),
      };
  }
}
