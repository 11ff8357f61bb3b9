import { useEffect, useRef } from 'react';
import { ModalHandler } from '../modals';

/** For a modal's content: closes this modal only. By the time of a late answer another may have its place. */
export function useCloseOwnModal(): () => void {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return () => {
    if (isOpen.current) ModalHandler.close();
  };
}
