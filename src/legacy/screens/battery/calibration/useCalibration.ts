import { useEffect, useEffectEvent, useReducer } from 'react';
import { Keyboard } from 'react-native';
import { getHardware } from '@/legacy/api/operations/getHardware';
import { getPanelInfo } from '@/legacy/api/operations/getPanelInfo';
import { updateBatterySettings } from '@/legacy/api/operations/updateBatterySettings';
import { showDropdown } from '@/store/alert';
import { batchActions } from '@/store/batchActions';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  batteryHardwareSelector,
  buildingIdSelector,
  mostUpstreamPanelIdSelector,
  remainingBatteryPercentageSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { reportFailedSave } from '../helpers';
import {
  type CalibrationState,
  type Changes,
  canSave,
  initialState,
  withCharge,
  withReserve,
} from './form';

/** For so long the homeowner waits for the panel. After that it finishes in the background. */
const PANEL_WAIT = 5000;

const translate = buildTranslate('screens.QuantifiedHome.Battery.calibrationTimeoutAlert');

const almostThere = () =>
  showDropdown({ type: 'info', title: translate('title'), message: translate('message') });

const merge = (state: CalibrationState, changes: Changes) => ({ ...state, ...changes });

/** The form: loaded, filled with what the panel knows, and saved. */
export function useCalibration() {
  const dispatch = useAppDispatch();
  const [form, change] = useReducer(merge, initialState);
  const buildingId = useAppSelector(buildingIdSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const charge = useAppSelector(remainingBatteryPercentageSelector);
  const battery = useAppSelector(batteryHardwareSelector);
  const { hardwareId, operatingMode: mode, backupReserve: reserve } = battery ?? {};

  const load = useEffectEvent(() => {
    const variables = { panelId };
    const showForm = () => change({ isLoading: false });
    dispatch(
      batchActions([
        getPanelInfo({ variables, onError: showForm }),
        getHardware({ variables, onComplete: showForm, onError: showForm }),
      ]),
    );
  });
  useEffect(() => load(), []);

  useEffect(() => {
    if (charge) change(withCharge(`${charge}`));
  }, [charge]);
  useEffect(() => {
    if (mode) change({ newOperatingMode: mode });
  }, [mode]);
  useEffect(() => {
    if (reserve) change(withReserve(`${reserve}`));
  }, [reserve]);

  function save() {
    if (!hardwareId || form.isSaving) return;
    Keyboard.dismiss();
    change({ isSaving: true });
    const leave = () => change({ isSaving: false, exitScreen: true });
    const wait = setTimeout(() => {
      dispatch(almostThere());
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
        onComplete: () => {
          clearTimeout(wait);
          leave();
        },
        onError: (error) => {
          clearTimeout(wait);
          change({ isSaving: false });
          reportFailedSave(dispatch, 'CalibrateBatterySaveError', error);
        },
      }),
    );
  }

  const saveAsAsked = useEffectEvent(() => {
    change({ saveData: false });
    save();
  });
  useEffect(() => {
    if (form.saveData) saveAsAsked();
  }, [form.saveData]);

  const isSavable = !!hardwareId && canSave(form, { charge, mode, reserve });
  return { form, change, isSavable, save };
}
