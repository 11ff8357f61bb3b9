import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { showGenericErrorAlert } from '@/shell/alerts';
import { type LoadingFlag, useCoSFunnelContext } from './context';
import type { Answer } from './lookUps';

interface Outcomes<Data> {
  /** Whether the funnel can go on with this answer. */
  isUsable: (data: Data) => boolean;
  onFound: (data: Data) => void;
  onUnavailable: () => void;
}

/**
 * A step's request to the service. `waitFor` raises the step's loading flag and returns the
 * request's callbacks. An answer counts only while the step waits for it: going back drops it.
 */
export function useLookUp(flag: LoadingFlag) {
  const navigation = useNavigation();
  const { loadingStates, setCoSFunnelData } = useCoSFunnelContext();
  const isLoading = Boolean(loadingStates[flag]);
  const awaited = useRef<object>(undefined);

  useEffect(() => {
    if (!isLoading) return;
    return () => {
      awaited.current = undefined;
    };
  }, [isLoading]);

  const waitFor = <Data>(outcomes: Outcomes<Data>): Answer<Data> => {
    awaited.current = outcomes;
    setCoSFunnelData({ loadingStates: { [flag]: true } });
    const isAwaited = () => awaited.current === outcomes && navigation.isFocused();
    return {
      onComplete(data) {
        if (!isAwaited()) return;
        // The next step lowers the loading flag when it opens.
        if (outcomes.isUsable(data)) return outcomes.onFound(data);
        setCoSFunnelData({ loadingStates: {} });
        outcomes.onUnavailable();
      },
      onError({ message }) {
        if (!isAwaited()) return;
        setCoSFunnelData({ loadingStates: {} });
        showGenericErrorAlert(message || undefined);
      },
    };
  };

  return { isLoading, waitFor };
}
