import type {
  GetApplianceMonitoringEnrollmentQuestionsQuery,
  GetApplianceMonitoringEnrollmentQuestionsQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest, RequestError } from '@/shell/graphql/request';
import type { ApplianceType } from '@/store/schemaEnums';
import type { EnrollmentQuestion } from './answers';
import type { QuestionsAndBrands } from './reducer';

export const GET_APPLIANCE_MONITORING_ENROLLMENT_QUESTIONS_AND_BRANDS = gql<
  GetApplianceMonitoringEnrollmentQuestionsQuery,
  GetApplianceMonitoringEnrollmentQuestionsQueryVariables
>`
  query GetApplianceMonitoringEnrollmentQuestions($applianceType: ApplianceType!) {
    data: getApplianceMonitoringEnrollmentQuestions(applianceType: $applianceType) {
      enrollmentQuestions {
        title
        responseKey
        responseType
        options
        defaults
      }
      brands
    }
  }
`;

/** What the server asks about an appliance of this type. An empty answer counts as a failure. */
export const getEnrollmentQuestions = (
  applianceType: `${ApplianceType}`,
  onComplete: (answer: QuestionsAndBrands) => void,
  onError: (error: RequestError) => void,
) =>
  makeRequest({
    document: GET_APPLIANCE_MONITORING_ENROLLMENT_QUESTIONS_AND_BRANDS,
    variables: { applianceType },
    context: { alerts: 'never' },
    onComplete(data) {
      if (!data) return onError(new RequestError());
      onComplete({
        enrollmentQuestions: (data.enrollmentQuestions ?? []) as EnrollmentQuestion[],
        brandOptions: data.brands ?? [],
      });
    },
    onError,
  });
