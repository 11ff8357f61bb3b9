import { emptyCallback } from '@/core/utilities';
import type {
  setPanelStateMutation,
  setPanelStateMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest, type RequestError } from '@/shell/graphql/request';
import type { AppDispatch } from '@/store';
import { forgetStates } from '@/store/circuitStates';
import { type MultiPanelData, updatePanelData } from '@/store/multiPanels';
import { PanelState } from '@/store/onboarding';
import { userSpaces } from '../api/operations/getUserSpaces';
import { wexoDriveInformation } from '../api/operations/getWexoDriveInformation';

export const SET_PANEL_STATE = gql<setPanelStateMutation, setPanelStateMutationVariables>`
  mutation setPanelState($panelId: ID!, $state: PanelState!) {
    data: setPanelState(panelId: $panelId, state: $state) {
      state
    }
  }
`;

type State = MultiPanelData['state'];

interface GridConnectionChange {
  variables: {
    panelId: string;
    buildingId: string;
    /** The panel's state before the change. */
    panelState: State;
    hasWexoDrive?: boolean;
  };
  onComplete?: (state: State) => void;
  onError?: (error: RequestError) => void;
}

/** Takes a panel off the grid, or back onto it. The request layer tells of a failure. */
export async function connectOrDisconnectGrid(
  dispatch: AppDispatch,
  { variables, onComplete, onError }: GridConnectionChange,
): Promise<void> {
  const { panelId, buildingId, panelState, hasWexoDrive } = variables;
  const isOnGrid = panelState === PanelState.ON_GRID;
  dispatch(forgetStates());
  const panel = await makeRequest({
    document: SET_PANEL_STATE,
    variables: { panelId, state: isOnGrid ? PanelState.ISLANDED : PanelState.ON_GRID },
    context: { alerts: 'always' },
    onError: onError ?? emptyCallback,
  });
  // The panel may have switched even if no answer came.
  dispatch(userSpaces.getUserSpacesOnce({ variables: { buildingId }, alerts: 'never' }));
  if (!panel) return;
  onComplete?.(panel.state);
  if (hasWexoDrive) {
    dispatch(
      wexoDriveInformation.getWexoDriveInformationOnce({
        variables: { buildingId },
        alerts: 'never',
      }),
    );
  }
  dispatch(updatePanelData({ panelId, state: panel.state }));
}
