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
import {
  BatteryPredictionsFragment,
  BatterySunriseSunsetFragment,
  MeasurementFragment,
  MeasurementValueUnitFragment,
} from '../fragments';
import { generatePollingQuery, generateStartPollingActionFunction } from '../polling';
import { GET_BATTERY_DATA } from '../quantifiedDocuments';
import { type Api, homeWorker, type Saga } from '../worker';

/** What every tab needs: faults, an outage, the charge, and the solar power that a charger follows. */
export const GET_SOE_STATE_AND_FAULT_MESSAGES = gql<
  getSoeStateAndFaultMessagesQuery,
  getSoeStateAndFaultMessagesQueryVariables
>`
  query getSoeStateAndFaultMessages($buildingId: String!, $enableLinkPathManagement: Boolean!) {
    data: currentUser {
      building: specificBuilding(buildingId: $buildingId) {
        battery {
          soeState
          capacity
          predictions {
            ...BatteryPredictionsFragment
          }
          chargeAtSunriseSunset {
            ...BatterySunriseSunsetFragment
          }
          latestMeasurementStateOfEnergy: latestMeasurement(type: STATE_OF_ENERGY) {
            ...MeasurementValueUnitFragment
          }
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
  ${MeasurementValueUnitFragment}
  ${BatteryPredictionsFragment}
  ${BatterySunriseSunsetFragment}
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
  // The list may be empty because the panel reports nothing, so the battery must be connected, too.
  if (!isConnected(soeState)) return false;
  // The panel withdraws this fault while it tries a new password, which may yet be wrong.
  return lostConnection.messageCode !== MessageCode.PT_BATTERY_TESLA_AUTH_ERROR_V2_RESET;
}

function leaveLostConnectionScreen() {
  if (NavigationService.getActiveRoute()?.name === Routes.BACKUP_COMMUNICATION_LOST) {
    NavigationService.goBack();
  }
}

/** Reads the battery's totals, old after a lost connection. If that fails, `charge` is enough. */
function* refreshBattery(
  variables: Payload['variables'],
  charge: Battery,
  { readBack }: Api,
): Saga<Battery> {
  const home = yield* readBack(GET_BATTERY_DATA, variables);
  return { ...home?.building.battery, ...charge };
}

export const getSoeStateAndFaultMessagesWorker = homeWorker<Payload>(function* (
  { variables },
  api,
) {
  const soeStateBefore = yield* select(soeStateSelector());
  const mainPanelId = yield* select(mostUpstreamPanelIdSelector);
  const lostConnection = yield* select(storageCommsLostFaultMessageSelector);

  const { building } = yield* api.query(
    GET_SOE_STATE_AND_FAULT_MESSAGES,
    {
      ...variables,
      enableLinkPathManagement: LaunchDarklyService.getFlagValue(LDFlags.ENABLE_LINK_PATH_USAGE),
    },
    { alerts: 'ifRefused' },
  );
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
    const isBack = !isConnected(soeStateBefore) && isConnected(battery.soeState);
    actions.push(
      setBuildingData({
        battery: isBack ? yield* refreshBattery(variables, battery, api) : battery,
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
