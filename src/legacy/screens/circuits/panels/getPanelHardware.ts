import { asDocument } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';
import type { MultiPanelData } from '@/store/multiPanels';

type Answer = Pick<MultiPanelData, 'panelId' | 'hardware'> | null;

// This query shares its name with other queries of a panel, so its type can't be generated.
export const GET_PANEL_HARDWARE = asDocument<{ data: Answer }, { panelId: string }>(`
  query getPanel($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      panelId
      hardware {
        hardwareId
        type
        model
        brand
        location
        branches {
          tabNumber
          location
        }
      }
    }
  }
`);

/** Asks what is wired to a panel. A failure shows no alert. */
export async function fetchInPanelHardwares(
  panelId: string,
  onComplete: (panel: Answer) => void,
  onError: (error: unknown) => void,
): Promise<void> {
  await makeRequest({
    document: GET_PANEL_HARDWARE,
    variables: { panelId },
    context: { alerts: 'never' },
    onComplete,
    onError,
  });
}
