/*
 * Sets the `plmPriority` of the listed circuits of one panel and returns the stored values in the
 * order sent.
 */
import { type Context, findCircuit, type OfPanel } from '../context';

export const operations = {
  updatePlmSettings(
    args: OfPanel & { plmSettings: { spaceId: string; plmPriority?: number | null }[] },
    context: Context,
  ) {
    return args.plmSettings.map(({ spaceId, plmPriority }) => {
      const circuit = findCircuit(context, args.panelId, spaceId);
      // Absent and null both clear the priority.
      circuit.plmPriority = plmPriority ?? null;
      return { spaceId, plmPriority: circuit.plmPriority };
    });
  },
};
