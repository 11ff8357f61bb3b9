import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { MessageCode, NO_BATTERY_CONNECTION_MESSAGE_CODES } from '@/core/constants';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  getSoeStateAndFaultMessagesQuery,
  getSoeStateAndFaultMessagesQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { RequestError } from '@/shell/graphql/request';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { showDropdown } from '@/store/alert';
import { batchActions } from '@/store/batchActions';
import { type Battery, setBuildingData } from '@/store/building';
import { BatterySoeState } from '@/store/enums';
import { bulkUpdateMultiPanelsData, type FaultMessage } from '@/store/multiPanels';
import {
  mostUpstreamPanelIdSelector,
  soeStateSelector,
  storageCommsLostFaultMessageSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { MeasurementFragment } from '../fragments';
import { generatePollingQuery, generateStartPollingActionFunction } from '../polling';
import { GET_BATTERY_DATA } from '../quantifiedDocuments';
import { type Api, homeWorker, type Saga } from '../worker';

/** What every tab tells or acts upon: faults, an outage, and the sun that a charger follows. */
export const GET_SOE_STATE_AND_FAULT_MESSAGES = gql<
  getSoeStateAndFaultMessagesQuery,
  getSoeStateAndFaultMessagesQueryVariables
>`
  query getSoeStateAndFaultMessages($buildingId: String!, $enableLinkPathManagement: Boolean!) {
    data: currentUser {
      building: specificBuilding(buildingId: $buildingId) {
        battery {
          soeState
        }
        solar {
          latestMeasurement(type: POWER) {
            ...MeasurementFragment
          }
        }
        multiPanels {
          panelId
          state
          faultMessages {
            title
            content
            severity
            key @skip(if: $enableLinkPathManagement)
            messageCode
            linkPath @include(if: $enableLinkPathManagement)
          }
        }
      }
    }
  }
  ${MeasurementFragment}
`;

type Payload = { variables: { buildingId: string } };

export const soeStateAndFaultMessages = {
  getSoeStateAndFaultMessagesStartPolling: generateStartPollingActionFunction<Payload>(
    apiActionsTypes.getSoeStateAndFaultMessagesStartPolling,
  ),
  getSoeStateAndFaultMessagesStopPolling: createAction(
    apiActionsTypes.getSoeStateAndFaultMessagesStopPolling,
  ),
};

const translate = buildTranslate('screens.BackupCommunicationLost.communicationRestored');

const connectionRestored = showDropdown({
  type: 'success',
  title: translate('title'),
  message: translate('message'),
});

const isConnected = (state?: BatterySoeState | null) =>
  Boolean(state) && state !== BatterySoeState.SOE_UNKNOWN_SOURCE_DISCONNECTED;

const tellsOfLostConnection = ({ messageCode }: FaultMessage) =>
  NO_BATTERY_CONNECTION_MESSAGE_CODES.includes(messageCode ?? '');

function isRestored(
  lostConnection: FaultMessage,
  faults: FaultMessage[],
  soeState?: BatterySoeState | null,
): boolean {
  if (faults.length) return !faults.some(tellsOfLostConnection);
  // An empty list may only mean that the panel is silent: the battery must be heard of, too.
  if (!isConnected(soeState)) return false;
  // The panel withdraws this fault while it tries a new password, which may yet be wrong.
  return lostConnection.messageCode !== MessageCode.PT_BATTERY_TESLA_AUTH_ERROR_V2_RESET;
}

/** The screen about the lost connection has nothing left to say. */
function leaveLostConnectionScreen() {
  if (NavigationService.getActiveRoute()?.name === Routes.BACKUP_COMMUNICATION_LOST) {
    NavigationService.goBack();
  }
}

/** The battery's figures are old after a disconnection; its state alone will do if they don't come. */
function* refreshBattery(
  variables: Payload['variables'],
  soeState: Battery['soeState'],
  { query }: Api,
): Saga<Battery> {
  try {
    const { building } = yield* query(GET_BATTERY_DATA, variables);
    return { ...building.battery, soeState };
  } catch (error) {
    if (error instanceof RequestError) return { soeState };
    throw error;
  }
}

export const getSoeStateAndFaultMessagesWorker = homeWorker<Payload>(function* (
  { variables },
  api,
) {
  const soeStateBefore = yield* select(soeStateSelector());
  const mainPanelId = yield* select(mostUpstreamPanelIdSelector);
  const lostConnection = yield* select(storageCommsLostFaultMessageSelector);

  const { building } = yield* api.query(GET_SOE_STATE_AND_FAULT_MESSAGES, {
    ...variables,
    enableLinkPathManagement: LaunchDarklyService.getFlagValue(LDFlags.ENABLE_LINK_PATH_USAGE),
  });
  const { multiPanels, battery, solar } = building;
  const actions: UnknownAction[] = [];

  const faults = multiPanels.find(({ panelId }) => panelId === mainPanelId)?.faultMessages;
  if (lostConnection && faults && isRestored(lostConnection, faults, battery?.soeState)) {
    leaveLostConnectionScreen();
    actions.push(connectionRestored);
  }

  actions.push(
    bulkUpdateMultiPanelsData({ multipanelData: multiPanels, buildingId: variables.buildingId }),
    setBuildingData({ solar }),
  );

  if (battery) {
    const { soeState } = battery;
    const isBack = !isConnected(soeStateBefore) && isConnected(soeState);
    actions.push(
      setBuildingData({
        battery: isBack ? yield* refreshBattery(variables, soeState, api) : { soeState },
      }),
    );
  }
  yield* put(batchActions(actions));
});

export const getSoeStateAndFaultMessagesWatcher = generatePollingQuery(
  getSoeStateAndFaultMessagesWorker,
  apiActionsTypes.getSoeStateAndFaultMessagesStartPolling,
  apiActionsTypes.getSoeStateAndFaultMessagesStopPolling,
);
