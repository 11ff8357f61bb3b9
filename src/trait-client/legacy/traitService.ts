import type { Dispatch } from '@reduxjs/toolkit';
import type { VelmarUnitTrait_PowerLimitRequest } from '@/messages/io/wexo/traits/velmar/velmar';
import { setDispatch } from './panelStore';
import { logError } from './reporting';

// The code that talks to the panels loads when the first home is subscribed, not with the app.
const loadPanels = () => import('./panelTraits');
const loadCommands = () => import('./commands');

class PanelService {
  private isFollowingPanels = false;

  /** Called once, when the app starts. */
  setup(dispatch: Dispatch): void {
    setDispatch(dispatch);
  }

  /** Keeps load management and mini-splits of these panels current in the store. */
  subscribeToPanels = async (panelIds: string[]): Promise<void> => {
    this.isFollowingPanels = true;
    await loadPanels()
      .then((panels) => panels.subscribeToPanels(panelIds))
      .catch(logError);
  };

  unsubscribeFromPanels = async (): Promise<void> => {
    if (!this.isFollowingPanels) return;
    await loadPanels()
      .then((panels) => panels.unsubscribeFromPanels())
      .catch(logError);
  };

  // Each command answers with its request id, for `waitForCommandResponse`.

  enableEMSStatus = async (panelId: string): Promise<string> =>
    (await loadCommands()).enableEMSStatus(panelId);

  disableEMSStatus = async (panelId: string): Promise<string> =>
    (await loadCommands()).disableEMSStatus(panelId);

  finishKindraHomeownerConfig = async (panelId: string): Promise<string> =>
    (await loadCommands()).finishKindraHomeownerConfig(panelId);

  velmarUnitPowerLimit = async (
    panelId: string,
    request: VelmarUnitTrait_PowerLimitRequest,
    traitInstanceId: number,
  ): Promise<string> =>
    (await loadCommands()).velmarUnitPowerLimit(panelId, request, traitInstanceId);
}

export const TraitService = new PanelService();

/** The panel's answer to a command: some bytes or nothing. Rejects when it refuses or stays silent. */
export const waitForCommandResponse = async (
  requestId: string,
  timeout?: number,
): Promise<Uint8Array | undefined> =>
  (await loadCommands()).waitForCommandResponse(requestId, timeout);
