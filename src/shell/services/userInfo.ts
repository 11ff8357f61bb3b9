import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { getMostUpstreamPanel } from '@/core/utilities';
import type { GetUserIdentifyInfoQuery } from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';
import { setSupportPhone } from '@/store/app';

export const GET_USER_IDENTIFY_INFO = gql<GetUserIdentifyInfoQuery>`
  query GetUserIdentifyInfo {
    data: currentUser {
      userId
      email
      buildings {
        buildingId
        name
        accepted
        streetLine
        multiPanels {
          type
          panelId
          serialNumber
          upstreamPanel {
            panelId
          }
          downstreamPanels {
            panelId
          }
        }
      }
    }
  }
`;

type Home = GetUserIdentifyInfoQuery['data']['buildings'][number];
type Panel = Home['multiPanels'][number];

/** The user, the home that the app shows, and the panel of that home which feeds the others. */
export interface UserIdentifyInfo {
  buildingId: string;
  streetLine: string | null;
  userId: string;
  email: string | null;
  type: Panel['type'];
  mostUpstreamPanelId: string;
  serialNumber: string | null;
  buildings: Home[];
  selectedBuilding: Home;
}

/** The home that was shown last, or else one of the user's own before any that they are invited to. */
const chooseHome = (homes: Home[], lastId?: string): Home | undefined =>
  homes.find(({ buildingId }) => buildingId === lastId) ??
  homes.find(({ accepted }) => accepted) ??
  homes[0];

/** Returns what could be loaded: the user with or without a home, or nothing. Alerts are up to the caller. */
export async function getUserInfo(selectedBuildingId?: string): Promise<Partial<UserIdentifyInfo>> {
  let known: Partial<UserIdentifyInfo> = {};
  try {
    const user = await makeRequest({
      document: GET_USER_IDENTIFY_INFO,
      context: { alerts: 'never' },
    });
    if (!user) return {};
    const { userId, email, buildings } = user;
    known = { userId, email, buildings };
    const selectedBuilding = chooseHome(buildings, selectedBuildingId);
    if (!selectedBuilding) throw new Error('The user has no home');
    const { panelId, type, serialNumber } = getMostUpstreamPanel(selectedBuilding.multiPanels);
    return {
      ...known,
      buildingId: selectedBuilding.buildingId,
      streetLine: selectedBuilding.streetLine,
      type,
      mostUpstreamPanelId: panelId,
      serialNumber,
      selectedBuilding,
    };
  } catch (error) {
    SentryService.captureExceptionWithScope(error, {
      query: GET_USER_IDENTIFY_INFO,
      selectedBuildingId,
    });
    return known;
  }
}

const GET_SUPPORT_PHONE = gql<{ data: { supportPhone: string | null } }, { panelId: string }>`
  query getSupportPhone($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      panelId
      supportPhone
    }
  }
`;

/** Asks for the number to call about this panel, and keeps it for the support screens. */
export async function getSupportPhone(
  dispatch: Dispatch,
  panelId?: string,
): Promise<string | undefined> {
  if (!panelId) return '';
  const panel = await makeRequest({
    document: GET_SUPPORT_PHONE,
    variables: { panelId },
    context: { alerts: 'never' },
  });
  if (panel?.supportPhone) dispatch(setSupportPhone(panel.supportPhone));
  return panel?.supportPhone ?? undefined;
}
