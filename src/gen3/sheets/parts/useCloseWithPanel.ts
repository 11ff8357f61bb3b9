import { useEffect } from 'react';
import { appState } from '@/gen3/state/appState';
import { panelIdSelector } from '@/gen3/state/selectors';
import { closeSheet } from '@/shell/sheets';

/** For a form that saves to the current panel: what was typed for one must not reach the next. */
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
