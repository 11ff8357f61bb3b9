import { useEffect, useRef } from 'react';
import { useStore } from 'zustand';
import { closeSheet, sheetState } from '@/shell/sheets';

type Answer = (isConfirmed: boolean) => void;

/**
 * Opens a sheet and waits for its answer. When the caller unmounts, the sheet closes and no answer
 * comes any more.
 */
export function useConfirmation(): (open: (answer: Answer) => void) => Promise<boolean> {
  const awaited = useRef<Answer>(undefined);
  const isSheetOpen = useStore(sheetState, ({ stack }) => stack.length > 0);

  // A sheet answers as it closes, before this runs. A sheet that closes before its code has loaded
  // can't answer, which counts as a no.
  useEffect(() => {
    if (!isSheetOpen) awaited.current?.(false);
  }, [isSheetOpen]);

  useEffect(
    () => () => {
      if (awaited.current) closeSheet();
      awaited.current = undefined;
    },
    [],
  );

  return (open) =>
    new Promise((resolve) => {
      const answer: Answer = (isConfirmed) => {
        if (awaited.current !== answer) return;
        awaited.current = undefined;
        resolve(isConfirmed);
      };
      awaited.current = answer;
      open(answer);
    });
}
