/*
 * Builds the two choices of the connect screen and what a press on each does. Mitsubishi either
 * opens the sign-in or has the panel search for units, and stores the brand only after that search
 * was accepted. The other choice needs no search: it leaves at once, stores the brand and then
 * scrolls the settings to the circuit.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import {
  openKumoCloud,
  setMiniSplitBrand,
  syncZones,
} from '@/legacy/components/mini-split/miniSplitCloud';
import { leaveConnectScreen } from '@/legacy/components/mini-split/miniSplitNavigation';
import type { MiniSplitInfo } from '@/legacy/components/mini-split/selectedMiniSplit';
import { tellInAlert } from '@/shell/graphql/requestErrors';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { VelmarGroupState } from '@/store/miniSplits';
import { MiniSplitBrands } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('screens.ConnectToMiniSplit.options');

export interface MiniSplitOption {
  /** May contain a line break. */
  title: string;
  subtitle: string;
  /** The screen stays busy until the returned promise has settled. */
  onPress: () => void | Promise<void>;
}

interface Connecting {
  dispatch: Dispatch;
  miniSplit: MiniSplitInfo;
  home: string;
  panelId: string;
  groupStateType?: VelmarGroupState;
  openBrowser: (address: string) => void;
}

const getMitsubishiCallback =
  ({ dispatch, miniSplit, home, panelId, groupStateType, openBrowser }: Connecting) =>
  async () => {
    // An undefined state, as before the panel has reported, also leads to the sign-in.
    if (groupStateType !== VelmarGroupState.AUTHENTICATION_TOKEN_PERSISTED) {
      await openKumoCloud(openBrowser);
      return;
    }
    try {
      await syncZones(panelId);
    } catch (error) {
      tellInAlert(error);
      SentryService.captureException(error);
      // Stopping here keeps the connect screen open for another try and the brand unset.
      return;
    }
    leaveConnectScreen();
    dispatch(setMiniSplitBrand(miniSplit, MiniSplitBrands.MITSUBISHI, { home }));
  };

function scrollSettingsTo(spaceId: string): void {
  // The brand is stored after the screen was left, so by then the user may be elsewhere; the
  // params are meant for the settings only.
  if (NavigationService.getActiveRoute()?.name !== Routes.KINDRA_SETTINGS) return;
  // The flag is cleared as well, because useScrollToSpecificBreaker ignores spaceIdToScroll while
  // it is true.
  NavigationService.setParams({ spaceIdToScroll: spaceId, fromMiniSplitDetection: false });
}

const otherMiniSplitCallback =
  ({ dispatch, miniSplit }: Connecting) =>
  () => {
    leaveConnectScreen();
    dispatch(
      setMiniSplitBrand(miniSplit, MiniSplitBrands.OTHER, {
        onCompleted: () => scrollSettingsTo(miniSplit.spaceId),
      }),
    );
  };

export const getMiniSplitOptions = (connecting: Connecting): MiniSplitOption[] => [
  {
    title: translate('mitsubishi.title'),
    subtitle: translate('mitsubishi.subtitle'),
    onPress: getMitsubishiCallback(connecting),
  },
  {
    title: translate('other.title'),
    subtitle: translate('other.subtitle'),
    onPress: otherMiniSplitCallback(connecting),
  },
];
