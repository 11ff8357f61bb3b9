import { useEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';

/** Scrolls to the end of a form, where its error appears: on a small phone it may be out of sight. */
export function useScrollToError(error?: string) {
  const form = useRef<ScrollView>(null);
  useEffect(() => {
    if (error) form.current?.scrollToEnd();
  }, [error]);
  return form;
}
