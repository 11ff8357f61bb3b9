import { circuitNamed, type Steering } from '../steering';
import { namesOf } from '../traits/circuits';
import { heldCircuits, inOrder } from '../traits/loadManagement';
import { type Switcher, turnOff } from '../traits/switches';

export const steering: Steering = {
  /** Sets what a breaker draws while it is on. Without `watts` it follows its habit again. */
  draw({ name, watts }: { name: string; watts?: number }, { panel }) {
    circuitNamed(panel, name).load.fixedPower = watts;
  },

  /** Turns a breaker off as if a schedule did it, or a switch wired to the panel, and not the app. */
  'turn-off'({ name, by }: { name: string; by: Switcher }, { panel }) {
    turnOff(circuitNamed(panel, name), by);
  },

  /** The panel's present state, to check what commands have done. */
  panel: (_, { home, panel }) => ({
    name: panel.name,
    order: inOrder(panel).map(({ name }) => name),
    held: heldCircuits(panel).map(({ name }) => name),
    breakers: Object.fromEntries(
      panel.circuits.map((circuit) => [
        circuit.name,
        {
          tab: circuit.tabNumber,
          names: namesOf(circuit),
          isOn: home.model.isPowered(circuit.load),
          isCritical: circuit.load.alwaysOn,
          priority: circuit.load.priority,
          watts: home.model.power(circuit.load),
        },
      ]),
    ),
  }),
};
