/*
 * Describes the simulated homes on offer and answers who may enter which. An option pairs a
 * picture and translated texts with the access levels that open it and the flag that stands for
 * the home. The access check works on an option's levels, while the check for a withdrawn home
 * needs just the flag and the environment's list, so neither implies the other.
 */
import { REVOKED_SIMULATED_WEXO_HOME_VIRTUAL_DATA_TYPES } from '@/platform/environment';
import { SimulatedHomeAccessLevels, SimulatedHomeFlags } from '@/store/enums';
import { buildTranslate } from '@/texts/legacy';

export const entryPointStrings = buildTranslate('screens.SimulatedWexoHome.entryPoint');

const { DEFAULT, WEXO_SALES } = SimulatedHomeAccessLevels;

export interface SimulatedHomeOption {
  avatarImage: 'STANDARD_SIMULATED_WEXO_HOME' | 'DRIVE_SIMULATED_WEXO_HOME';
  title: string;
  description: string;
  accessLvl: SimulatedHomeAccessLevels[];
  flag: SimulatedHomeFlags;
}

/** The simulated homes that a visitor without an account can enter. */
export const simulatedWexoHomeOptions: readonly SimulatedHomeOption[] = [
  {
    avatarImage: 'STANDARD_SIMULATED_WEXO_HOME',
    title: entryPointStrings('standard.title'),
    description: entryPointStrings('standard.description'),
    accessLvl: [DEFAULT],
    flag: SimulatedHomeFlags.THE_WATTS_RESIDENCE,
  },
  {
    avatarImage: 'DRIVE_SIMULATED_WEXO_HOME',
    title: entryPointStrings('drive.title'),
    description: entryPointStrings('drive.description'),
    accessLvl: [DEFAULT],
    flag: SimulatedHomeFlags.THE_MILES_RESIDENCE,
  },
  {
    avatarImage: 'DRIVE_SIMULATED_WEXO_HOME',
    title: entryPointStrings('sales.title'),
    description: entryPointStrings('sales.description'),
    accessLvl: [WEXO_SALES],
    flag: SimulatedHomeFlags.THE_SECRET_MILES,
  },
];

/**
 * The record type demands a title for each flag, so a new flag doesn't compile until it has one
 * here.
 */
export const BannerCopiesBySimulatedHomeFlag: Readonly<
  Record<SimulatedHomeFlags, { title: string }>
> = {
  THE_WATTS_RESIDENCE: { title: entryPointStrings('standard.title') },
  THE_MILES_RESIDENCE: { title: entryPointStrings('drive.title') },
  THE_SECRET_MILES: { title: entryPointStrings('sales.title') },
};

/** The homes with a charger. */
export const FlagsWithWexoDrive: readonly SimulatedHomeFlags[] = [
  SimulatedHomeFlags.THE_MILES_RESIDENCE,
  SimulatedHomeFlags.THE_SECRET_MILES,
];

/**
 * An option that lists the default level is open at any level: [DEFAULT] admits WEXO_SALES, while
 * [WEXO_SALES] refuses DEFAULT. An empty list admits nobody.
 */
export const hasAccessToSWHOption = (
  accessLevel: SimulatedHomeAccessLevels,
  levels: readonly SimulatedHomeAccessLevels[],
): boolean => levels.includes(DEFAULT) || levels.includes(accessLevel);

export const isSWHOptionRevoked = (flag: SimulatedHomeFlags): boolean =>
  REVOKED_SIMULATED_WEXO_HOME_VIRTUAL_DATA_TYPES.includes(flag);
