/*
 * Runs a countdown on a focused screen and opens the priorities tutorial at its end, unless
 * openNow comes first.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { openPrioritiesModal } from '@/legacy/components/backup-tutorial/openPrioritiesModal';
import { useAppSelector } from '@/store/hooks';
import { showBackupPrioritiesTutorialSelector } from '@/store/selectors';

const WAIT = 4000;

/** Until the tutorial has been seen, it opens after a few seconds, or when `openNow` is called. */
export function useShowTutorialModal(): [isWaiting: boolean, openNow: () => void] {
  const isDue = useAppSelector(showBackupPrioritiesTutorialSelector);
  const [isWaiting, setIsWaiting] = useState(false);
  useFocusEffect(
    useCallback(() => {
      setIsWaiting(isDue);
      // Losing the focus ends the wait. Coming back after 3 seconds starts the full 4 seconds
      // again.
      return () => setIsWaiting(false);
    }, [isDue]),
  );

  const openNow = () => {
    if (!isWaiting) return;
    // Cleared before the modal opens, so a second call does nothing and the effect below cancels
    // its timer.
    setIsWaiting(false);
    openPrioritiesModal();
  };
  // Lets the timer call the latest openNow without restarting on each render.
  const onTime = useEffectEvent(openNow);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => onTime(), WAIT);
    return () => clearTimeout(timer);
  }, [isWaiting]);

  return [isWaiting, openNow];
}
