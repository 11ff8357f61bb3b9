import { useEffect, useEffectEvent, useRef } from 'react';
import { closeSheet } from '@/shell/sheets';

/**
 * For a sheet whose opener waits for an answer. The opener gets it when the sheet closes: the
 * choice given to `closeWith`, or `withoutChoice` if the sheet was closed in any other way.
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
