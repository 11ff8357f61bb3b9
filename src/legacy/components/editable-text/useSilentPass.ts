import { type RefObject, useEffect, useRef, useState } from 'react';
import { TextInput } from 'react-native';

/** An input that has only just lost the focus, or become editable, doesn't take it yet. */
export const FOCUS_DELAY = 100;
/** An input that is read-only, or whose caret is at the start already, reports nothing. */
const PASS_LIMIT = 300;

type Selection = { start: number; end: number };

/**
 * Android leaves an input scrolled to where its caret was. The pass gives it the focus once more,
 * without caret or keyboard, puts the caret at the start and lets go.
 */
export function useSilentPass(
  input: RefObject<TextInput | null>,
  select: (selection?: Selection) => void,
) {
  const isResettingScroll = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isSilent, setSilent] = useState(false);

  useEffect(() => () => clearTimeout(timer.current), []);

  function end() {
    if (!isResettingScroll.current) return;
    clearTimeout(timer.current);
    isResettingScroll.current = false;
    setSilent(false);
    select(undefined);
  }

  /** The input's blur event then ends the pass. */
  function letGo() {
    if (input.current?.isFocused()) input.current.blur();
    else end();
  }

  function start() {
    isResettingScroll.current = true;
    setSilent(true);
    timer.current = setTimeout(() => {
      // The homeowner has moved on to another field, which must keep the focus.
      if (TextInput.State.currentlyFocusedInput()) return end();
      input.current?.focus();
      select({ start: 0, end: 0 });
      timer.current = setTimeout(letGo, PASS_LIMIT);
    }, FOCUS_DELAY);
  }

  return { isSilent, isRunning: () => isResettingScroll.current, start, letGo, end };
}
