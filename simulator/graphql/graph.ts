/**
 * The links between the API's objects: from a home to its panels, from a panel to its circuits, and
 * back. Each object's own fields are in a separate file.
 */
import type { Circuit, Home, Panel } from '../homes/build';
import type { Account, World } from '../world';
import { buildingFields } from './buildings';
import { chargerFields } from './chargers';
import { circuitFields } from './circuits';
import { hardwareFields, panelFields } from './panels';
import { userFields } from './users';

/**
 * A value is plain data or a function that builds a link when called. Links between homes and
 * panels have to stay functions: each side refers to the other, so building them at once would
 * never end.
 */
type Fields = Record<string, unknown>;

export const userOf = (account: Account): Fields => ({
  ...userFields(account),
  buildings: () => account.homes().map(buildingOf),
  specificBuilding: ({ buildingId }: { buildingId: string }) => {
    const home = account.homes().find((one) => one.id === buildingId);
    return home ? buildingOf(home) : null;
  },
});

export const buildingOf = (home: Home): Fields => ({
  ...buildingFields(home),
  multiPanels: () => home.panels.map(panelOf),
  specificPanel: ({ panelId }: { panelId: string }) => {
    const panel = home.panels.find((one) => one.id === panelId);
    return panel ? panelOf(panel) : null;
  },
  // A home without panels gives undefined here instead of passing undefined to panelOf.
  panel: () => home.panels[0] && panelOf(home.panels[0]),
  rooms: () => home.rooms.map((room) => roomOf(home, room.id)),
  users: (_: unknown, { world }: { world: World }) => usersOf(home, world),
});

export function panelOf(panel: Panel): Fields {
  // The first panel in the home's list counts as the top one, compared by identity. With panels A,
  // B and C, A has B and C downstream, while B and C each have A upstream and nothing below.
  const [first, ...others] = panel.home.panels as [Panel, ...Panel[]];
  return {
    ...panelFields(panel),
    upstreamPanel: () => (panel === first ? null : panelOf(first)),
    downstreamPanels: () => (panel === first ? others.map(panelOf) : []),
    building: () => buildingOf(panel.home),
    spaces: (args: { sortByPlmSettings?: boolean }) => circuitsOf(panel, args),
    // Without ids, or with null, all the hardware is returned; an empty list is truthy and so
    // returns none.
    hardware: ({ hardwareIds }: { hardwareIds?: string[] | null }) =>
      hardwareFields(panel)
        .filter(({ hardwareId }) => !hardwareIds || hardwareIds.includes(hardwareId))
        .map((fields) => inPanel(panel, fields)),
  };
}

export const circuitOf = (circuit: Circuit): Fields => ({
  ...inPanel(circuit.panel, circuitFields(circuit)),
  // Chargers are kept on the home, so they are matched to the circuit by object identity; a copied
  // circuit would find none.
  hardware: () =>
    circuit.panel.home.chargers
      .filter((record) => record.circuit === circuit)
      .map((record) => inPanel(circuit.panel, chargerFields(record))),
});

const inPanel = (panel: Panel, fields: Fields): Fields => ({
  ...fields,
  panel: () => panelOf(panel),
});

export function roomOf(home: Home, roomId: string) {
  const room = home.rooms.find((one) => one.id === roomId);
  if (!room) return null;
  const circuits = home.panels.flatMap((panel) => panel.circuits);
  return {
    roomId: room.id,
    name: room.name,
    // A room stores circuit ids, which may come from several panels. The result follows the order
    // of the panels, not that of the ids, and an id without a circuit is skipped.
    spaces: () => circuits.filter((circuit) => room.circuits.includes(circuit.id)).map(circuitOf),
  };
}

/**
 * Priorities 2, null and 1 come out as 1, 2, null. Two circuits without a priority give Infinity
 * minus Infinity, which is NaN, and the zero makes them a tie that keeps their order. The copy
 * matters because sort works in place and would reorder the panel itself.
 */
function circuitsOf(panel: Panel, { sortByPlmSettings }: { sortByPlmSettings?: boolean }) {
  const circuits = sortByPlmSettings
    ? [...panel.circuits].sort(
        (a, b) => (a.plmPriority ?? Infinity) - (b.plmPriority ?? Infinity) || 0,
      )
    : panel.circuits;
  return circuits.map(circuitOf);
}

function usersOf(home: Home, world: World) {
  const owners = world.accounts.filter(
    ({ definition }) => definition.email === home.owner || home.members.includes(definition.email),
  );
  const invited = home.members.filter((email) => !owners.some((owner) => owner.email === email));
  return [
    ...owners.map(userOf),
    ...invited.map((email) => ({
      userId: `invited:${email}`,
      email,
      fullName: null,
      shortName: null,
      phoneNumber: null,
      cognitoUserStatus: 'FORCE_CHANGE_PASSWORD',
    })),
  ];
}
