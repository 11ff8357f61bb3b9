import { useRef } from 'react';

/** Sends a save at once, or after the one before it: so the service keeps the newer one. */
export function useInTurn() {
  const last = useRef<Promise<void>>(undefined);
  return (send: (onEnd: () => void) => void) => {
    const start = () => new Promise<void>(send);
    const own = last.current?.then(start) ?? start();
    last.current = own;
    own.then(() => {
      if (last.current === own) last.current = undefined;
    });
  };
}
