/*
 * Looks up the chosen plan once more, derives its off-peak hours, sends them to the panel and then
 * stores the plan on the home. The steps share one snapshot of the state, taken before the first
 * wait, which supplies the ids and chargers of the home. The live store is read just for the
 * home's current name and for which home is open when the building update has been answered. The
 * store changes only after the matching request has succeeded.
 */
import type { Store } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { SET_PANEL_DRIVE_CHARGE_CONFIG } from '@/legacy/api/operations/setPanelDriveChargeConfig';
import { UPDATE_BUILDING } from '@/legacy/api/operations/updateBuilding';
import { showUnknownErrorDropdown } from '@/shell/alerts';
import { inTurn } from '@/shell/graphql/inTurn';
import { makeRequest } from '@/shell/graphql/request';
import type { RootState } from '@/store';
import { setShowRatePlanTimeInCoSSlider } from '@/store/app';
import { batchActions } from '@/store/batchActions';
import { setBuildingData } from '@/store/building';
import { configuredDrives } from '@/store/chargeConfigurations';
import { EVSE_CHARGE_MODE } from '@/store/enums';
import {
  availableWexoDrivesSelector,
  buildingIdSelector,
  buildingSelector,
  mostUpstreamPanelIdSelector,
  nameOfHomeSelector,
  wexoDriveChargeConfigurationByIdSelector,
} from '@/store/selectors';
import { updateRatePlan, updateSelectedWexoDrive } from '@/store/wexoDrive';
import { type OffPeakSchedule, offPeakScheduleOf } from '../offPeakSchedule';
import { getDetailsOfRatePlan, type RatePlanDetails } from './lookUps';

type AppStore = Store<RootState>;
type Choice = { zipcode?: string; masterTariffId: string; hardwareId?: string };

const chargeMode = EVSE_CHARGE_MODE.SCHEDULE_OFF_PEAK;

/**
 * Sets the home's chargers to the plan's off-peak hours and saves the plan for the home. Returns
 * whether that worked. All changes go to the home that was open at the start, even if another one
 * opens meanwhile.
 */
export async function saveRatePlan(store: AppStore, choice: Choice): Promise<boolean> {
  // Redux replaces its state instead of changing it, so this snapshot keeps describing the same
  // home through all the waits below.
  const atStart = store.getState();
  // `report` returns undefined, so a failed look-up ends in the same branch as a plan that lacks
  // its start or end hour.
  const details = await readDetails(atStart, choice).catch(report);
  const schedule = details && offPeakScheduleOf(details);
  if (!schedule) {
    store.dispatch(showUnknownErrorDropdown());
    return false;
  }
  try {
    // The chargers come first: if their request fails, the plan isn't stored on the home.
    await scheduleChargers(store, atStart, choice, schedule);
    await storeOnHome(store, atStart, choice, details);
    return true;
  } catch (error) {
    report(error);
    return false;
  }
}

/** The plan may have changed since it was chosen. */
const readDetails = (atStart: RootState, { masterTariffId }: Choice) =>
  new Promise<RatePlanDetails>((onComplete, onError) => {
    // The look-up takes callbacks, so the promise's own resolve and reject are passed in their
    // place.
    const panelId = mostUpstreamPanelIdSelector(atStart);
    getDetailsOfRatePlan(masterTariffId, panelId, { onComplete, onError });
  });

async function scheduleChargers(
  { dispatch }: AppStore,
  atStart: RootState,
  { hardwareId = '' }: Choice,
  gridChargeSchedule: OffPeakSchedule,
) {
  // The id belongs to the charger's configuration for this one mode. If none is known, the id
  // stays undefined and the request is still sent.
  const known = wexoDriveChargeConfigurationByIdSelector({ hardwareId }, chargeMode)(atStart);
  const { panelDriveChargeConfigurationId } = known ?? {};
  const configuration = { panelDriveChargeConfigurationId, chargeMode, gridChargeSchedule };
  const panelId = mostUpstreamPanelIdSelector(atStart);
  await makeRequest({
    document: SET_PANEL_DRIVE_CHARGE_CONFIG,
    variables: { panelId, ...configuration },
    context: { alerts: 'always', thing: `charge modes of ${panelId}` },
  });
  // Built from the snapshot's drives, so the updates carry the hardware ids of the home that was
  // open at the start.
  const changes = configuredDrives(availableWexoDrivesSelector(atStart), configuration).map(
    ({ hardwareId, ...data }) => updateSelectedWexoDrive({ hardwareId, data }),
  );
  dispatch(batchActions(changes));
}

async function storeOnHome(
  { getState, dispatch }: AppStore,
  atStart: RootState,
  { masterTariffId, zipcode }: Choice,
  { utilityName, tariffCode, tariffName, ...hours }: NonNullable<RatePlanDetails>,
) {
  const { buildingId, name, zipcode: knownZipcode } = buildingSelector(atStart);
  // Updates of one home wait for each other here. The variables are built inside the callback,
  // once the turn has come, so a rename that was ahead in the queue is already in the name. The
  // zip code goes along only if it differs: 80205 is sent for a home at 94901, but not for one
  // already at 80205.
  await inTurn(buildingId, () =>
    makeRequest({
      document: UPDATE_BUILDING,
      variables: {
        buildingId,
        // The home may have been renamed since the start.
        name: nameOfHomeSelector(buildingId)(getState()) ?? name,
        utilityRatePlan: masterTariffId,
        ...(zipcode !== knownZipcode && { zipcode }),
      },
      context: { alerts: 'always' },
    }),
  );
  // The plan's details don't name their home, so they must not get into the store of another one.
  if (buildingIdSelector(getState()) !== buildingId) return;
  // `hours` is what remains of the details, such as startTime, endTime and observeOnDays, and
  // keeps its field names in the store.
  const plan = { company: utilityName, code: tariffCode, name: tariffName, ...hours };
  dispatch(
    batchActions([
      setBuildingData({ utilityRatePlan: masterTariffId, zipcode }),
      updateRatePlan(plan),
      setShowRatePlanTimeInCoSSlider(true),
    ]),
  );
}

/**
 * Passes on Error objects only. The undefined result lets it serve directly as a catch handler.
 */
function report(error: unknown): undefined {
  if (!(error instanceof Error)) return;
  SentryService.captureExceptionWithScope(error, {
    type: 'RatePlanSaveError',
    errorName: error.name,
    errorMessage: error.message,
  });
}
