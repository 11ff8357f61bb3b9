/*
 * Reads, switches and edits circuits, and sends out a panel's breaker map. Changes are made on the
 * shared circuit object, and the graph's view of it is returned. Switching also raises a
 * notification for the home.
 */
import { randomUUID } from 'node:crypto';
import { sendBreakerMap } from '../../homes/breakerMaps';
import type { Appliance } from '../../homes/build';
import { lockOf } from '../circuits';
import {
  ApiError,
  type Context,
  findCircuit,
  findPanel,
  type OfCircuit,
  type OfPanel,
} from '../context';
import { circuitOf } from '../graph';
import { switchingOf, tell } from '../notifications';

export const operations = {
  getSpace: ({ panelId, spaceId }: { panelId: string; spaceId: string }, context: Context) =>
    circuitOf(findCircuit(context, panelId, spaceId)),

  setSpaceState(args: OfCircuit & { state: 'ENABLED' | 'DISABLED' }, context: Context) {
    const circuit = findCircuit(context, args.panelId, args.spaceId);
    const { load, panel } = circuit;
    // The lock is checked before the write, so a refused request neither switches the load nor
    // notifies.
    if (lockOf(circuit)) {
      throw new ApiError('This circuit can’t be switched.', 'CIRCUIT_LOCKED', true);
    }
    load.on = args.state === 'ENABLED';
    // Told after the switch, with the new state of the load.
    tell(panel.home, switchingOf(circuit, load.on));
    return circuitOf(circuit);
  },

  updateSpace(
    args: OfCircuit & { name?: string; appliances?: Partial<Appliance>[] },
    context: Context,
  ) {
    const circuit = findCircuit(context, args.panelId, args.spaceId);
    // An absent name keeps the old one, but an empty string replaces it.
    circuit.name = args.name ?? circuit.name;
    if (args.appliances) {
      // The app has queried only some fields of an enrolment and sends only those back, so keep the others.
      const enrolmentOf = ({ applianceId, programEnrollmentData }: Partial<Appliance>) => {
        // This reads the old list, which stays in place until the whole new one is built. A new
        // appliance finds no match and starts with just the answers sent.
        const before = circuit.appliances.find((one) => one.applianceId === applianceId);
        return (
          programEnrollmentData && { ...before?.programEnrollmentData, ...programEnrollmentData }
        );
      };
      // The list sent replaces the stored one, so an appliance left out is removed. One without an
      // id gets a new one, and an absent name or icon becomes null rather than keeping the old
      // value.
      circuit.appliances = args.appliances.map((appliance) => ({
        applianceId: appliance.applianceId ?? randomUUID(),
        name: appliance.name ?? null,
        icon: appliance.icon ?? null,
        programEnrollmentData: enrolmentOf(appliance) ?? null,
      }));
    }
    return circuitOf(circuit);
  },

  sendBreakerSchedule(
    args: OfPanel & { sendToHomeowners?: boolean; sendToEmails?: string[] },
    context: Context,
  ) {
    const panel = findPanel(context, args.panelId);
    // The owner comes first, then the extra addresses. With neither, the map is sent to an empty
    // list.
    const owners = args.sendToHomeowners ? [panel.home.owner] : [];
    sendBreakerMap(panel, [...owners, ...(args.sendToEmails ?? [])]);
    return true;
  },
};
