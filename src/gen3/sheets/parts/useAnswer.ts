import { useEffect, useEffectEvent, useRef } from 'react';
import { closeSheet } from '@/shell/sheets';

/**
 * For a sheet whose opener waits for an answer. The opener gets exactly one, when the sheet closes:
 * the user's choice, or `withoutChoice` after the backdrop, a drag or the back button.
 */
export function useAnswer(tell: (answer: boolean) => void, withoutChoice: boolean) {
  const answer = useRef(withoutChoice);
  const tellOpener = useEffectEvent(() => tell(answer.current));
  useEffect(() => () => tellOpener(), []);

  return function closeWith(choice: boolean) {
    answer.current = choice;
    closeSheet();
  };
}
