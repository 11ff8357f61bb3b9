import { useEffect } from 'react';
import { ignoreDraggedClicks } from './browserDrag';
import type * as phone from './draggedClicks';

export const useNoClickAfterDrag: typeof phone.useNoClickAfterDrag = (view) => {
  useEffect(() => {
    const listening = new AbortController();
    if (view.current instanceof HTMLElement) ignoreDraggedClicks(view.current, listening.signal);
    return () => listening.abort();
  }, [view]);
};
