import { updateAppliance } from '@/legacy/api/operations/updateAppliance';
import type {
  getKumoCloudAuthUrlQuery,
  getKumoCloudAuthUrlQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import type { MiniSplitBrands } from '@/store/selectors';
import { GrpcFrontendService } from '@/trait-client/legacy';
import type { MiniSplitInfo } from './selectedMiniSplit';

export const GET_KUMO_CLOUD_AUTH_URL = gql<
  getKumoCloudAuthUrlQuery,
  getKumoCloudAuthUrlQueryVariables
>`
  query getKumoCloudAuthUrl {
    data: getKumoCloudAuthUrl
  }
`;

/** Finishes the sign-in to the maker's cloud; the panel then looks for its mini-split. */
export const sendVelmarAuthCode = (panelId: string, authCode: string) =>
  GrpcFrontendService.sendVelmarAuthCode({ panelId, authCode });

/** Makes a panel that is signed in look again. */
export const syncZones = (panelId: string) => GrpcFrontendService.syncZones({ panelId });

export const setMiniSplitBrand = (
  { spaceId, applianceId }: MiniSplitInfo,
  brand: keyof typeof MiniSplitBrands,
  onCompleted?: () => void,
) =>
  updateAppliance({
    spaceId,
    applianceId,
    appliancesInput: { programEnrollmentData: { brand } },
    onCompleted,
  });
