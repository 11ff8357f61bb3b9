import { createAction } from '@reduxjs/toolkit';
import type { Destination } from './app';

// Actions that more than one slice answers. They stand apart so that the slices need not import each other.

export const logout = createAction('app/logout');

export type BuildingChange = {
  building: { buildingId: string };
  /** Where to go once the new home has loaded. */
  app?: { destination?: Destination };
};

export const clearAfterBuildingChange = createAction<BuildingChange>(
  'building/clearAfterBuildingChange',
);

export const showSuccessCodepushUpdateDropdown = createAction(
  'alert/showSuccessCodepushUpdateDropdown',
);
