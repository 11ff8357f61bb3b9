/*
 * Changes the battery of a panel's home and the password of its gateway. Settings go to the
 * battery definition, while the charge goes to the running model, and the answer is built from the
 * values after the writes.
 */
import type { BatteryModel } from '../../home/model';
import { GATEWAY_PASSWORD, refusePassword, WRONG_PASSWORD_FAULT } from '../../homes/batteries';
import { clearFault } from '../../homes/faults';
import { wait } from '../../wait';
import { batteryOf } from '../battery';
import { type Context, findPanel, type OfHardware, own } from '../context';
import { panelOf } from '../graph';

export const operations = {
  async updateBatterySettings(
    args: OfHardware & {
      batteryOperatingMode?: BatteryModel['mode'] | 'UNKNOWN';
      batteryBackupReservePct?: number;
      currentBatterySoePct?: number;
      waitForPanelToAckSOE?: boolean;
    },
    context: Context,
  ) {
    const panel = findPanel(context, args.panelId);
    const { home } = panel;
    const battery = own(home.definition.battery, 'Battery');
    // The wait comes before the writes, so other requests see the old settings until it ends.
    if (args.waitForPanelToAckSOE && battery.calibrationTime) await wait(battery.calibrationTime);
    // 'UNKNOWN' is accepted but keeps the current mode.
    if (args.batteryOperatingMode && args.batteryOperatingMode !== 'UNKNOWN') {
      battery.mode = args.batteryOperatingMode;
    }
    // Compared with undefined because 0 percent is a valid reserve. It is stored as energy: 20
    // percent of a capacity of 10 is 2.
    if (args.batteryBackupReservePct !== undefined) {
      battery.reserve = (battery.capacity * args.batteryBackupReservePct) / 100;
    }
    if (args.currentBatterySoePct !== undefined) {
      // The percentage becomes energy here as well: 55 percent of 10 gives 5.5.
      home.model.correctStateOfEnergy((battery.capacity * args.currentBatterySoePct) / 100);
      home.isBatteryCalibrating = false;
    }
    return {
      completedAtUtc: new Date(home.model.now).toISOString(),
      hardware: {
        hardwareId: args.hardwareId,
        type: 'STORAGE_HARDWARE',
        additionalInfo: {
          batteryBackupReservePct: Math.round((battery.reserve / battery.capacity) * 100),
          batteryOperatingMode: battery.mode,
        },
        panel: { ...panelOf(panel), battery: () => batteryOf(home) },
      },
    };
  },

  updateTeslaGatewayPassword(
    args: OfHardware & { teslaGatewayPassword?: string },
    context: Context,
  ) {
    const { home } = findPanel(context, args.panelId);
    // The entered password is kept even if it is refused. The answer is true both ways, so a wrong
    // password shows only through the home's state.
    home.batteryPassword = args.teslaGatewayPassword ?? null;
    if (home.batteryPassword === GATEWAY_PASSWORD) clearFault(home, WRONG_PASSWORD_FAULT);
    else refusePassword(home);
    return true;
  },
};
