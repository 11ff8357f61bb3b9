import type { IconName } from '@/ui-kit';
import { stateResetFunctions, type Update } from './slice';

/** The first priority that has a banner hides the others. */
export const BANNER_PRIORITIES = ['ephemeral', 'kindra'] as const;
export const EPHEMERAL_MILLIS = 10_000;

export type BannerPriority = (typeof BANNER_PRIORITIES)[number];

export interface BannerItem {
  icon: IconName;
  label: string;
  onPress?: () => void;
  testID?: string;
}

type Timer = ReturnType<typeof setTimeout>;

export interface BannerHandle {
  priority: BannerPriority;
  id: number;
  timeoutId?: Timer;
}

interface Banners extends Record<BannerPriority, Record<number, BannerItem>> {
  lastId: number;
  /** Dark while a banner lays its white strip under the status bar. */
  statusBarStyle: 'light-content' | 'dark-content';
}

export const bannerInitialState: Banners = {
  ephemeral: {},
  kindra: {},
  lastId: 0,
  statusBarStyle: 'light-content',
};

export interface BannerSlice extends Banners {
  showBanner(priority: BannerPriority, item: BannerItem): BannerHandle;
  removeBanner(handle: BannerHandle): void;
  getActiveBanner(): BannerItem | undefined;
  resetBanners(): void;
}

/** Whole-number keys list in ascending order, so the last of a priority is its newest. */
export const findActiveBanner = (banners: Banners): BannerItem | undefined =>
  BANNER_PRIORITIES.map((priority) => Object.values(banners[priority]).at(-1)).find(Boolean);

const followStatusBar = (banner: Banners) => {
  banner.statusBarStyle = findActiveBanner(banner) ? 'dark-content' : 'light-content';
};

/** Removes the ephemeral banners, which are about the home that the user has just left. */
export function dropPassingBanners(banner: Banners): void {
  banner.ephemeral = {};
  followStatusBar(banner);
}

type State = { banner: BannerSlice };

export function createBannerSlice(set: Update<State>, get: () => State): BannerSlice {
  const timers = new Map<number, Timer>();

  function showBanner(priority: BannerPriority, item: BannerItem): BannerHandle {
    const id = get().banner.lastId + 1;
    set(({ banner }) => {
      banner[priority][id] = item;
      banner.lastId = id;
      followStatusBar(banner);
    });
    if (priority !== 'ephemeral') return { priority, id };
    const timeoutId = setTimeout(() => removeBanner({ priority, id }), EPHEMERAL_MILLIS);
    timers.set(id, timeoutId);
    return { priority, id, timeoutId };
  }

  function removeBanner({ priority, id }: BannerHandle): void {
    clearTimeout(timers.get(id));
    timers.delete(id);
    set(({ banner }) => {
      delete banner[priority][id];
      followStatusBar(banner);
    });
  }

  function resetBanners(): void {
    // The ids begin again, so a timer left running would remove a later banner.
    for (const timer of timers.values()) clearTimeout(timer);
    timers.clear();
    set(({ banner }) => void Object.assign(banner, bannerInitialState));
  }
  stateResetFunctions.add(resetBanners);

  return {
    ...bannerInitialState,
    showBanner,
    removeBanner,
    getActiveBanner: () => findActiveBanner(get().banner),
    resetBanners,
  };
}
