/*
 * Chooses the light for each line of the power diagram from the flows that panelStatus derives, so
 * light and sentence rest on the same test for a flow. The choices are constants shared by all
 * callers, which keeps their identity stable between store updates.
 */
import type { Battery, BuildingConnection, Grid, Solar } from '@/store/building';
import { batteryFlows, gridFlows, homeFlows, isSolarGenerating } from '../panelStatus';

export type Energy = 'solar' | 'grid' | 'battery';

/** Light that runs along a line, in the colours of the energies that it carries. */
export interface FlowAnimation {
  /**
   * The order is that of the dots along the line, which repeat it: solar, grid, solar, grid.
   */
  carries: readonly Energy[];
  /**
   * 'source' means away from the panel, for the home too.
   */
  towards: 'panel' | 'source';
}

const intoPanel = (energy: Energy): FlowAnimation => ({ carries: [energy], towards: 'panel' });
const outOfPanel = (...carries: Energy[]): FlowAnimation => ({ carries, towards: 'source' });

export const flowAnimations = {
  solarFromPanels: intoPanel('solar'),
  solarToGrid: outOfPanel('solar'),
  batteryToGrid: outOfPanel('battery'),
  gridIn: intoPanel('grid'),
  solarToBattery: outOfPanel('solar'),
  gridToBattery: outOfPanel('grid'),
  batteryOut: intoPanel('battery'),
  homeFromAll: outOfPanel('solar', 'battery', 'grid'),
  homeFromGrid: outOfPanel('grid'),
  homeFromSolarAndGrid: outOfPanel('solar', 'grid'),
  homeFromSolarAndBattery: outOfPanel('solar', 'battery'),
  homeFromSolar: outOfPanel('solar'),
  homeFromBatteryAndGrid: outOfPanel('battery', 'grid'),
  homeFromBattery: outOfPanel('battery'),
} as const;

type Choice = FlowAnimation | undefined;

export const getSolarAnimation = (solar: Solar | null | undefined, hasSolar: boolean): Choice =>
  hasSolar && isSolarGenerating(solar) ? flowAnimations.solarFromPanels : undefined;

export function getGridAnimation(grid: Grid | null | undefined, isOffGrid: boolean): Choice {
  const { receivingSolar, receivingBattery, supplying } = gridFlows(grid);
  if (isOffGrid) return undefined;
  // A line shows one energy here. If solar and battery power both go to the grid, solar wins.
  if (receivingSolar) return flowAnimations.solarToGrid;
  if (receivingBattery) return flowAnimations.batteryToGrid;
  return supplying ? flowAnimations.gridIn : undefined;
}

export function getBatteryAnimation(
  battery: Battery | null | undefined,
  hasStorage: boolean,
): Choice {
  const { chargingFromSolar, chargingFromGrid, discharging } = batteryFlows(battery);
  if (!hasStorage) return undefined;
  // Charging is checked before discharging, which decides the direction when both are reported
  // during a changeover.
  if (chargingFromSolar) return flowAnimations.solarToBattery;
  if (chargingFromGrid) return flowAnimations.gridToBattery;
  return discharging ? flowAnimations.batteryOut : undefined;
}

export function getHomeAnimation(home: BuildingConnection | null | undefined): Choice {
  const { solar, battery, grid } = homeFlows(home);
  // Goes from the fullest mix to single energies. With solar tested first, a home on solar and
  // grid would lose the grid's colour.
  if (solar && battery && grid) return flowAnimations.homeFromAll;
  if (solar && grid) return flowAnimations.homeFromSolarAndGrid;
  if (solar && battery) return flowAnimations.homeFromSolarAndBattery;
  if (battery && grid) return flowAnimations.homeFromBatteryAndGrid;
  if (solar) return flowAnimations.homeFromSolar;
  if (battery) return flowAnimations.homeFromBattery;
  return grid ? flowAnimations.homeFromGrid : undefined;
}
