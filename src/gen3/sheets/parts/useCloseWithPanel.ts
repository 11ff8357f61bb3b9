import { useEffect } from 'react';
import { appState } from '@/gen3/state/appState';
import { panelIdSelector } from '@/gen3/state/selectors';
import { closeSheet } from '@/shell/sheets';

/** Closes a form when another panel becomes current: what was typed for one must not be saved to the next. */
export function useCloseWithPanel(): void {
  useEffect(
    () =>
      appState.subscribe((now, before) => {
        const panelId = panelIdSelector(before);
        if (panelId && panelId !== panelIdSelector(now)) closeSheet();
      }),
    [],
  );
}
