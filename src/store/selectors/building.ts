/*
 * Reads the open home's record: its name, rooms, equipment and live figures. Values that are
 * stored come back as they are, and fallbacks are shared constants, so an unchanged state gives
 * unchanged references. Objects put together from several fields go through createSelector for the
 * same reason.
 */
import { i18n } from '@/texts/legacy';
import type { Room } from '../building';
import { applianceMonitoringStatesEligibleForTheProgram } from '../enums';
import type { RootState } from '../rootReducer';
import { createSelector } from './createSelector';

/**
 * What selectedRoomSelector returns for an unknown id. It is one shared object, so it must not be
 * modified.
 */
export const roomDefaultValue: Room = { buildingId: '', roomId: '', spaces: [], name: '' };

export const buildingSelector = (state: RootState) => state.building;
export const buildingIdSelector = (state: RootState) => state.building.buildingId;
export const mostUpstreamPanelIdSelector = (state: RootState) => state.building.mostUpstreamPanelId;
export const buildingHasSolarSelector = (state: RootState) => state.building.hasSolar;
export const buildingHasStorageSelector = (state: RootState) => state.building.hasStorage;
export const buildingHasWexoDriveSelector = (state: RootState) => state.building.hasWexoDrive;
/**
 * Tells rooms that haven't been loaded from a home without rooms: an empty list is truthy and
 * counts as loaded, while roomsSelector gives an empty list for both.
 */
export const areRoomsLoadedSelector = (state: RootState) => Boolean(state.building.rooms);
const noRooms: Room[] = [];
export const roomsSelector = (state: RootState) => state.building.rooms ?? noRooms;
export const ratePlanMasterTariffIdSelector = (state: RootState) => state.building.utilityRatePlan;
export const zipcodeSelector = (state: RootState) => state.building.zipcode;
export const assistantLinkSelector = (state: RootState) => state.building.assistantLink;
export const aggregatedGridFuelMixSelector = (state: RootState) => state.building.gridFuelMix;

/**
 * Falls through on null or undefined only, so an empty name is returned as it is.
 * nameOfHomeSelector differs: there an empty name gives way to the one in userBuildings.
 */
export const buildingNameSelector = ({ building }: RootState): string =>
  building.name ?? building.streetLine ?? i18n.t('common.defaultHome');

/** The name of any of the user's homes, not only of the open one. */
export const nameOfHomeSelector =
  (buildingId: string) =>
  ({ building, userBuildings }: RootState) =>
    (building.buildingId === buildingId && building.name) || userBuildings[buildingId]?.name;

/**
 * A plain selector would return a new object on each call, and its readers would take that for a
 * change.
 */
export const buildingHasSolarStorageSelector = createSelector(
  [buildingHasStorageSelector, buildingHasSolarSelector],
  (hasStorage, hasSolar) => ({ hasStorage, hasSolar }),
);

export const buildingPanelSourcesSelector = createSelector(
  [buildingHasSolarStorageSelector, buildingNameSelector],
  (sources, buildingName) => ({ ...sources, buildingName }),
);

export const roomsNamesSelector = createSelector([roomsSelector], (rooms) =>
  rooms.map((room) => room.name),
);

export const selectedRoomSelector = (roomId: string) => (state: RootState) =>
  roomsSelector(state).find((room) => room.roomId === roomId) ?? roomDefaultValue;

export const isBuildingEligibleForApplianceMonitoringProgramSelector = ({ building }: RootState) =>
  applianceMonitoringStatesEligibleForTheProgram.some(
    (state) => state === building.applianceMonitoringState,
  );

// The home's live figures. They are stored once for the whole home, so no selector looks them up by
// `panelId`: it only stands in for the main panel's id until that is known.

const buildingConnection = (state: RootState) => state.building.buildingConnection;
const grid = (state: RootState) => state.building.grid;
const battery = (state: RootState) => state.building.battery;
const solar = (state: RootState) => state.building.solar;

/**
 * Every call makes a new selector that remembers nothing yet, so a component should keep the one
 * it got instead of calling this on each render. An empty main panel id counts as unknown too, and
 * the given panelId is used in its place.
 */
export const aggregatedBuildingConsumptionSelector = (panelId?: string) =>
  createSelector(
    [mostUpstreamPanelIdSelector, buildingConnection, grid, battery, solar],
    (mainPanelId, buildingConnection, grid, battery, solar) => ({
      panelId: mainPanelId || panelId,
      buildingConnection,
      grid,
      battery,
      solar,
    }),
  );

/**
 * This and the three below return the same function for any id, so they can be called on each
 * render without losing anything.
 */
export const aggregatedBuildingConnectionSelector = (_panelId?: string) => buildingConnection;
export const aggregatedGridConsumptionSelector = (_panelId?: string) => grid;
export const aggregatedBatteryConsumptionSelector = (_panelId?: string) => battery;
export const aggregatedSolarConsumptionSelector = (_panelId?: string) => solar;
