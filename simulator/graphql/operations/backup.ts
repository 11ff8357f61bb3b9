/*
 * Changes how circuits and panels behave off the grid: the priority of a circuit, the always-on
 * choice and the islanded state. Each operation finds its target through the context, writes to
 * the shared home objects and returns the graph's view of what it changed.
 */
import type { Priority } from '../../home/model';
import { finishStep } from '../../homes/onboarding';
import { priorityLockOf } from '../circuits';
import {
  ApiError,
  type Context,
  findCircuit,
  findPanel,
  type OfCircuit,
  type OfPanel,
} from '../context';
import { circuitOf, panelOf } from '../graph';

/**
 * Both priority operations get their circuits here, so a locked circuit throws before anything is
 * written.
 */
function findMovable(context: Context, panelId: string, spaceId: string) {
  const circuit = findCircuit(context, panelId, spaceId);
  if (priorityLockOf(circuit)) {
    throw new ApiError('This circuit’s priority can’t be changed.', 'CIRCUIT_LOCKED', true);
  }
  return circuit;
}

export const operations = {
  setSpacePriority(args: OfCircuit & { offGridPriority: Priority }, context: Context) {
    const circuit = findMovable(context, args.panelId, args.spaceId);
    circuit.load.priority = args.offGridPriority;
    return circuitOf(circuit);
  },

  swapSpacePriorities(args: OfCircuit & { swapWithSpaceId: string }, context: Context) {
    const circuit = findMovable(context, args.panelId, args.spaceId);
    // Both circuits are checked before the first write, so a locked partner leaves the first one
    // as it was.
    const other = findMovable(context, args.panelId, args.swapWithSpaceId);
    const { priority } = circuit.load;
    circuit.load.priority = other.load.priority;
    other.load.priority = priority;
    return circuitOf(circuit);
  },

  setAlwaysOnSpaces({ panelId, spaceIds }: OfPanel & { spaceIds: string[] }, context: Context) {
    const panel = findPanel(context, panelId);
    // The list replaces the earlier choice: with circuits a, b, c and ids [b], a and c become
    // false.
    for (const { id, load } of panel.circuits) load.alwaysOn = spaceIds.includes(id);
    finishStep(panel, 'SETUP_INTERNET_LOCATIONS');
    return panelOf(panel);
  },

  setPanelState({ panelId, state }: OfPanel & { state: 'ISLANDED' | 'ON_GRID' }, context: Context) {
    const panel = findPanel(context, panelId);
    // The flag sits on the home's model, so the other panels of the home change state too.
    panel.home.model.islanded = state === 'ISLANDED';
    return panelOf(panel);
  },
};
