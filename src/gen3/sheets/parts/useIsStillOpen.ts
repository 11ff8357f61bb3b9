import { useEffect, useRef } from 'react';

/** Asked when a request has ended: by then another sheet may stand in this one's place. */
export function useIsStillOpen(): () => boolean {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return () => isOpen.current;
}
