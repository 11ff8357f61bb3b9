import { connectVehicle, type Resolution, setVehicleError } from '../graphql/vehicleConnection';
import { BadRequest } from '../service';
import type { Steering } from '../steering';

export const steering: Steering = {
  /** Connects a vehicle to the charger if there is none, and sets the connection's error or clears it. */
  vehicle({ charger = 0, error }: { charger?: number; error?: Resolution }, { home }) {
    const record = home.chargers[charger];
    if (!record) throw new BadRequest(`There is no charger ${charger}`);
    if (!record.smartcarId) connectVehicle(record);
    setVehicleError(record, error);
  },

  chargers: (_, { home }) =>
    home.chargers.map(({ charger, circuit, personalization, smartcarId }) => ({
      name: circuit.name,
      isLocked: charger.locked,
      isConnected: smartcarId !== null,
      ...personalization,
    })),
};
