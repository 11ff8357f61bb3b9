/*
 * Adds developer menu entries that show two kinds of banner and clear them again. Each handle
 * returned by showBanner goes to the front of a list in a ref, so clearing works from the newest
 * back.
 */
import { useRef } from 'react';
import { appState } from '@/gen3/state/appState';
import { bannerActionsSelector } from '@/gen3/state/selectors';
import type { BannerHandle } from '@/gen3/state/slices/banner';
import { useDevSettings } from './useDevSettings';

/**
 * Reads the store at the moment of the call, without subscribing the component to it.
 */
const actions = () => bannerActionsSelector(appState.getState());

/** Lets a developer show and clear banners from the developer menu. */
export function useSampleBanners(): void {
  const newestFirst = useRef<BannerHandle[]>([]);

  const showEphemeral = () => {
    newestFirst.current.unshift(
      actions().showBanner('ephemeral', {
        icon: 'flashOn',
        label:
          'Banner with a long string to verify text does not exceed a single-line and ellipsis show up',
        testID: 'ephemeral',
      }),
    );
  };
  // The number counts the handles of both kinds still held, so after one ephemeral banner the
  // first label reads "Kindra event 2".
  const showKindra = () => {
    newestFirst.current.unshift(
      actions().showBanner('kindra', {
        icon: 'kindraBlack',
        label: `Kindra event ${newestFirst.current.length + 1}`,
        onPress: () => {},
        testID: 'kindra',
      }),
    );
  };
  const clearLast = () => {
    const newest = newestFirst.current.shift();
    if (newest) actions().removeBanner(newest);
  };

  useDevSettings([
    { title: 'Show Ephemeral banner', callback: showEphemeral },
    { title: 'Show Kindra banner', callback: showKindra },
    { title: 'Clear last banner', callback: clearLast },
  ]);
}
