/*
 * Waits for a sign-in code on the shared emitter and passes it to the service for one panel.
 * `onSend` runs first, before the request. An accepted code leaves the connect screen and stores
 * the brand with the building's id; a failure goes to `onError`, back over the emitter, to an
 * alert and to the crash reports.
 */
import { SentryService } from '@/core/crashReports';
import { tellInAlert } from '@/shell/graphql/requestErrors';
import { useEventListener } from '@/shell/hooks';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector, MiniSplitBrands } from '@/store/selectors';
import { sendVelmarAuthCode, setMiniSplitBrand } from './miniSplitCloud';
import { leaveConnectScreen } from './miniSplitNavigation';
import type { MiniSplitInfo } from './selectedMiniSplit';
import { VelmarEventEmitter, VelmarEvents } from './velmarEvents';

interface Steps {
  onSend: () => void;
  onError: () => void;
}

/** Sends the code of a sign-in to the service, even while other screens lie over this one. */
export function useOnVelmarCodeRead(
  panelId: string,
  selectedMiniSplit: MiniSplitInfo,
  { onSend, onError }: Steps,
): void {
  const dispatch = useAppDispatch();
  const home = useAppSelector(buildingIdSelector);

  useEventListener(VelmarEventEmitter, VelmarEvents.AUTH_CODE_SENT, async (code) => {
    onSend();
    try {
      await sendVelmarAuthCode(panelId, code);
    } catch (error) {
      onError();
      VelmarEventEmitter.emit(VelmarEvents.AUTH_CODE_REFUSED);
      tellInAlert(error);
      SentryService.captureExceptionWithScope(error, { action: 'Send Kumo Cloud auth code' });
      // Without this return, a refused code would still leave the connect screen and set the
      // brand.
      return;
    }
    leaveConnectScreen();
    dispatch(setMiniSplitBrand(selectedMiniSplit, MiniSplitBrands.MITSUBISHI, { home }));
  });
}
