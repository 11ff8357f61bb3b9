/*
 * Steers the home's links and what its panel can reach. Link changes go through `setLinks`, a lost
 * battery is a fault, and a charger's reach is set on its own record.
 */
import { clearFault, raiseFault } from '../homes/faults';
import { BadRequest } from '../service';
import type { Steering } from '../steering';
import { setReachable } from '../traits/charger';
import { type Links, linksOf, setLinks, USUAL_CELLULAR_SIGNAL } from '../traits/links';
import { NETWORKS } from '../traits/wifi';

const LOST_BATTERY = 'PT_BATTERY_CONNECTION_LOST';

export const steering: Steering = {
  /** Changes the named connections and answers with all of them. */
  connections(changes: Partial<Links>, { home }) {
    // A null or absent `wifi` skips this check, so a request can take the home off Wi-Fi.
    if (changes.wifi && !NETWORKS.some(({ name }) => name === changes.wifi)) {
      throw new BadRequest(`There is no network ${changes.wifi}`);
    }
    setLinks(home, changes);
    return linksOf(home);
  },

  offline({ isOffline }: { isOffline: boolean }, { home }) {
    // Ethernet is unplugged in both cases: back online, the home has Wi-Fi and cellular.
    setLinks(home, {
      wifi: isOffline ? null : 'Maple-5G',
      ethernet: 'unplugged',
      cellular: isOffline ? null : USUAL_CELLULAR_SIGNAL,
    });
  },

  /** Whether the panel reaches the home's battery and its chargers. */
  reachable({ battery, charger }: { battery?: boolean; charger?: boolean }, { home, panel }) {
    // Compared strictly, so that an absent `battery` leaves its fault as it is.
    if (battery === true) clearFault(home, LOST_BATTERY);
    if (battery === false) raiseFault(panel, { code: LOST_BATTERY });
    if (charger !== undefined) for (const record of home.chargers) setReachable(record, charger);
  },
};
