import { SendBreakerMapRequest_RecipientsType as RecipientsType } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import type { TraitInfo } from '@/messages/io/wexo/traits/common/common';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { makeChange } from '@/shell/queryClient';
import {
  callGrpcOnce,
  MobileFrontendServiceMethods,
  sendTraitSetRequest,
} from '@/trait-client/gen3';
import { RequestState } from '../requestState';
import { type BreakerDetailsSlice, breakerDetailsInitialState } from './breakerDetails';
import { stateResetFunctions, type Update } from './slice';

export interface PanelData {
  serialNumber: string;
  panelName: string;
  panelTraitInfo: Required<TraitInfo>;
}

interface Panels {
  /** Holds one panel: the current one, as soon as its states have arrived. */
  panels: Record<string, PanelData>;
  /** Empty while no panel is current. */
  panelResourceId: string;
}

interface Choice {
  /** Whether the user has opened the current panel, or one of its breakers. */
  isPanelOpen: boolean;
}

interface Requests {
  breakerMapRequestState: RequestState;
  setPanelNameRequestState: RequestState;
}

export const panelInitialState: Panels & Choice & Requests = {
  panels: {},
  panelResourceId: '',
  isPanelOpen: false,
  breakerMapRequestState: RequestState.Pending,
  setPanelNameRequestState: RequestState.Pending,
};

export interface PanelSlice extends Panels, Choice, Requests {
  /** For the current panel, unless another is named. */
  setPanelData(data: PanelData, panelId?: string): void;
  /** Opens a panel. It stays current until it is closed. */
  setPanelResourceId(panelId: string): void;
  /** Closes the open panel, and makes the home's first one current. */
  returnToPanel(firstPanelId: string): void;
  setPanelState(state: Panels): void;
  /** Has the breaker map e-mailed to the user. Never rejects: the request state tells the outcome. */
  sendBreakerMapRequest(onSent?: () => void): Promise<void>;
  resetSendBreakerMapRequestState(): void;
  /** Never rejects: the request state tells the outcome. */
  sendSetPanelNameRequest(name: string): Promise<void>;
  resetSetPanelNameRequestState(): void;
}

type State = { panelState: PanelSlice; breakerDetailsState: BreakerDetailsSlice };

/**
 * Closes the open panel, and makes this one current. If that is another panel, the open breaker is
 * forgotten: its tab number would now mean a breaker of the new panel.
 */
export function replacePanel({ panelState, breakerDetailsState }: State, panelId: string): void {
  panelState.isPanelOpen = false;
  if (panelState.panelResourceId === panelId) return;
  panelState.panelResourceId = panelId;
  Object.assign(breakerDetailsState, breakerDetailsInitialState);
}

export function createPanelSlice(set: Update<State>, get: () => State): PanelSlice {
  const assign = (fields: Partial<Panels & Choice & Requests>) =>
    set(({ panelState }) => void Object.assign(panelState, fields));

  /**
   * For each request, the run whose outcome still counts. If the sheet of an earlier run was
   * closed, that run's outcome must not show in the next sheet.
   */
  let awaited: Partial<Record<keyof Requests, symbol>> = {};

  /** `send` may hand back a change, which is stored in one step with the success. */
  async function request(
    field: keyof Requests,
    send: (panelId: string, panel: PanelData | undefined) => Promise<Partial<Panels>>,
  ): Promise<void> {
    const { panelResourceId: panelId, panels } = get().panelState;
    if (!panelId) return assign({ [field]: RequestState.Canceled });
    const run = Symbol(field);
    awaited[field] = run;
    const outcome = (state: RequestState) => (awaited[field] === run ? { [field]: state } : {});
    assign(outcome(RequestState.InProgress));
    try {
      const change = await makeChange(() => send(panelId, panels[panelId]));
      assign({ ...change, ...outcome(RequestState.Complete) });
    } catch {
      assign(outcome(RequestState.Failed));
    }
  }

  function resetRequest(field: keyof Requests): void {
    awaited[field] = undefined;
    assign({ [field]: RequestState.Pending });
  }

  stateResetFunctions.add(() => {
    awaited = {};
    assign(panelInitialState);
  });

  return {
    ...panelInitialState,
    setPanelData: (data, panelId) =>
      set(({ panelState }) => {
        panelState.panels[panelId ?? panelState.panelResourceId] = data;
      }),
    setPanelResourceId: (panelResourceId) => assign({ panelResourceId, isPanelOpen: true }),
    returnToPanel: (firstPanelId) => set((state) => replacePanel(state, firstPanelId)),
    setPanelState: ({ panels, panelResourceId }) => assign({ panels, panelResourceId }),

    sendBreakerMapRequest: (onSent) =>
      request('breakerMapRequestState', async (panelResourceId) => {
        await callGrpcOnce(MobileFrontendServiceMethods.SendBreakerMap, {
          panelResourceId,
          recipientsType: [RecipientsType.SELF],
        });
        onSent?.();
        return {};
      }),
    resetSendBreakerMapRequestState: () => resetRequest('breakerMapRequestState'),

    sendSetPanelNameRequest: (panelName) =>
      request('setPanelNameRequestState', async (id, panel) => {
        if (!panel) throw new Error(`No record of panel ${id}`);
        const { traitInstanceId, traitMetadata } = panel.panelTraitInfo;
        await sendTraitSetRequest(PanelTrait, {
          payload: PanelTrait.create({ name: panelName }),
          instanceMetadata: {
            traitMetadata,
            instanceMetadata: { resourceId: { id }, traitInstanceId },
          },
        });
        const { panels } = get().panelState;
        // Another panel may have become current meanwhile.
        return panels[id] ? { panels: { [id]: { ...panels[id], panelName } } } : {};
      }),
    resetSetPanelNameRequestState: () => resetRequest('setPanelNameRequestState'),
  };
}
