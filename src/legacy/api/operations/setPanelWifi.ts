import { createAction } from '@reduxjs/toolkit';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  SetPanelWifiMutation,
  SetPanelWifiMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { type ChangeCallbacks, QuietEnd, watchLatestOfEach, worker } from '../worker';

export const SET_PANEL_WIFI = gql<SetPanelWifiMutation, SetPanelWifiMutationVariables>`
  mutation SetPanelWifi($panelId: ID!, $networkName: String!, $password: String!) {
    data: setPanelWifi(panelId: $panelId, networkName: $networkName, password: $password)
  }
`;

/** The panel answers only after trying the network, and returning to its old one if it had to. */
const JOINING_TIME_LIMIT = 60_000;

type Payload = {
  panelId: string;
  password: string;
  currentNetwork: { networkName: string };
  fromOnboarding?: boolean;
} & ChangeCallbacks<string>;

export const setPanelWifi = createAction<Payload>(apiActionsTypes.setPanelWifi);

/** The panel answers with the network that it uses now: its old one when the new one refused it. */
export const setPanelWifiWorker = worker<Payload, string>(function* (
  { panelId, password, currentNetwork: { networkName }, fromOnboarding, onError },
  { mutate },
) {
  const usedNetwork = yield* mutate(
    SET_PANEL_WIFI,
    { panelId, password, networkName },
    {
      alerts: 'always',
      ...recordedAs(AnalyticsObject.WIFI_CONNECTION, AnalyticsAction.UPDATED, {
        fromOnboarding,
        success: true,
      }),
      minDelay: 1000,
      timeLimit: JOINING_TIME_LIMIT,
    },
  );
  if (usedNetwork !== networkName) {
    // No error to report: the network refused the panel, perhaps because of a wrong password.
    onError?.();
    throw new QuietEnd();
  }
  return networkName;
});

export const setPanelWifiWatcher = watchLatestOfEach(
  apiActionsTypes.setPanelWifi,
  ({ panelId }) => panelId,
  setPanelWifiWorker,
);
