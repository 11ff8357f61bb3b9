/*
 * Loads the battery's settings, fills the form from the store and saves what the homeowner
 * entered. The requests don't hand their data to the form: effects watch the store's charge, mode
 * and reserve and copy them in. A save ends by setting `exitScreen`, or by clearing `isSaving` on
 * an error, and the screen reacts to those flags. The leave dialog starts a save indirectly, by
 * setting `saveData`.
 */
import { useEffect, useEffectEvent, useReducer, useRef } from 'react';
import { Keyboard } from 'react-native';
import { emptyCallback } from '@/core/utilities';
import { getHardware } from '@/legacy/api/operations/getHardware';
import { getPanelInfo } from '@/legacy/api/operations/getPanelInfo';
import { updateBatterySettings } from '@/legacy/api/operations/updateBatterySettings';
import { useOwnScreen } from '@/shell/hooks';
import { showDropdown } from '@/store/alert';
import { batchActions } from '@/store/batchActions';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  batteryHardwareSelector,
  buildingIdSelector,
  isBatteryCalibratingSelector,
  mostUpstreamPanelIdSelector,
  remainingBatteryPercentageSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { reportFailedSave } from '../helpers';
import {
  type CalibrationState,
  type Changes,
  hasNews,
  initialState,
  isComplete,
  withCharge,
  withReserve,
} from './form';

/** How long the screen stays open for the panel's answer. After that, the save ends in the background. */
const PANEL_WAIT = 5000;

const translate = buildTranslate('screens.QuantifiedHome.Battery.calibrationTimeoutAlert');

const almostThere = () =>
  showDropdown({ type: 'info', title: translate('title'), message: translate('message') });

/**
 * Only the fields named in `changes` are replaced, so callers can update one part without knowing
 * the rest.
 */
const merge = (state: CalibrationState, changes: Changes) => ({ ...state, ...changes });

/** The form: loaded, filled with what the panel knows, and saved. */
export function useCalibration() {
  const dispatch = useAppDispatch();
  const { tell } = useOwnScreen();
  const [form, change] = useReducer(merge, initialState);
  const buildingId = useAppSelector(buildingIdSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const charge = useAppSelector(remainingBatteryPercentageSelector);
  const isCalibrating = useAppSelector(isBatteryCalibratingSelector());
  const battery = useAppSelector(batteryHardwareSelector);
  const { hardwareId, operatingMode: mode, backupReserve: reserve } = battery ?? {};

  // Both requests go out in one batch, but only `getHardware` ends the loading state, because the
  // battery's settings depend on it. A failure of `getPanelInfo` alone isn't shown as a failed
  // load.
  const load = () => {
    const variables = { panelId };
    // Success writes `hasFailed` too, so a second try that works clears the earlier failure.
    const end = (hasFailed: boolean) => () => change({ isLoading: false, hasFailed });
    change({ isLoading: true });
    dispatch(
      batchActions([
        getPanelInfo({ variables, alerts: 'never' }),
        getHardware({ variables, onComplete: end(false), onError: end(true), alerts: 'never' }),
      ]),
    );
  };
  // The effect event lets the effect run once on mount without listing `load`, which is a new
  // function on each render.
  const loadAtOnce = useEffectEvent(load);
  useEffect(() => loadAtOnce(), []);

  // The last charge that was filled in, as opposed to typed. If it is '60' and the form still says
  // '60', a new 61 goes in. If the form says '55', the 61 is dropped.
  const filledCharge = useRef(form.newCurrentChargeLevel);
  const fillCharge = useEffectEvent((digits: string) => {
    // The battery's charge changes while the homeowner types. What was typed stays.
    if (form.newCurrentChargeLevel !== filledCharge.current) return;
    // Must be updated along with the form, or the next reported charge would look like a conflict
    // with typed text.
    filledCharge.current = digits;
    change(withCharge(digits));
  });
  useEffect(() => {
    if (charge) fillCharge(`${charge}`);
  }, [charge]);
  useEffect(() => {
    if (mode) change({ newOperatingMode: mode });
  }, [mode]);
  useEffect(() => {
    if (reserve) change(withReserve(`${reserve}`));
  }, [reserve]);

  function save() {
    // Without a hardware id there is no battery to address, and a second press during a save must
    // not send the settings twice.
    if (!hardwareId || form.isSaving) return;
    Keyboard.dismiss();
    change({ isSaving: true });
    const leave = () => change({ isSaving: false, exitScreen: true });
    // Closes the form without cancelling the request, whose callbacks can still run later.
    const wait = setTimeout(() => {
      tell(almostThere());
      leave();
    }, PANEL_WAIT);
    dispatch(
      updateBatterySettings({
        variables: {
          buildingId,
          panelId,
          hardwareId,
          batteryOperatingMode: form.newOperatingMode,
          batteryBackupReservePct: Number(form.newBackupReserve),
          currentBatterySoePct: Number(form.newCurrentChargeLevel),
          waitForPanelToAckSOE: true,
        },
        // Stopping the timer keeps the notice from appearing after a quick answer. If the timer
        // has already fired, clearing it does nothing and `leave` sets the same values again.
        onComplete: () => {
          clearTimeout(wait);
          leave();
        },
        // The form stays open for another try, unless the wait was already over. The failure is
        // reported in both cases.
        onError: (error) => {
          clearTimeout(wait);
          change({ isSaving: false });
          reportFailedSave('CalibrateBatterySaveError', error);
        },
        // If only `onEnd` is called, the timer above still ends the wait.
        onEnd: emptyCallback,
      }),
    );
  }

  const saveAsAsked = useEffectEvent(() => {
    // Reset first, so that a later choice to save changes the flag from false to true again and
    // the effect runs once more.
    change({ saveData: false });
    save();
  });
  useEffect(() => {
    if (form.saveData) saveAsAsked();
  }, [form.saveData]);

  // `hasNews` needs a complete form, so a half-filled one never counts as unsaved.
  const isUnsaved = !!hardwareId && hasNews(form, { charge, mode, reserve });
  // During a calibration, unchanged values can be saved too: that confirms the estimated charge.
  const isSavable = isUnsaved || (!!hardwareId && isCalibrating && isComplete(form));
  return { form, load, change, isUnsaved, isSavable, save };
}
