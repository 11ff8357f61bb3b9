import type { CircuitDefinition, HomeDefinition } from './define';
import { mapleStreet } from './maple-street';

const withCircuits = (change: (circuits: CircuitDefinition[]) => CircuitDefinition[]) =>
  mapleStreet.panels.map((panel) => ({ ...panel, circuits: change(panel.circuits) }));

const isCharger = ({ charger }: CircuitDefinition) => Boolean(charger);

/** Two more chargers in place of hot tub and workshop. */
function addChargers(circuits: CircuitDefinition[]): CircuitDefinition[] {
  const [first] = circuits.filter(isCharger);
  const kept = circuits.filter(({ name }) => !['Hot tub', 'Workshop'].includes(name));
  if (!first) return kept;
  return [
    ...kept,
    { ...first, name: 'Driveway charger', amps: 40 },
    { ...first, name: 'Guest charger', amps: 30 },
  ];
}

const demoHomes: Record<string, HomeDefinition> = {
  EV_SIMULATED_HOME_PANEL: mapleStreet,
  MULTI_DRIVE_EV_SIMULATED_HOME_PANEL: { ...mapleStreet, panels: withCircuits(addChargers) },
};

const homeWithoutCharger: HomeDefinition = {
  ...mapleStreet,
  panels: withCircuits((circuits) => circuits.filter((circuit) => !isCharger(circuit))),
};

/** The home of a demo session, with the name and kind of panel that the app asks for. */
export const demoHome = (name: string, panels: string): HomeDefinition => ({
  ...(demoHomes[panels] ?? homeWithoutCharger),
  name,
  members: [],
});
