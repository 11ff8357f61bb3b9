/*
 * Lists the pictures offered for each appliance type and works back from saved answers to the
 * picture they match. A picture's key does two jobs: it names the icon, and it looks up the
 * implied answer in a question's `defaults`. Matching looks only at the pictures of the
 * appliance's own type, and only questions with defaults have a say.
 */
import { isExpectedApplianceState } from '@/legacy/components/appliance-monitoring/enrollment';
import { ApplianceMonitoringIconKey } from '@/legacy/components/CustomIcon/keys';
import { ApplianceMonitoringState } from '@/store/enums';
import type { ApplianceType } from '@/store/schemaEnums';
import type { Appliance } from '@/store/spaces';
import {
  type EnrollmentQuestion,
  enrollmentQuestionHasDefaults,
  type StoredAnswers,
} from './answers';

/** The keys of a question's `defaults`, as the server spells them ("DISWASHER" too). */
export type ApplianceMonitoringImageDefaultKeys =
  | 'FRONT_DOOR_DISHWASHER'
  | 'SMALL_PORTABLE_DISWASHER'
  | 'TWO_DOOR_DISHWASHER'
  | 'FRONT_LOAD_DRYER'
  | 'STACKED_DRYER'
  | 'TOP_LOAD_DRYER'
  | 'MINI_FRIDGE'
  | 'ONE_DOOR_WITH_FREEZER_FRIDGE'
  | 'TWO_DOOR_WITH_FREEZER_FRIDGE'
  | 'TWO_DOOR_FRIDGE'
  | 'FRONT_LOAD_WASHER'
  | 'STACKED_WASHER'
  | 'TOP_LOAD_WASHER'
  | 'HEAT_PUMP_WATER_HEATER'
  | 'SOLAR_WATER_HEATER'
  | 'TANKLESS_WATER_HEATER'
  | 'TANK_WATER_HEATER'
  | 'FLOW_SHIELD_ICON'
  | 'UPRIGHT_FREEZER'
  | 'CHEST_FREEZER';

/**
 * `FLOW_SHIELD_ICON` may occur in `defaults`, but is no picture to choose.
 */
export type ImageKey = Exclude<ApplianceMonitoringImageDefaultKeys, 'FLOW_SHIELD_ICON'>;

export interface ImageShortcutAnswer {
  key: ImageKey;
  icon: ApplianceMonitoringIconKey;
  caption: string;
}

/**
 * The icon is found by name: `MINI_FRIDGE` takes `MINI_FRIDGE_BIG_ICON`. A new key therefore needs
 * an icon named in the same way.
 */
const picture = (key: ImageKey, caption: string): ImageShortcutAnswer => ({
  key,
  icon: ApplianceMonitoringIconKey[`${key}_BIG_ICON`],
  caption,
});

/**
 * The order within a type matters, since the last match wins. With a default of 1 for both,
 * `MINI_FRIDGE` beats `ONE_DOOR_WITH_FREEZER_FRIDGE`.
 */
export const imagesShortcutAnswersByType: {
  [Type in `${ApplianceType}`]?: readonly ImageShortcutAnswer[];
} = {
  DISHWASHER: [
    picture('FRONT_DOOR_DISHWASHER', 'Regular dishwasher front door'),
    picture('TWO_DOOR_DISHWASHER', 'Dishwasher with 2 doors'),
    picture('SMALL_PORTABLE_DISWASHER', 'Portable dishwasher'),
  ],
  DRYER: [
    picture('TOP_LOAD_DRYER', 'Dryer with top load'),
    picture('FRONT_LOAD_DRYER', 'Dryer with front load'),
    picture('STACKED_DRYER', 'Stacked washer/dryer'),
  ],
  FREEZER: [
    picture('UPRIGHT_FREEZER', 'Upright freezer'),
    picture('CHEST_FREEZER', 'Chest freezer'),
  ],
  FRIDGE: [
    picture('ONE_DOOR_WITH_FREEZER_FRIDGE', 'Fridge with 1 door and a freezer'),
    picture('TWO_DOOR_WITH_FREEZER_FRIDGE', 'Fridge with 2 doors and a freezer'),
    picture('MINI_FRIDGE', 'Mini Fridge'),
    picture('TWO_DOOR_FRIDGE', 'Fridge with just 2 doors'),
  ],
  WASHER: [
    picture('TOP_LOAD_WASHER', 'Washer with top load'),
    picture('FRONT_LOAD_WASHER', 'Washer with front load'),
    picture('STACKED_WASHER', 'Stacked washer/dryer'),
  ],
  WATER_HEATER: [
    picture('TANK_WATER_HEATER', 'Tank water heater: no solar or heat pump'),
    picture('TANKLESS_WATER_HEATER', 'Tankless water heater'),
    picture('HEAT_PUMP_WATER_HEATER', 'Heat pump water heater'),
    picture('SOLAR_WATER_HEATER', 'Solar water heater'),
  ],
};

/**
 * Gives an empty list for a missing appliance, missing enrollment data or a type without pictures,
 * so callers can filter it without a check.
 */
export function imagesOf(appliance?: Appliance): readonly ImageShortcutAnswer[] {
  const type = appliance?.programEnrollmentData?.type;
  return (type && imagesShortcutAnswersByType[type]) ?? [];
}

/** The picture that matches an enrolled appliance's answers. If several match, the last one. */
export function checkAnswersHasShortcutImage(
  appliance: Appliance,
  questions: readonly EnrollmentQuestion[],
): ImageKey | null {
  const answers = (appliance.programEnrollmentData?.additionalInfo ?? {}) as StoredAnswers;
  const shortcuts = questions.filter(enrollmentQuestionHasDefaults);
  const isEnrolled = isExpectedApplianceState(
    appliance,
    ApplianceMonitoringState.ENROLLMENT_COMPLETE,
  );
  // Without shortcut questions, `every` below would be true for each picture and the last would be
  // returned. Without answers, undefined would equal a missing default.
  if (!isEnrolled || !Object.keys(answers).length || !shortcuts.length) return null;

  // All shortcut questions must agree with the picture, by strict comparison: a stored 2 matches
  // the default 2, "2" doesn't.
  const matching = imagesOf(appliance).filter(({ key }) =>
    shortcuts.every(({ defaults, responseKey }) => defaults?.[key] === answers[responseKey]),
  );
  // `pop` changes only the new array made by `filter`, not the shared list of pictures.
  return matching.pop()?.key ?? null;
}
