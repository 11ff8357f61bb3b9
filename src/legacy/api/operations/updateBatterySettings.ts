import { createAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  updateBatterySettingsMutation,
  updateBatterySettingsMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { recordedAs } from '@/shell/graphql/request';
import { showDropdown } from '@/store/alert';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { setBuildingData } from '@/store/building';
import { updatePanelHardwareData } from '@/store/multiPanels';
import { multiPanelsSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { GET_BATTERY_DATA } from '../quantifiedDocuments';
import {
  type ChangeCallbacks,
  homeWorker,
  QuietEnd,
  type Saga,
  watchLatestOfEach,
} from '../worker';

export const UPDATE_BATTERY_SETTINGS = gql<
  updateBatterySettingsMutation,
  updateBatterySettingsMutationVariables
>`
  mutation updateBatterySettings(
    $panelId: ID!
    $hardwareId: ID!
    $batteryOperatingMode: BATTERY_OPERATING_MODE
    $batteryBackupReservePct: Int
    $currentBatterySoePct: Int
    $waitForPanelToAckSOE: Boolean
  ) {
    data: updateBatterySettings(
      panelId: $panelId
      hardwareId: $hardwareId
      batteryOperatingMode: $batteryOperatingMode
      batteryBackupReservePct: $batteryBackupReservePct
      currentBatterySoePct: $currentBatterySoePct
      waitForPanelToAckSOE: $waitForPanelToAckSOE
    ) {
      completedAtUtc
      hardware {
        additionalInfo {
          batteryOperatingMode
          batteryBackupReservePct
        }
        panel {
          battery {
            soeState
            latestMeasurement(type: STATE_OF_ENERGY) {
              value
              unit
            }
          }
        }
      }
    }
  }
`;

type Payload = {
  variables: updateBatterySettingsMutationVariables & { buildingId: string };
} & ChangeCallbacks;

export const updateBatterySettings = createAction<Payload>(apiActionsTypes.updateBatterySettings);

/** The answer waits for the panel to confirm the charge. */
const CALIBRATION_TIME_LIMIT = 120_000;

const translate = buildTranslate('screens.QuantifiedHome.Battery.calibrationSuccessAlert');

type BatterySettings = NonNullable<
  NonNullable<updateBatterySettingsMutation['data']>['hardware']
>['additionalInfo'];

/** Puts the settings into the battery's record on whichever panel holds it. */
function* storeSettings(hardwareId: string, settings: BatterySettings): Saga {
  const panels = yield* select(multiPanelsSelector);
  const panel = panels.find(({ hardware }) =>
    hardware?.some((device) => device.hardwareId === hardwareId),
  );
  if (!panel) return;
  yield* put(
    updatePanelHardwareData({
      panelId: panel.panelId,
      hardware: panel.hardware?.map((device) =>
        device.hardwareId === hardwareId && device.additionalInfo
          ? { ...device, additionalInfo: { ...device.additionalInfo, ...settings } }
          : device,
      ),
    }),
  );
}

export const updateBatterySettingsWorker = homeWorker<Payload>(function* (
  { variables: { buildingId, ...variables } },
  { readBack, mutate },
) {
  const answer = yield* mutate(UPDATE_BATTERY_SETTINGS, variables, {
    alerts: 'always',
    ...recordedAs(AnalyticsObject.BATTERY_CALIBRATION_SETTINGS, AnalyticsAction.UPDATED),
    timeLimit: CALIBRATION_TIME_LIMIT,
  });
  // The panel is still calibrating. The screen waits for some seconds only and then says so itself.
  if (!answer?.completedAtUtc) throw new QuietEnd();

  const home = yield* readBack(GET_BATTERY_DATA, { buildingId });
  const soeState = answer.hardware?.panel?.battery?.soeState;
  yield* put(setBuildingData({ battery: { ...home?.building.battery, soeState } }));
  yield* storeSettings(variables.hardwareId, answer.hardware?.additionalInfo ?? null);
  yield* put(
    showDropdown({ type: 'success', title: translate('title'), message: translate('message') }),
  );
});

export const updateBatterySettingsWatcher = watchLatestOfEach(
  apiActionsTypes.updateBatterySettings,
  ({ variables }) => variables.hardwareId,
  updateBatterySettingsWorker,
);
