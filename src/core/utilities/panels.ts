import { i18n } from '@/texts/legacy';

/** The home that was chosen, or else the first one. */
export const getSelectedBuilding = <Building extends { buildingId?: string | null }>(
  buildings: readonly Building[],
  buildingId?: string | null,
): Building | undefined =>
  buildings.find((building) => buildingId && building.buildingId === buildingId) ?? buildings[0];

/** The panel that the home's power enters first. */
export function getMostUpstreamPanel<Panel extends { upstreamPanel?: unknown }>(
  panels: readonly Panel[],
): Panel {
  const panel =
    panels.length === 1 ? panels[0] : panels.find(({ upstreamPanel }) => upstreamPanel === null);
  if (!panel) throw new Error(i18n.t('errors.couldNotFindMostUpstreamPanel'));
  return panel;
}

type WithSpaces<Space> = { panelId: string; spaces?: readonly Space[] | null };

/** The panels by themselves, and the circuits of all of them, each with its panel's id. */
export function getMultiPanelSpaces<Space extends object, Panel extends WithSpaces<Space>>(
  panels: readonly (Panel & WithSpaces<Space>)[],
): [panels: Omit<Panel, 'spaces'>[], spaces: (Space & { panelId: string })[]] {
  return [
    panels.map(({ spaces: _spaces, ...panel }) => panel),
    panels.flatMap(({ panelId, spaces }) => (spaces ?? []).map((space) => ({ ...space, panelId }))),
  ];
}
