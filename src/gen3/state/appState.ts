import { createStore, useStore } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';
import { immer } from 'zustand/middleware/immer';
import { useShallow } from 'zustand/react/shallow';
import { mergeAvoidingArrayFields } from '@/core/utilities/merge';
import { StorageKeys } from '@/shell/services/storage';
import { appStateStorage } from './appStateStorage';
import { type BannerSlice, createBannerSlice } from './slices/banner';
import { type BreakerDetailsSlice, createBreakerDetailsSlice } from './slices/breakerDetails';
import { createInsightsSlice, type InsightsSlice } from './slices/insights';
import { createPanelSlice, type PanelSlice } from './slices/panel';
import { createSiteSlice, type SiteSlice } from './slices/site';
import type { Update } from './slices/slice';
import { createUserSlice, type UserSlice } from './slices/user';

export interface AppState {
  panelState: PanelSlice;
  userState: UserSlice;
  breakerDetailsState: BreakerDetailsSlice;
  banner: BannerSlice;
  siteState: SiteSlice;
  insightsState: InsightsSlice;
}

/** What the user chose or is looking at. What the devices report is in the trait data store. */
export const appState = createStore<AppState>()(
  persist(
    immer((update, get) => {
      // With `persist`, `update` returns a promise. An effect such as `() => setName('')` would
      // return it as its clean-up.
      const set: Update<AppState> = (change) => void update(change);
      return {
        panelState: createPanelSlice(set, get),
        userState: createUserSlice(set),
        breakerDetailsState: createBreakerDetailsSlice(set),
        banner: createBannerSlice(set, get),
        siteState: createSiteSlice(set, get),
        insightsState: createInsightsSlice(set),
      };
    }),
    {
      name: StorageKeys.GEN3_APP_STATE,
      storage: createJSONStorage(() => appStateStorage),
      partialize: ({ userState: { skipBreakerSafetyWallModal } }) => ({
        userState: { skipBreakerSafetyWallModal },
      }),
      merge: (saved, built) => mergeAvoidingArrayFields(built, saved ?? {}),
    },
  ),
);

/** The component draws again only when the result, or a member of it, has changed. */
export const useAppState = <Result>(selector: (state: AppState) => Result): Result =>
  useStore(appState, useShallow(selector));
