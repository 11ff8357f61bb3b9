/*
 * Configures charging for a home and locks or pauses a single charger. The first operation finds
 * its chargers through the panel, the second through the hardware arguments.
 */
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
    // Checked first because the loop below would pass over an empty list without a word.
    own(home.chargers[0], 'Charger');
    // The request names a panel but no charger, so the change applies to all chargers of the home.
    for (const { charger } of home.chargers) charger.configure(args.chargeMode, args);
    return true;
  },

  setDriveHardwareState(
    args: OfHardware & { state?: 'LOCK' | 'PAUSE' | 'START' | 'UNLOCK' },
    context: Context,
  ) {
    const { charger } = findCharger(context, args);
    // Lock and pause are independent flags: START on a locked charger clears the pause and leaves
    // the lock. Without a state, neither changes.
    if (args.state === 'LOCK' || args.state === 'UNLOCK') charger.locked = args.state === 'LOCK';
    if (args.state === 'PAUSE' || args.state === 'START') charger.paused = args.state === 'PAUSE';
    return true;
  },
};
