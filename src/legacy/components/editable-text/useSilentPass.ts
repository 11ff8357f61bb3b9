import { type RefObject, useEffect, useRef, useState } from 'react';
import { TextInput } from 'react-native';

/** An input that has just lost the focus, or has just become editable, can't be focused sooner than this. */
export const FOCUS_DELAY = 100;
/**
 * How long a pass waits for the input to report its caret. A read-only input never does, nor does
 * one whose caret is at the start already.
 */
const PASS_LIMIT = 300;

type Selection = { start: number; end: number };

/**
 * Android leaves an input scrolled to where its caret was. A silent pass focuses the input once
 * more, without caret or keyboard, puts the caret at the start and gives up the focus.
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
