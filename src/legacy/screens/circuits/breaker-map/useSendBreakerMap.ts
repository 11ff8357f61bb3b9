/*
 * Sends one request per panel and folds the answers into a single outcome. Mounting asks for the
 * contact info, from which point the address is read from the store. A tap on send starts a round
 * with its own record of open panels, and the round ends with the last success or the first
 * failure.
 */
import { useEffect, useRef, useState } from 'react';
import { getContactInfo } from '@/legacy/api/operations/getContactInfo';
import { sendBreakerSchedule } from '@/legacy/api/operations/sendBreakerSchedule';
import { tellLostConnection } from '@/shell/graphql/requestErrors';
import { useCloseOwnModal } from '@/shell/hooks';
import { showDropdown } from '@/store/alert';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  allPanelIdsInBuildingSelector,
  buildingIdSelector,
  emailSelector,
  mostUpstreamPanelIdSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';

const THROTTLE = 2000;

export const translate = buildTranslate('screens.Circuits.SendBreakerMap');

/** E-mails the map of each of the home's panels, then closes the modal and says whether it worked. */
export function useSendBreakerMap() {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  const mainPanelId = useAppSelector(mostUpstreamPanelIdSelector);
  const panelIds = useAppSelector(allPanelIdsInBuildingSelector);
  const email = useAppSelector(emailSelector) ?? '';
  const [isSending, setIsSending] = useState(false);

  // Runs again if the building or its main panel changes while the modal is open.
  useEffect(() => {
    dispatch(getContactInfo({ variables: { buildingId, panelId: mainPanelId } }));
  }, [dispatch, buildingId, mainPanelId]);

  const closeModal = useCloseOwnModal();

  // Sending is switched off first, because the early return below leaves the modal open and its
  // button must work again for another try. Otherwise the dropdown is shown and the modal closes.
  const end = (type: 'success' | 'error', error?: unknown) => {
    setIsSending(false);
    if (type === 'error' && tellLostConnection(error)) return;
    const title = translate(`${type}Title`);
    dispatch(showDropdown({ type, title, message: translate(`${type}Message`, { email }) }));
    closeModal();
  };

  // A ref changes at once, while `isSending` stays false in the current closure until the next
  // render. A second tap before that render is stopped here.
  const quietUntil = useRef(0);
  const send = () => {
    // A double tap mustn't send a second e-mail.
    if (isSending || Date.now() < quietUntil.current) return;
    quietUntil.current = Date.now() + THROTTLE;
    setIsSending(true);
    // With panels house and cottage, the first answer leaves one entry and the second leaves none,
    // which is success. A failed panel is never removed, so a round with a failure can't also
    // report success.
    const waiting = new Set(panelIds);
    let hasFailed = false;
    for (const panelId of panelIds) {
      dispatch(
        sendBreakerSchedule({
          variables: {
            panelId,
            sendToInstaller: false,
            sendToHomeowners: true,
            sendToEmails: [email],
          },
          onComplete: () => {
            waiting.delete(panelId);
            if (!waiting.size) end('success');
          },
          // Just the first failure of a round is told, so two failing panels give one message.
          onError: (error) => {
            if (!hasFailed) end('error', error);
            hasFailed = true;
          },
          alerts: 'never',
        }),
      );
    }
  };

  return { email, isSending, send };
}
