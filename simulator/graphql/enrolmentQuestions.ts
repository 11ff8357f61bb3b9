/** What the monitoring programme asks about each type of appliance. */

type Answer = string | number | boolean;

interface Question {
  title: string;
  /**
   * Unique within one appliance type but not across them: `doors`, `heat` and `age` each occur
   * under several types, so an answer is only clear together with its type.
   */
  responseKey: string;
  responseType: 'BOOLEAN' | 'TEXT' | 'NUMBER' | 'ENUM';
  /**
   * Filled for ENUM questions only; the other response types leave it out.
   */
  options?: string[];
  /** The answer that the appliance's picture already implies, by the picture's name. */
  defaults?: Record<string, Answer>;
}

/**
 * Takes the response type first and returns a function for the rest, so the three helpers below
 * differ only in that type. Leaving out `defaults` means no picture implies an answer.
 */
const asking =
  (responseType: Question['responseType']) =>
  (responseKey: string, title: string, defaults?: Question['defaults']): Question => ({
    responseKey,
    title,
    responseType,
    defaults,
  });

const yesOrNo = asking('BOOLEAN');
const number = asking('NUMBER');
const text = asking('TEXT');

/**
 * Separate from `asking` because it also needs the options. A default must be spelled exactly like
 * one of them, which the types don't check.
 */
const choice = (
  responseKey: string,
  title: string,
  options: string[],
  defaults?: Question['defaults'],
): Question => ({
  responseKey,
  title,
  responseType: 'ENUM',
  options,
  defaults,
});

/**
 * One object shared by the fridge, freezer and water heater lists, so changing it in place would
 * change all three.
 */
const age = number('age', 'About how old is it, in years?');

/**
 * Builds the picture names from the kind: for DRYER, `STACKED_DRYER` implies loading at the front
 * and `isStacked` true. A new array is made on each call, so washer and dryer share no question
 * objects.
 */
const laundry = (kind: 'WASHER' | 'DRYER') => [
  choice('loading', 'Where is it loaded?', ['Top', 'Front'], {
    [`TOP_LOAD_${kind}`]: 'Top',
    [`FRONT_LOAD_${kind}`]: 'Front',
    [`STACKED_${kind}`]: 'Front',
  }),
  yesOrNo('isStacked', 'Are washer and dryer stacked?', {
    [`TOP_LOAD_${kind}`]: false,
    [`FRONT_LOAD_${kind}`]: false,
    [`STACKED_${kind}`]: true,
  }),
];

/**
 * Keyed by appliance type; a type that isn't listed yields undefined. False is a genuine default,
 * as for `MINI_FRIDGE` and its freezer, so a reader must tell it from undefined, which means that
 * the picture implies nothing. Questions without defaults, such as the one about ice, can't be
 * answered from a picture at all.
 */
export const ENROLMENT_QUESTIONS: Record<string, Question[]> = {
  FRIDGE: [
    number('doors', 'How many doors does the fridge itself have?', {
      ONE_DOOR_WITH_FREEZER_FRIDGE: 1,
      TWO_DOOR_WITH_FREEZER_FRIDGE: 2,
      MINI_FRIDGE: 1,
      TWO_DOOR_FRIDGE: 2,
    }),
    yesOrNo('hasFreezer', 'Does it have a separate freezer?', {
      ONE_DOOR_WITH_FREEZER_FRIDGE: true,
      TWO_DOOR_WITH_FREEZER_FRIDGE: true,
      MINI_FRIDGE: false,
      TWO_DOOR_FRIDGE: false,
    }),
    yesOrNo('hasIceMaker', 'Does it make ice?'),
    age,
  ],
  FREEZER: [
    choice('build', 'How does it open?', ['Door', 'Lid'], {
      UPRIGHT_FREEZER: 'Door',
      CHEST_FREEZER: 'Lid',
    }),
    choice('place', 'Where does it stand?', ['Living space', 'Basement', 'Garage']),
    age,
  ],
  DISHWASHER: [
    number('doors', 'How many doors or drawers does it have?', {
      FRONT_DOOR_DISHWASHER: 1,
      TWO_DOOR_DISHWASHER: 2,
      SMALL_PORTABLE_DISWASHER: 1,
    }),
    yesOrNo('isBuiltIn', 'Is it built in?', {
      FRONT_DOOR_DISHWASHER: true,
      TWO_DOOR_DISHWASHER: true,
      SMALL_PORTABLE_DISWASHER: false,
    }),
    yesOrNo('hasHeatedDry', 'Does it dry with heat?'),
  ],
  WASHER: [...laundry('WASHER'), number('loadsPerWeek', 'How many loads does it wash a week?')],
  DRYER: [
    ...laundry('DRYER'),
    choice('heat', 'What heats it?', ['Electric element', 'Heat pump', 'Gas']),
  ],
  WATER_HEATER: [
    yesOrNo('hasTank', 'Does it have a tank?', {
      TANK_WATER_HEATER: true,
      TANKLESS_WATER_HEATER: false,
      HEAT_PUMP_WATER_HEATER: true,
      SOLAR_WATER_HEATER: true,
    }),
    choice('heat', 'What heats the water?', ['Electric element', 'Heat pump', 'Sun', 'Gas'], {
      TANK_WATER_HEATER: 'Electric element',
      TANKLESS_WATER_HEATER: 'Electric element',
      HEAT_PUMP_WATER_HEATER: 'Heat pump',
      SOLAR_WATER_HEATER: 'Sun',
    }),
    text('temperature', 'What temperature is it set to, in °F?'),
    age,
  ],
};
