/*
 * Gathers the store's readings of one charger, the state of the home's main panel and a feature
 * flag into one plain `Charging` value. The functions in `chargerLook` take their colours and
 * speeds from it, so they need neither the store nor React.
 */
import { LDFlags } from '@/core/featureFlags';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { isVehicleChargingInsideTopUpHours } from '@/store/chargeOptions';
import { useAppSelector } from '@/store/hooks';
import {
  buildingHasStorageSelector,
  isMostUpstreamPanelOffGridSelector,
  mostUpstreamPanelIdSelector,
  mostUpstreamPanelTimezoneSelector,
  solarPercentageUsedToChargeVehicleSelector,
  wexoDriveAdvertisedCurrentAByIdSelector,
  wexoDriveByIdSelector,
  wexoDriveIsChargingSelector,
  wexoDriveSolarScheduleByIdSelector,
} from '@/store/selectors';
import { type Charging, isSolarMode } from './chargerLook';

/** What a charger does right now. */
export function useCharging(hardwareId: string): Charging {
  const key = { hardwareId };
  const charger = useAppSelector(wexoDriveByIdSelector(key));
  const isCharging = useAppSelector(wexoDriveIsChargingSelector(key));
  const advertisedCurrentA = useAppSelector(wexoDriveAdvertisedCurrentAByIdSelector(key));
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  const hasStorage = useAppSelector(buildingHasStorageSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const timeZone = useAppSelector(mostUpstreamPanelTimezoneSelector);
  // This is a selector, not yet a share; the next line runs it. A share of 100 is still all sun,
  // 101 is not.
  const solarShareOf = solarPercentageUsedToChargeVehicleSelector(key, panelId);
  // Only a yes or no is selected, so that a new share by itself doesn't redraw the charger.
  const exceedsSolar = useAppSelector((state) => solarShareOf(state) > 100);
  const { toHour } = useAppSelector(wexoDriveSolarScheduleByIdSelector(key));
  const { DRIVE_ON_SUNSHINE_ENABLED } = useLaunchDarklyFlags([LDFlags.DRIVE_ON_SUNSHINE_ENABLED]);

  const chargeMode = charger?.selectedChargeMode;
  // A top-up counts only for a solar charge with current on offer. In `SPEED_NORMAL` a share of
  // 150 still leaves `isToppedUp` false.
  const isSolarCharge = isSolarMode(chargeMode) && isCharging && advertisedCurrentA > 0;
  // An unknown charger, or one without a measurement, gives 0 watts, which falls under the slow
  // speed.
  return {
    isCharging,
    isOffGrid,
    hasStorage: !!hasStorage,
    watts: charger?.latestMeasurementPower?.value ?? 0,
    chargeMode,
    advertisedCurrentA,
    sunshineEnabled: DRIVE_ON_SUNSHINE_ENABLED,
    isToppedUp:
      isSolarCharge && (exceedsSolar || isVehicleChargingInsideTopUpHours(timeZone, toHour)),
  };
}
