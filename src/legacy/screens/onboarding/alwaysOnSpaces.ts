import type { Store } from '@reduxjs/toolkit';
import { userSpaces } from '@/legacy/api/operations/getUserSpaces';
import type {
  setAlwaysOnSpacesMutationVariables as PanelChoice,
  setAlwaysOnSpacesMutation,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest, RequestError, recordedAs } from '@/shell/graphql/request';
import { AnalyticsService } from '@/shell/services/analytics';
import type { RootState } from '@/store';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { BranchAlwaysOnChangeDisabledReason, BreakerLocation } from '@/store/enums';
import { buildingIdSelector, isMostUpstreamPanelOffGridSelector } from '@/store/selectors';
import { bulkUpdateSpacesData, type SpaceUpdate } from '@/store/spaces';

export const isSpaceDisplayed = ({ branch }: SpaceUpdate): boolean =>
  branch?.location === BreakerLocation.IN_PANEL;

export const filterSpacesForAlwaysOnConfig = (spaces: readonly SpaceUpdate[] = []): SpaceUpdate[] =>
  spaces.filter(isSpaceDisplayed);

const sortName = ({ name }: SpaceUpdate) => (name ?? '').toLowerCase();

/** Sorts the list itself: marked circuits first, then by name. */
export const sortAlwaysOnSpaces = (spaces: SpaceUpdate[] = []): SpaceUpdate[] =>
  spaces.sort((a, b) => {
    if (!a.alwaysOn !== !b.alwaysOn) return a.alwaysOn ? -1 : 1;
    const [first, second] = [sortName(a), sortName(b)];
    return Number(first > second) - Number(first < second);
  });

export const listAlwaysOnSpaces = (spaces?: readonly SpaceUpdate[]): SpaceUpdate[] =>
  sortAlwaysOnSpaces(filterSpacesForAlwaysOnConfig(spaces));

export const toggleSpaceAlwaysOnState = (
  spaces: readonly SpaceUpdate[],
  spaceId: string,
): SpaceUpdate[] =>
  spaces.map((space) =>
    space.spaceId === spaceId ? { ...space, alwaysOn: !space.alwaysOn } : space,
  );

export function isAlwaysOnChangeAllowed({ capabilities }: SpaceUpdate): boolean {
  const { enabled = true, disabledReason } = capabilities?.branchAlwaysOnChange ?? {};
  return enabled && !disabledReason;
}

/** Which texts say why a circuit's mark can't change. */
export function getDisabledReasonDropdownCopyKey(
  disabledReason?: string | null,
  hasWexoDrive?: boolean | null,
) {
  if (disabledReason !== BranchAlwaysOnChangeDisabledReason.LOAD_MANAGED_APPLIANCE_TYPE) {
    return 'isNeverBackupOrIsShedable';
  }
  return hasWexoDrive ? 'isWexoDrive' : 'isGenericLoadManaged';
}

/** One accepted press on a circuit. */
export type AlwaysOnToggle = { userId: string; spaceId: string; newState: 'ON' | 'OFF' };

export function sendAlwaysOnAnalytics(toggles: readonly AlwaysOnToggle[]): void {
  for (const { newState, ...circuit } of toggles) {
    const action = newState === 'ON' ? AnalyticsAction.ENABLED : AnalyticsAction.DISABLED;
    AnalyticsService.trackEvent(AnalyticsObject.SINGLE_SPACE_ALWAYS_ON, action, circuit);
  }
}

/** Sets which circuits of a panel can't be switched off, such as the router's. */
export const SET_ALWAYS_ON_SPACES = gql<setAlwaysOnSpacesMutation, PanelChoice>`
  mutation setAlwaysOnSpaces($panelId: ID!, $spaceIds: [ID!]!) {
    data: setAlwaysOnSpaces(panelId: $panelId, spaceIds: $spaceIds) {
      spaces {
        spaceId
        name
        alwaysOn
        offGridPriority
        capabilities {
          branchStateChange {
            enabled
            disabledReason
          }
          branchPriorityChange {
            enabled
            disabledReason
          }
        }
        panel {
          panelId
        }
      }
    }
  }
`;

async function savePanel(variables: PanelChoice): Promise<SpaceUpdate[]> {
  const panel = await makeRequest({
    document: SET_ALWAYS_ON_SPACES,
    variables,
    context: {
      alerts: 'never',
      ...recordedAs(AnalyticsObject.INTERNET_SPACES, AnalyticsAction.UPDATED),
    },
  });
  if (!panel) throw new RequestError();
  return panel.spaces.map(({ panel: _, ...space }) => ({ ...space, panelId: variables.panelId }));
}

/** Saves one panel after the other, and updates the store once all are saved. */
export async function setAlwaysOnSpaces(
  { dispatch, getState }: Pick<Store<RootState>, 'dispatch' | 'getState'>,
  panels: readonly PanelChoice[],
  onComplete: () => void,
  onError: (error: unknown, panel: PanelChoice) => void,
): Promise<void> {
  const home = buildingIdSelector(getState());
  const saved: SpaceUpdate[] = [];
  for (const panel of panels) {
    try {
      saved.push(...(await savePanel(panel)));
    } catch (error) {
      onError(error, panel);
      return;
    }
  }
  // The store would add these circuits even to another home that was opened meanwhile.
  if (buildingIdSelector(getState()) === home) {
    dispatch(bulkUpdateSpacesData(saved));
    // The panel now powers the marked circuits, even those that were off because of the outage.
    if (isMostUpstreamPanelOffGridSelector(getState()))
      dispatch(userSpaces.getUserSpacesOnce({ variables: { buildingId: home }, alerts: 'never' }));
  }
  onComplete();
}

export const hiddenAccessMockedData: SpaceUpdate[] = ['Bosh Washer Dryer', 'Garage'].map(
  (name, index) => ({
    spaceId: `space-id-${index + 1}`,
    panelId: 'panel-id-0',
    name,
    alwaysOn: true,
    hasWexoDrive: false,
    branch: { branchId: `branch-id-${index + 1}`, location: BreakerLocation.IN_PANEL },
    capabilities: { branchAlwaysOnChange: { enabled: true } },
  }),
);
