import type { ChargeMode, ChargeSchedule } from '../../home/charger';
import {
  type Context,
  findCharger,
  findPanel,
  type OfHardware,
  type OfPanel,
  own,
} from '../context';

export const operations = {
  setPanelDriveChargeConfig(
    args: OfPanel & {
      panelDriveChargeConfigurationId?: string;
      chargeMode: ChargeMode;
      gridChargeSchedule?: ChargeSchedule;
      fallbackOnGrid?: boolean;
    },
    context: Context,
  ) {
    const { home } = findPanel(context, args.panelId);
    // The configuration's id begins with its charger's; without one the only charger is meant.
    const record = own(
      home.chargers.find(({ charger }) =>
        args.panelDriveChargeConfigurationId?.startsWith(charger.id),
      ) ?? home.chargers[0],
      'Charger',
    );
    record.charger.mode = args.chargeMode;
    record.charger.schedule = args.gridChargeSchedule ?? record.charger.schedule;
    record.charger.fallbackOnGrid = args.fallbackOnGrid ?? record.charger.fallbackOnGrid;
    return true;
  },

  setDriveHardwareState(
    args: OfHardware & { state?: 'LOCK' | 'PAUSE' | 'START' | 'UNLOCK' },
    context: Context,
  ) {
    const { charger } = findCharger(context, args);
    if (args.state === 'LOCK' || args.state === 'UNLOCK') charger.locked = args.state === 'LOCK';
    if (args.state === 'PAUSE' || args.state === 'START') charger.paused = args.state === 'PAUSE';
    return true;
  },
};
