/*
 * Holds a queued link until linking is ready, whichever of the two comes first, then opens it and
 * empties the queue.
 */
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { openAppLink } from '@/platform/appLinks';
import { setDeeplinkQueue } from '@/store/app';
import { deeplinkingInitializedSelector, deeplinkQueueSelector } from '@/store/selectors';

/** Opens the link that arrived before the app could follow links. */
export function useDeepLinkQueue(): void {
  const dispatch = useDispatch();
  const link = useSelector(deeplinkQueueSelector);
  const { linking: isReady } = useSelector(deeplinkingInitializedSelector);
  useEffect(() => {
    if (!isReady || !link) return;
    openAppLink(link);
    // Without this, the same link would open again at the next mount.
    dispatch(setDeeplinkQueue(undefined));
  }, [dispatch, isReady, link]);
}
