import { useEffect, useRef } from 'react';
import { ModalEventEmitter, ModalEvents, ModalHandler } from '../modals';
import { useEventListener } from './eventListener';

/** For a modal's content: closes only its own modal. When an answer is late, another one may be open. */
export function useCloseOwnModal(): () => void {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  // This content is taken away only a moment after another modal has opened.
  useEventListener(ModalEventEmitter, ModalEvents.OPEN, () => {
    isOpen.current = false;
  });
  return () => {
    if (isOpen.current) ModalHandler.close();
  };
}
