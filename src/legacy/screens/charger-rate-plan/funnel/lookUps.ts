import { GET_RATE_PLAN_DETAILS } from '@/legacy/api/operations/getRatePlanDetails';
import type {
  getRatePlanDetailsQuery,
  getRatePlansByUtilityQuery,
  getRatePlansByUtilityQueryVariables,
  getUtilitiesByZipcodeQuery,
  getUtilitiesByZipcodeQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest, type RequestError, recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';

export type Utilities = getUtilitiesByZipcodeQuery['data'];
export type RatePlans = getRatePlansByUtilityQuery['data'];
export type RatePlanDetails = getRatePlanDetailsQuery['data'];

export type Answer<Data> = {
  onComplete: (data: Data) => void;
  onError: (error: RequestError) => void;
};

const GET_UTILITIES_BY_ZIPCODE = gql<
  getUtilitiesByZipcodeQuery,
  getUtilitiesByZipcodeQueryVariables
>`
  query getUtilitiesByZipcode($zipcode: String!, $panelId: ID!) {
    data: getUtilitiesByZipcode(zipcode: $zipcode, panelId: $panelId) {
      utilityId
      name
    }
  }
`;

const GET_RATE_PLANS_BY_UTILITY = gql<
  getRatePlansByUtilityQuery,
  getRatePlansByUtilityQueryVariables
>`
  query getRatePlansByUtility($utilityId: ID!, $panelId: ID!) {
    data: getRatePlansByUtility(utilityId: $utilityId, panelId: $panelId) {
      masterTariffId
      name
      code
    }
  }
`;

export const getUtilitiesByZipcode = (
  zipcode: string,
  panelId: string,
  answer: Answer<Utilities>,
) =>
  makeRequest({
    document: GET_UTILITIES_BY_ZIPCODE,
    variables: { zipcode, panelId },
    context: { alerts: 'never', ...recordedAs(AnalyticsObject.UTILITIES, AnalyticsAction.GET) },
    ...answer,
  });

export const getRatePlansByUtility = (
  utilityId: string,
  panelId: string,
  answer: Answer<RatePlans>,
) =>
  makeRequest({
    document: GET_RATE_PLANS_BY_UTILITY,
    variables: { utilityId, panelId },
    context: { alerts: 'never', ...recordedAs(AnalyticsObject.RATE_PLANS, AnalyticsAction.GET) },
    ...answer,
  });

export const getDetailsOfRatePlan = (
  masterTariffId: string,
  panelId: string,
  answer: Answer<RatePlanDetails>,
) =>
  makeRequest({
    document: GET_RATE_PLAN_DETAILS,
    variables: { masterTariffId, panelId },
    context: {
      alerts: 'never',
      ...recordedAs(AnalyticsObject.RATE_PLAN_DETAILS, AnalyticsAction.GET),
    },
    ...answer,
  });
