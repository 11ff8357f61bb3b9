import { useEffect, useRef } from 'react';
import { useStore } from 'zustand';
import { closeSheet, sheetState } from '@/shell/sheets';

type Answer = (isConfirmed: boolean) => void;

/**
 * Makes what a sheet answers to. It is answered once, for as long as the caller is on the screen;
 * when the caller goes, the sheet goes with it and its answer counts for nothing.
 */
export function useConfirmation(): (answer: Answer) => Answer {
  const awaited = useRef<Answer>(undefined);
  const isSheetOpen = useStore(sheetState, ({ stack }) => stack.length > 0);

  // A sheet answers as it goes, ahead of this. One that is closed before its code has loaded can't.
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

  return (answer) => {
    const answerOnce: Answer = (isConfirmed) => {
      if (awaited.current !== answerOnce) return;
      awaited.current = undefined;
      answer(isConfirmed);
    };
    awaited.current = answerOnce;
    return answerOnce;
  };
}
