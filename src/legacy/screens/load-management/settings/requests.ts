import type {
  getKindraLoadDataQuery,
  getKindraLoadDataQueryVariables,
  updatePlmSettingsMutation,
  updatePlmSettingsMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest, type RequestOptions } from '@/shell/graphql/request';

export const GET_KINDRA_LOAD_DATA = gql<getKindraLoadDataQuery, getKindraLoadDataQueryVariables>`
  query getKindraLoadData($panelId: ID!, $sortByPlmSettings: Boolean) {
    data: getPanel(panelId: $panelId) {
      spaces(sortByPlmSettings: $sortByPlmSettings) {
        name
        hasWexoDrive
        spaceId
        plmPriority
        alwaysOn
        branch {
          breakerType
          branchId
          location
        }
        appliances {
          applianceId
          icon
          programEnrollmentData {
            type
            brand
          }
        }
        circuits {
          circuitId
          name
        }
      }
    }
  }
`;

export const UPDATE_PLM_SETTINGS = gql<
  updatePlmSettingsMutation,
  updatePlmSettingsMutationVariables
>`
  mutation updatePlmSettings($panelId: ID!, $plmSettings: [SpacePlmSetting!]!) {
    data: updatePlmSettings(panelId: $panelId, plmSettings: $plmSettings) {
      spaceId
      plmPriority
    }
  }
`;

export type PlmSpace = NonNullable<getKindraLoadDataQuery['data']>['spaces'][number];

type Call<Result, Variables> = Omit<RequestOptions<Result, Variables>, 'document' | 'context'>;

export const getSpacesPlmSettings = (
  call: Call<getKindraLoadDataQuery, getKindraLoadDataQueryVariables>,
) => makeRequest({ document: GET_KINDRA_LOAD_DATA, context: { alerts: 'never' }, ...call });

export const updateSpacesPlmSettings = (
  call: Call<updatePlmSettingsMutation, updatePlmSettingsMutationVariables>,
) => makeRequest({ document: UPDATE_PLM_SETTINGS, context: { alerts: 'always' }, ...call });
