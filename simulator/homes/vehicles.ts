/*
 * Sample homes with several car chargers, and accounts whose chargers have vehicles connected or
 * failing. Chargers are added to the definitions by copying an existing charger circuit. Vehicles
 * belong to built chargers, so the `prepare` steps connect them afterwards.
 */
import {
  connectVehicle,
  type Resolution,
  setVehicleError,
  VEHICLE_ERRORS,
} from '../graphql/vehicleConnection';
import type { HomeDefinition } from './define';
import { type AccountDefinition, person } from './defineAccount';
import { harborView } from './harbor-view';
import { mapleStreet } from './maple-street';

/** The sunny home with further chargers in the places of these circuits. */
const withChargers = (names: Record<string, string>): HomeDefinition => ({
  ...mapleStreet,
  rooms: undefined,
  panels: mapleStreet.panels.map((panel) => {
    // The panel's own charger is the pattern for the new ones. A panel without one keeps its
    // circuits.
    const first = panel.circuits.find(({ charger }) => charger);
    const circuits = panel.circuits.map((circuit) => {
      const name = names[circuit.name];
      // The new charger takes the old circuit's place in the list, so the order stays. Only name
      // and amps differ from the pattern.
      return first && name ? { ...first, name, amps: 30 } : circuit;
    });
    return { ...panel, circuits };
  }),
});

/**
 * These definitions are reused unchanged, so the charger on the second panel has the same name as
 * in the other home.
 */
const chargerCircuits = mapleStreet.panels.flatMap(({ circuits }) =>
  circuits.filter(({ charger }) => charger),
);

/** The home with two panels, and a charger on the second. */
const withGuestCharger: HomeDefinition = {
  ...harborView,
  panels: harborView.panels.map((panel, index) =>
    index ? { ...panel, circuits: [...panel.circuits, ...chargerCircuits] } : panel,
  ),
};

const MAKES = ['Tesla', 'Ford', 'Hyundai', 'BMW'];

export const accounts: AccountDefinition[] = [
  {
    ...person,
    email: 'two-chargers@example.com',
    homes: [withChargers({ 'Hot tub': 'Driveway charger' })],
    // `void` drops the result, as `prepare` returns nothing. A home without chargers is skipped.
    prepare: ({ chargers: [first] }) => void (first && connectVehicle(first, 'Tesla')),
  },
  { ...person, email: 'guest-charger@example.com', homes: [withGuestCharger, mapleStreet] },
  {
    ...person,
    email: 'vehicle-errors@example.com',
    homes: [
      withChargers({
        'Hot tub': 'Driveway charger',
        Workshop: 'Guest charger',
        Oven: 'Carport charger',
      }),
    ],
    prepare({ chargers }) {
      // Make and error are paired by position: the second charger gets the second make and the
      // second key of `VEHICLE_ERRORS`. The vehicle is connected before its error is set.
      chargers.forEach((record, index) => {
        connectVehicle(record, MAKES[index]);
        setVehicleError(record, Object.keys(VEHICLE_ERRORS)[index] as Resolution);
      });
    },
  },
];
