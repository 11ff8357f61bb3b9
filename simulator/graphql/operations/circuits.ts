import { randomUUID } from 'node:crypto';
import type { Appliance } from '../../homes/build';
import {
  ApiError,
  type Context,
  findCircuit,
  findPanel,
  type OfCircuit,
  type OfPanel,
} from '../context';
import { circuitOf } from '../graph';
import { tell } from '../notifications';

export const operations = {
  getSpace: ({ panelId, spaceId }: { panelId: string; spaceId: string }, context: Context) =>
    circuitOf(findCircuit(context, panelId, spaceId)),

  setSpaceState(args: OfCircuit & { state: 'ENABLED' | 'DISABLED' }, context: Context) {
    const circuit = findCircuit(context, args.panelId, args.spaceId);
    const { load, panel } = circuit;
    if (load.alwaysOn || load.charger) {
      throw new ApiError('This circuit can’t be switched.', 'CIRCUIT_LOCKED', true);
    }
    load.on = args.state === 'ENABLED';
    tell(
      panel.home,
      'CIRCUIT_SWITCHED',
      `**{{circuit}}** was switched ${load.on ? 'on' : 'off'}.`,
      {
        circuit: circuit.name,
        panelName: panel.name,
      },
    );
    return circuitOf(circuit);
  },

  updateSpace(
    args: OfCircuit & { name?: string; appliances?: Partial<Appliance>[] },
    context: Context,
  ) {
    const circuit = findCircuit(context, args.panelId, args.spaceId);
    circuit.name = args.name ?? circuit.name;
    if (args.appliances) {
      circuit.appliances = args.appliances.map((appliance) => ({
        applianceId: appliance.applianceId ?? randomUUID(),
        name: appliance.name ?? null,
        icon: appliance.icon ?? null,
        programEnrollmentData: appliance.programEnrollmentData ?? null,
      }));
    }
    return circuitOf(circuit);
  },

  sendBreakerSchedule: ({ panelId }: OfPanel, context: Context) =>
    Boolean(findPanel(context, panelId)),
};
