/*
 * Offers to email the current panel's breaker map to the user. The store's request runs the
 * sending, and its state shows as loading on the button. On success the BreakerMapSent message is
 * told through a callback, while the cancel button and the sheet's onClose serve to leave without
 * sending.
 */
import { useAppState } from '@/gen3/state/appState';
import { useGetUserEmail } from '@/gen3/state/graphql/user';
import { RequestState } from '@/gen3/state/requestState';
import { sendBreakerMapSelector } from '@/gen3/state/selectors';
import { closeSheet } from '@/shell/sheets';
import { MessageSheet } from '@/shell/sheets/MessageSheet';
import { useTranslation } from '@/texts/gen3';
import { Box, Button } from '@/ui-kit';
import { CancelButton } from '../parts/NoticeSheet';
import { prepareToTell } from '../parts/tellDone';
import { useRequestOutcome } from '../parts/useRequestOutcome';
import { BreakerMapPicture } from './BreakerMapPicture';

const ID = 'send-breaker-map-sheet';

export function SendBreakerMap() {
  const { t } = useTranslation();
  // The address is for display in the subtitle; the request isn't given it.
  const userEmail = useGetUserEmail().data?.currentUser?.email ?? '';
  const { breakerMapRequestState, sendBreakerMapRequest, resetSendBreakerMapRequestState } =
    useAppState(sendBreakerMapSelector);
  // No onComplete is passed here, because the follow-up to a success is the callback given to the
  // request in send.
  useRequestOutcome({
    getState: ({ panelState }) => panelState.breakerMapRequestState,
    reset: resetSendBreakerMapRequestState,
  });

  function send() {
    // Prepared at the press, before the request starts, and called later from the request's
    // callback. Keep this order: the callback must use what was prepared then.
    const tell = prepareToTell();
    sendBreakerMapRequest(() => tell('BreakerMapSent'));
  }

  return (
    <MessageSheet
      testID={ID}
      title={t('panelView.sendBreakerMap.title')}
      subtitle={t('panelView.sendBreakerMap.subtitle', { userEmail })}
      picture={
        <Box flexGrow={1} alignItems="center" justifyContent="center" paddingVertical={20}>
          <BreakerMapPicture testID={`${ID}-breaker-map-image`} />
        </Box>
      }
      onClose={closeSheet}
    >
      <Button
        testID={`${ID}-footer-send-breaker-map-button`}
        variant="primary"
        label={t('panelView.sendBreakerMap.sendBreakerMap')}
        loading={breakerMapRequestState === RequestState.InProgress}
        onPress={send}
      />
      <CancelButton testID={`${ID}-footer-cancel-button`} variant="secondary" />
    </MessageSheet>
  );
}
