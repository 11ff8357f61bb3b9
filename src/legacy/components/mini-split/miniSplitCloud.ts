import { SentryService } from '@/core/crashReports';
import { updateAppliance } from '@/legacy/api/operations/updateAppliance';
import { showGenericErrorAlert } from '@/shell/alerts';
import type {
  getKumoCloudAuthUrlQuery,
  getKumoCloudAuthUrlQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';
import { MiniSplitBrands } from '@/store/selectors';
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

/** Opens the sign-in page of the maker's cloud, or shows an alert if there is no address for it. */
export const openKumoCloud = (openBrowser: (address: string) => void) =>
  makeRequest({
    document: GET_KUMO_CLOUD_AUTH_URL,
    context: { alerts: 'always' },
    onComplete: (address) => (address ? openBrowser(address) : showGenericErrorAlert()),
    onError: (error) =>
      SentryService.captureExceptionWithScope(error, { query: GET_KUMO_CLOUD_AUTH_URL }),
  });

/** Finishes the sign-in to the maker's cloud; the panel then looks for its mini-split. */
export const sendVelmarAuthCode = (panelId: string, authCode: string) =>
  GrpcFrontendService.sendVelmarAuthCode({ panelId, authCode });

/** Makes a panel that is signed in to the maker's cloud look for its mini-split again. */
export const syncZones = (panelId: string) => GrpcFrontendService.syncZones({ panelId });

export const setMiniSplitBrand = (
  { spaceId, applianceId }: MiniSplitInfo,
  brand: keyof typeof MiniSplitBrands,
  { onCompleted, home }: { onCompleted?: () => void; home?: string } = {},
) =>
  updateAppliance({
    spaceId,
    applianceId,
    appliancesInput: { programEnrollmentData: { brand } },
    onCompleted,
    home,
    // No alert for Mitsubishi: a brand that isn't saved now is saved again when the unit connects.
    alerts: brand === MiniSplitBrands.MITSUBISHI ? 'never' : 'always',
  });
