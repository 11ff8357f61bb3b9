import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  UpdatePanelMutation,
  UpdatePanelMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { addOrUpdatePanelData } from '@/store/multiPanels';
import { type Callbacks, homeWorker, watchLatestOfEach, whileLoading } from '../worker';

export const UPDATE_PANEL_NAME = gql<UpdatePanelMutation, UpdatePanelMutationVariables>`
  mutation UpdatePanel($panelId: ID!, $name: String) {
    data: updatePanel(panelId: $panelId, name: $name) {
      panelId
      name
    }
  }
`;

type Payload = { variables: UpdatePanelMutationVariables } & Callbacks;

export const updatePanelName = createAction<Payload>(apiActionsTypes.updatePanelName);

export const updatePanelNameWorker = whileLoading(
  'updatePanelName',
  homeWorker<Payload>(function* ({ variables }, { mutate }) {
    const panel = yield* mutate(UPDATE_PANEL_NAME, variables, { alerts: 'always' });
    if (panel) yield* put(addOrUpdatePanelData(panel));
  }),
);

export const updatePanelNameWatcher = watchLatestOfEach(
  apiActionsTypes.updatePanelName,
  ({ variables }) => variables.panelId,
  updatePanelNameWorker,
);
