import { createAction } from '@reduxjs/toolkit';
import { delay, put, select } from 'typed-redux-saga';
import { getMultiPanelSpaces } from '@/core/utilities';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  setPanelDriveChargeConfigMutation,
  setPanelDriveChargeConfigMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { ModalEventEmitter, ModalEvents, ModalHandler } from '@/shell/modals';
import { showDropdown } from '@/store/alert';
import { batchActions } from '@/store/batchActions';
import { configuredDrives } from '@/store/chargeConfigurations';
import { ChargeTypeByChargeMode, getChargeTypeWithPreposition } from '@/store/chargeOptions';
import { EVSE_CHARGE_MODE } from '@/store/enums';
import { availableWexoDrivesSelector, buildingIdSelector } from '@/store/selectors';
import { bulkUpdateWexoDrives } from '@/store/wexoDrive';
import { buildTranslate } from '@/texts/legacy';
import { USER_SPACES } from '../documents';
import { getWexoDrivesFromPanel } from '../wexoDrives';
import { type ChangeCallbacks, homeWorker, QuietEnd, watchLatestOfEach } from '../worker';

export const SET_PANEL_DRIVE_CHARGE_CONFIG = gql<
  setPanelDriveChargeConfigMutation,
  setPanelDriveChargeConfigMutationVariables
>`
  mutation setPanelDriveChargeConfig(
    $panelDriveChargeConfigurationId: ID
    $panelId: ID!
    $chargeMode: EVSE_CHARGE_MODE!
    $gridChargeSchedule: EvChargeScheduleInput
    $fallbackOnGrid: Boolean
  ) {
    setPanelDriveChargeConfig(
      panelDriveChargeConfigurationId: $panelDriveChargeConfigurationId
      panelId: $panelId
      chargeMode: $chargeMode
      gridChargeSchedule: $gridChargeSchedule
      fallbackOnGrid: $fallbackOnGrid
    )
  }
`;

type Payload = setPanelDriveChargeConfigMutationVariables & ChangeCallbacks;

export const setPanelDriveChargeConfig = createAction<Payload>(
  apiActionsTypes.setPanelDriveChargeConfig,
);

/** Lets the modal leave before the cards behind it change. */
export const UPDATE_DRIVE_AND_SUCCESS_BANNER_DELAY_MS = 500;

const translate = buildTranslate(
  'screens.WexoDrive2_3_X.DriveScreen.DriveModal.generic.successModal',
);

function describeChange(chargeMode: Payload['chargeMode'], driveCount: number): string {
  if (chargeMode === EVSE_CHARGE_MODE.SCHEDULE_OFF_PEAK) {
    return translate('chargeOnScheduleSubtitle');
  }
  const chargeType = getChargeTypeWithPreposition(ChargeTypeByChargeMode[chargeMode]);
  return translate(driveCount === 1 ? 'singleDriveSubtitle' : 'multiDriveSubtitle', { chargeType });
}

export const setPanelDriveChargeConfigWorker = homeWorker<Payload>(function* (
  { onComplete: _onComplete, onError: _onError, onEnd: _onEnd, ...variables },
  { readBack, mutate },
) {
  const buildingId = yield* select(buildingIdSelector);
  // A modal that opens meanwhile must stay: a refusal's alert, or one that the homeowner went on to.
  let wasReplaced = false;
  const noteReplacement = () => {
    wasReplaced = true;
  };
  ModalEventEmitter.on(ModalEvents.OPEN, noteReplacement);
  try {
    yield* mutate(SET_PANEL_DRIVE_CHARGE_CONFIG, variables, {
      alerts: 'always',
      thing: `charge modes of ${variables.panelId}`,
    });
    const home = yield* readBack(USER_SPACES, { buildingId });
    const { panelId: _panelId, ...configuration } = variables;
    // If the home can't be read again, its chargers are stored with the settings that were sent.
    const wexoDrives = home
      ? getWexoDrivesFromPanel(getMultiPanelSpaces(home.building.multiPanels)[1])
      : configuredDrives(yield* select(availableWexoDrivesSelector), configuration);
    if (!wasReplaced) ModalHandler.close();
    yield* delay(UPDATE_DRIVE_AND_SUCCESS_BANNER_DELAY_MS);
    yield* put(
      batchActions([
        bulkUpdateWexoDrives({ wexoDrives }),
        showDropdown({
          type: 'success',
          title: translate('title'),
          message: describeChange(variables.chargeMode, wexoDrives.length),
        }),
      ]),
    );
  } catch (error) {
    if (!(error instanceof QuietEnd) && !wasReplaced) ModalHandler.close();
    throw error;
  } finally {
    ModalEventEmitter.off(ModalEvents.OPEN, noteReplacement);
  }
});

export const setPanelDriveChargeConfigWatcher = watchLatestOfEach(
  apiActionsTypes.setPanelDriveChargeConfig,
  ({ panelId }) => panelId,
  setPanelDriveChargeConfigWorker,
);
