import type {
  GetApplianceMonitoringEnrollmentQuestionsQuery,
  GetApplianceMonitoringEnrollmentQuestionsQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';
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

/** What the server asks about an appliance of this type. A refusal shows the alert and rejects. */
export async function getEnrollmentQuestions(
  applianceType: `${ApplianceType}`,
): Promise<QuestionsAndBrands | undefined> {
  const data = await makeRequest({
    document: GET_APPLIANCE_MONITORING_ENROLLMENT_QUESTIONS_AND_BRANDS,
    variables: { applianceType },
  });
  if (!data) return undefined;
  return {
    enrollmentQuestions: (data.enrollmentQuestions ?? []) as EnrollmentQuestion[],
    brandOptions: data.brands ?? [],
  };
}
