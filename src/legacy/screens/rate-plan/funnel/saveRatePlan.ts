import type { Store } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { setPanelDriveChargeConfig } from '@/legacy/api/operations/setPanelDriveChargeConfig';
import { updateBuilding } from '@/legacy/api/operations/updateBuilding';
import { showUnknownErrorDropdown } from '@/shell/alerts';
import type { RootState } from '@/store';
import { setShowRatePlanTimeInCoSSlider } from '@/store/app';
import { batchActions } from '@/store/batchActions';
import { EVSE_CHARGE_MODE } from '@/store/enums';
import {
  buildingSelector,
  mostUpstreamPanelIdSelector,
  wexoDriveChargeConfigurationByIdSelector,
} from '@/store/selectors';
import { updateRatePlan } from '@/store/wexoDrive';
import { type OffPeakSchedule, offPeakScheduleOf } from '../offPeakSchedule';
import { getDetailsOfRatePlan, type RatePlanDetails } from './lookUps';

type AppStore = Store<RootState>;
type Choice = { zipcode?: string; masterTariffId: string; hardwareId?: string };

/** Sets the charger to the plan's off-peak hours and gives the home the plan. Tells whether it did. */
export async function saveRatePlan(store: AppStore, choice: Choice): Promise<boolean> {
  const details = await readDetails(store, choice).catch(report);
  const schedule = details && offPeakScheduleOf(details);
  if (!schedule) {
    store.dispatch(showUnknownErrorDropdown());
    return false;
  }
  try {
    await scheduleCharger(store, choice, schedule);
    await storeOnHome(store, choice);
  } catch (error) {
    report(error);
    return false;
  }
  remember(store, choice, details);
  return true;
}

/** The plan may have changed since it was chosen. */
const readDetails = ({ getState }: AppStore, { masterTariffId }: Choice) =>
  new Promise<RatePlanDetails>((onComplete, onError) => {
    const panelId = mostUpstreamPanelIdSelector(getState());
    getDetailsOfRatePlan(masterTariffId, panelId, { onComplete, onError });
  });

const scheduleCharger = (
  { getState, dispatch }: AppStore,
  { hardwareId = '' }: Choice,
  gridChargeSchedule: OffPeakSchedule,
) =>
  new Promise<void>((onComplete, onError) => {
    const state = getState();
    const chargeMode = EVSE_CHARGE_MODE.SCHEDULE_OFF_PEAK;
    const known = wexoDriveChargeConfigurationByIdSelector({ hardwareId }, chargeMode)(state);
    dispatch(
      setPanelDriveChargeConfig({
        // The funnel tells about the change itself, once all of it is saved.
        fromSettings: true,
        panelDriveChargeConfigurationId: known?.panelDriveChargeConfigurationId,
        panelId: mostUpstreamPanelIdSelector(state),
        chargeMode,
        gridChargeSchedule,
        onComplete,
        onError,
      }),
    );
  });

const storeOnHome = ({ getState, dispatch }: AppStore, { masterTariffId, zipcode }: Choice) =>
  new Promise<void>((onCompleted, onError) => {
    const home = buildingSelector(getState());
    const variables = {
      buildingId: home.buildingId,
      name: home.name,
      utilityRatePlan: masterTariffId,
      ...(zipcode !== home.zipcode && { zipcode }),
    };
    dispatch(updateBuilding({ variables, onCompleted, onError }));
  });

function remember(
  { dispatch }: AppStore,
  { zipcode }: Choice,
  { utilityName, tariffCode, tariffName, ...hours }: NonNullable<RatePlanDetails>,
) {
  const plan = { zipcode, company: utilityName, code: tariffCode, name: tariffName, ...hours };
  dispatch(batchActions([setShowRatePlanTimeInCoSSlider(true), updateRatePlan(plan)]));
}

function report(error: unknown): undefined {
  if (!(error instanceof Error)) return;
  SentryService.captureExceptionWithScope(error, {
    type: 'RatePlanSaveError',
    errorName: error.name,
    errorMessage: error.message,
  });
}
