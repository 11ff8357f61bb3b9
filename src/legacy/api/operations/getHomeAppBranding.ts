import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  currentUserQuery,
  currentUserQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { type Branding, setBranding } from '@/store/app';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

export const HomeAppBrandingFragment = gql`
  fragment HomeAppBrandingFragment on HomeAppBranding {
    name
    brandingId
    logoKey
    primaryColorHex
    iconLightMode
  }
`;

export const GET_HOME_APP_BRANDING = gql<currentUserQuery, currentUserQueryVariables>`
  query currentUser($buildingId: String!) {
    data: currentUser {
      userId
      specificBuilding(buildingId: $buildingId) {
        buildingId
        homeAppBranding {
          ...HomeAppBrandingFragment
        }
      }
    }
  }
  ${HomeAppBrandingFragment}
`;

type Payload = { variables: { buildingId: string } } & Callbacks;

export const getHomeAppBranding = createAction<Payload>(apiActionsTypes.getHomeAppBranding);

export const getHomeAppBrandingWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  const { specificBuilding } = yield* query(GET_HOME_APP_BRANDING, variables, {
    alerts: 'ifRefused',
  });
  const branding = specificBuilding?.homeAppBranding;
  if (!branding?.logoKey) return;
  yield* put(setBranding({ ...branding, logoKey: branding.logoKey.toUpperCase() } as Branding));
});

export const getHomeAppBrandingWatcher = watchLatest(
  apiActionsTypes.getHomeAppBranding,
  getHomeAppBrandingWorker,
);
