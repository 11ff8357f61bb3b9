import { OTHER_OPTION } from '@/core/constants';
import { ApplianceMonitoringState } from '@/store/enums';
import type { Appliance } from '@/store/spaces';
import { parseFormDataToProgramEnrollmentDataAdditionalInfoFormat } from './answers';
import type { BrandAndModel, EnrollmentState, QualifiedAppliance } from './reducer';

export const getFinalBrandAndModelSubmission = (
  brand: string,
  customBrand: string,
  model: string,
) => ({
  brand: customBrand || brand,
  model,
});

/** Selects the saved brand and model. A brand that isn't in the list goes under "Other". */
export function addApplianceBrandAndModel(
  { programEnrollmentData }: Appliance,
  brandOptions: readonly string[],
  setBrandAndModel: (choice: BrandAndModel) => void,
): void {
  const { brand, model } = programEnrollmentData ?? {};
  if (!brand) return;
  setBrandAndModel(
    brandOptions.includes(brand)
      ? { brand, model }
      : { brand: OTHER_OPTION, customBrand: brand, model },
  );
}

/** The appliance as enrolled with these answers. Throws at an answer that doesn't fit its question. */
export const enrollmentOf = (
  { spaceId, applianceId, ...appliance }: QualifiedAppliance,
  { formData, enrollmentQuestions, brand, customBrand, model }: EnrollmentState,
) => ({
  spaceId,
  applianceId,
  appliancesInput: {
    ...appliance,
    programEnrollmentData: {
      ...appliance.programEnrollmentData,
      ...getFinalBrandAndModelSubmission(brand, customBrand, model),
      applianceMonitoringState: ApplianceMonitoringState.ENROLLMENT_COMPLETE,
      additionalInfo: parseFormDataToProgramEnrollmentDataAdditionalInfoFormat(
        formData,
        enrollmentQuestions,
      ),
    },
  },
});
