import { SendBreakerMapRequest_RecipientsType as RecipientsType } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import type { TraitInfo } from '@/messages/io/wexo/traits/common/common';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { callGrpc, MobileFrontendServiceMethods, sendTraitSetRequest } from '@/trait-client';
import { RequestState } from '../requestState';
import { stateResetFunctions, type Update } from './slice';

export interface PanelData {
  serialNumber: string;
  panelName: string;
  panelTraitInfo: Required<TraitInfo>;
}

interface Panels {
  /** Holds the current panel only. */
  panels: Record<string, PanelData>;
  /** Empty while no panel is current. */
  panelResourceId: string;
}

interface Requests {
  breakerMapRequestState: RequestState;
  setPanelNameRequestState: RequestState;
}

export const panelInitialState: Panels & Requests = {
  panels: {},
  panelResourceId: '',
  breakerMapRequestState: RequestState.Pending,
  setPanelNameRequestState: RequestState.Pending,
};

export interface PanelSlice extends Panels, Requests {
  /** For the current panel, unless another is named. */
  setPanelData(data: PanelData, panelId?: string): void;
  setPanelResourceId(panelId: string): void;
  setPanelState(state: Panels): void;
  /** Has the breaker map e-mailed to the user. Never rejects: the request state tells the outcome. */
  sendBreakerMapRequest(): Promise<void>;
  resetSendBreakerMapRequestState(): void;
  /** Never rejects: the request state tells the outcome. */
  sendSetPanelNameRequest(name: string): Promise<void>;
  resetSetPanelNameRequestState(): void;
}

type State = { panelState: PanelSlice };

export function createPanelSlice(set: Update<State>, get: () => State): PanelSlice {
  const assign = (fields: Partial<Panels & Requests>) =>
    set(({ panelState }) => void Object.assign(panelState, fields));

  /** The run whose outcome is still wanted. That of a sheet closed meanwhile must not hit the next. */
  let awaited: Partial<Record<keyof Requests, symbol>> = {};

  /** `send` may hand back a change, which is stored in one step with the success. */
  async function request(
    field: keyof Requests,
    send: (panelId: string) => Promise<Partial<Panels>>,
  ): Promise<void> {
    const panelId = get().panelState.panelResourceId;
    if (!panelId) return assign({ [field]: RequestState.Canceled });
    const run = Symbol(field);
    awaited[field] = run;
    const outcome = (state: RequestState) => (awaited[field] === run ? { [field]: state } : {});
    assign(outcome(RequestState.InProgress));
    try {
      const change = await send(panelId);
      assign({ ...change, ...outcome(RequestState.Complete) });
    } catch (error) {
      console.error(error);
      assign(outcome(RequestState.Failed));
    }
  }

  function resetRequest(field: keyof Requests): void {
    awaited[field] = undefined;
    assign({ [field]: RequestState.Pending });
  }

  function getPanelData(panelId: string): PanelData {
    const data = get().panelState.panels[panelId];
    if (!data) throw new Error(`No record of panel ${panelId}`);
    return data;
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
    setPanelResourceId: (panelResourceId) => assign({ panelResourceId }),
    setPanelState: ({ panels, panelResourceId }) => assign({ panels, panelResourceId }),

    sendBreakerMapRequest: () =>
      request('breakerMapRequestState', async (panelResourceId) => {
        await callGrpc(MobileFrontendServiceMethods.SendBreakerMap, {
          panelResourceId,
          recipientsType: [RecipientsType.SELF],
        });
        return {};
      }),
    resetSendBreakerMapRequestState: () => resetRequest('breakerMapRequestState'),

    sendSetPanelNameRequest: (panelName) =>
      request('setPanelNameRequestState', async (id) => {
        const { traitInstanceId, traitMetadata } = getPanelData(id).panelTraitInfo;
        await sendTraitSetRequest(PanelTrait, {
          payload: PanelTrait.create({ name: panelName }),
          instanceMetadata: {
            traitMetadata,
            instanceMetadata: { resourceId: { id }, traitInstanceId },
          },
        });
        return { panels: { ...get().panelState.panels, [id]: { ...getPanelData(id), panelName } } };
      }),
    resetSetPanelNameRequestState: () => resetRequest('setPanelNameRequestState'),
  };
}
