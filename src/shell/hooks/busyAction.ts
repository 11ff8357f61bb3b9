import { useRef, useState } from 'react';

// Stands outside the hook because the React Compiler skips a function that holds a `finally`.
async function runThen(action: () => unknown, afterwards: () => void): Promise<void> {
  try {
    await action();
  } finally {
    afterwards();
  }
}

/**
 * An action that keeps its button busy until it has ended, and ignores presses meanwhile.
 * The action shows its own failures; what it throws is passed on.
 *
 *     const [save, isSaving] = useBusyAction(() => saveName(name));
 */
export function useBusyAction<Args extends unknown[]>(
  action: (...args: Args) => unknown,
): [run: (...args: Args) => Promise<void>, isBusy: boolean] {
  const [isBusy, setBusy] = useState(false);
  // A second press can arrive before the button has been drawn as busy.
  const isRunning = useRef(false);

  const setRunning = (running: boolean) => {
    isRunning.current = running;
    setBusy(running);
  };

  const run = async (...args: Args) => {
    if (isRunning.current) return;
    setRunning(true);
    await runThen(
      () => action(...args),
      () => setRunning(false),
    );
  };

  return [run, isBusy];
}
