import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { awaitLinkingAnswer } from '@/legacy/navigation/deepLinks/accountLinking';
import { readLink } from '@/shell/deepLinkFormats';
import { useLatestCallback } from '@/shell/hooks';
import { ExternalRoutes } from '@/shell/routes';
import { setLoading } from '@/store/app';
import { useAppDispatch } from '@/store/hooks';

export const SmartcarDeeplinkErrors = {
  ACCESS_DENIED: 'access_denied',
  VEHICLE_INCOMPATIBLE: 'vehicle_incompatible',
  INVALID_SUBSCRIPTION: 'invalid_subscription',
} as const;

/** What a screen does with the answer of the vehicle service's pages. */
export interface SmartcarAnswers {
  onCode: (code?: string) => void;
  onError: (error: string, errorDescription?: string) => void;
}

/**
 * Waits for the link with which the vehicle service's pages end. Anybody can make such a link, so
 * only one answer is accepted, only for a page that this screen has opened, and only while the
 * screen is in front.
 */
export function useSmartcarSubmitCodeListener({ onCode, onError }: SmartcarAnswers) {
  const dispatch = useAppDispatch();
  const endWaiting = useRef<() => void>(undefined);
  const stopListening = () => endWaiting.current?.();
  useFocusEffect(useCallback(() => () => endWaiting.current?.(), []));

  const tellCode = useLatestCallback(onCode);
  const tellError = useLatestCallback(onError);
  const listenTo = (address: string) => {
    endWaiting.current = awaitLinkingAnswer(ExternalRoutes.SMART_CAR, {
      state: readLink(address).state,
      onAnswer({ code, error, errorDescription }) {
        stopListening();
        if (!error) return tellCode(code);
        dispatch(setLoading({ connectingToSmartCar: false }));
        tellError(error, errorDescription);
      },
    });
  };

  return { listenTo, stopListening };
}
