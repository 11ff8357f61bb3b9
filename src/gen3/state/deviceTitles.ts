/*
 * Turns battery and inverter data into titles for the screen. A battery takes two steps: its
 * system and model become a text key or a bare model number, and that result is then translated,
 * or replaced by the caller's fallback when there is none. Inverters take one step, as their
 * makers' names are joined untranslated.
 */
import {
  FranklinWHSystem_FranklinWHModel,
  type SolarInverterTrait,
  type SystemInformation,
  TeslaSystem_TeslaModel,
} from '@/messages/io/wexo/traits/backup/backup';
import { gen3Texts } from '@/texts/gen3';
import type { Instances } from './traits/selectors';

const TITLES = 'deviceList.carouselItem.backupSystem.title';

const TESLA_TITLES = {
  [TeslaSystem_TeslaModel.UNSPECIFIED]: undefined,
  [TeslaSystem_TeslaModel.POWERWALL_2_AC]: `${TITLES}.tesla.powerwall2Ac`,
  [TeslaSystem_TeslaModel.POWERWALL_PLUS]: `${TITLES}.tesla.powerwallPlus`,
  [TeslaSystem_TeslaModel.POWERWALL_3]: `${TITLES}.tesla.powerWall3`,
} as const;

const FRANKLIN_TITLES = {
  [FranklinWHSystem_FranklinWHModel.FRANKLIN_WH_MODEL_UNSPECIFIED]: undefined,
  [FranklinWHSystem_FranklinWHModel.FRANKLIN_WH_MODEL_A_POWER_X]: `${TITLES}.franklinWh.aPowerX`,
} as const;

/** A text key, or the number of a model that is newer than the app. */
export type BatteryTitleKey =
  | NonNullable<(typeof TESLA_TITLES)[TeslaSystem_TeslaModel]>
  | NonNullable<(typeof FRANKLIN_TITLES)[FranklinWHSystem_FranklinWHModel]>
  | number;

/**
 * An unspecified model is in the table with the value undefined, which later leads to the
 * fallback. A number that isn't in the table, such as 99, comes back as it is and ends up on the
 * screen as "99".
 */
const titleOf = (titles: Record<number, BatteryTitleKey | undefined>, model: number) =>
  model in titles ? titles[model] : model;

export function generateBatteryTitleKey(
  system: SystemInformation['system'] | undefined,
): BatteryTitleKey | undefined {
  if (system?.oneofKind === 'tesla') return titleOf(TESLA_TITLES, system.tesla.model);
  if (system?.oneofKind === 'franklinWh') return titleOf(FRANKLIN_TITLES, system.franklinWh.model);
  return undefined;
}

export function translateBatteryTitle(key: BatteryTitleKey | undefined, fallback: string): string {
  return typeof key === 'string' ? gen3Texts.t(key) : String(key ?? fallback);
}

/** The makers of the inverters with the given instance ids, or of all. */
export function getSolarSystemsTitle(
  inverters: Instances<SolarInverterTrait>,
  fallback: string,
  instanceIds?: readonly number[],
): string {
  // Without a list of ids, `includes` isn't called and `??` lets every inverter through. An empty
  // list lets none through, so the fallback is returned.
  const makers = Object.values(inverters)
    .filter(({ traitInstanceId }) => instanceIds?.includes(traitInstanceId) ?? true)
    .map(({ state }) => state.manufacturer);
  return makers.length ? makers.join(', ') : fallback;
}
