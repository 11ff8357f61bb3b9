import { circuitNamed, type Steering } from '../steering';
import { namesOf } from '../traits/circuits';
import { heldCircuits, inOrder } from '../traits/loadManagement';
import { type Switcher, turnOff } from '../traits/switches';

export const steering: Steering = {
  /** What a breaker draws from now on, while it has power. Without watts it follows its habit. */
  draw({ name, watts }: { name: string; watts?: number }, { panel }) {
    circuitNamed(panel, name).load.fixedPower = watts;
  },

  /** As nobody can from the app: a schedule, or a switch wired to the panel. */
  'turn-off'({ name, by }: { name: string; by: Switcher }, { panel }) {
    turnOff(circuitNamed(panel, name), by);
  },

  /** The panel as its commands have left it. */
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
