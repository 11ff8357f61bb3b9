/*
 * Merges three sets; for equal keys, the later spread wins.
 */
import { chargerDrawings } from './charger';
import { makeLogos } from './makes';
import { vehicleModels } from './models';

export const chargerAndVehicleDrawings = { ...chargerDrawings, ...vehicleModels, ...makeLogos };
