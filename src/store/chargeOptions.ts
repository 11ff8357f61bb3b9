/*
 * Maps the charger's modes to the ways of charging that a homeowner can choose, and words the
 * title and subtitle of each option. Texts depend first on whether the home is off grid, then on
 * selection, charger status and charge type. Schedules and solar charging have subtitles of their
 * own, which compare the home's local hour with the option's hours.
 * `getWexoDriveOptionTitleAndSubtitle` comes last: it takes finished texts and replaces them when
 * the charger is locked. Apart from `getLocalTime` and its caller, the functions read no clock, so
 * the same input gives the same text.
 */
import { DateTime } from 'luxon';
import { buildTranslate } from '@/texts/legacy';
import { DriveHardwareState, SpaceOffGridPriority } from './enums';
import type { SpaceData } from './spaces';
import { type ChargeSchedule, CoSFunnelGenericTypes, type WexoDriveData } from './wexoDrive';

// What the charger offers the homeowner, and how each option describes itself.

export const ChargeType = {
  DYNAMICALLY: 'Dynamically',
  BY_SCHEDULE: 'Schedule',
  BY_SOLAR: 'Sunshine',
  OFF_GRID: 'OffGrid',
} as const;
export type ChargeType = (typeof ChargeType)[keyof typeof ChargeType];

type ChargeMode = NonNullable<WexoDriveData['selectedChargeMode']>;
type ChargeStatus = NonNullable<WexoDriveData['chargeModeStatus']>;

/** The charger's modes that each way of charging stands for. */
export const ChargeModeByChargeType: Record<ChargeType, readonly ChargeMode[]> = {
  [ChargeType.DYNAMICALLY]: ['SPEED_NORMAL', 'SPEED_FAST'],
  [ChargeType.BY_SCHEDULE]: ['SCHEDULE_OFF_PEAK'],
  [ChargeType.BY_SOLAR]: ['SOURCE_SOLAR', 'SOURCE_EXCESS_SOLAR', 'SOLAR_CHARGING'],
  [ChargeType.OFF_GRID]: [],
};

/**
 * The table above turned round: 'SPEED_FAST' leads to 'Dynamically'. A mode must stand in one list
 * only, or the later type would win. Modes in no list, such as SPEED_SUPERFAST, give undefined.
 */
export const ChargeTypeByChargeMode: Readonly<Partial<Record<ChargeMode, ChargeType>>> =
  Object.fromEntries(
    Object.values(ChargeType).flatMap((type) =>
      ChargeModeByChargeType[type].map((mode) => [mode, type]),
    ),
  );

/**
 * Matches by a part of the mode's name, which is wider than the table: SPEED_SUPERFAST counts as
 * DYNAMICALLY here although no list holds it. OFF_GRID ignores the mode and looks at the backup
 * priority alone.
 */
export function isChargeTypeSelected(
  chargeType: ChargeType | undefined,
  chargeMode: ChargeMode,
  offGridPriority: SpaceData['offGridPriority'],
): boolean {
  switch (chargeType) {
    case ChargeType.DYNAMICALLY:
      return chargeMode.includes('SPEED');
    case ChargeType.BY_SCHEDULE:
      return chargeMode.includes('SCHEDULE');
    case ChargeType.BY_SOLAR:
      return chargeMode.includes('SOLAR');
    case ChargeType.OFF_GRID:
      return offGridPriority !== SpaceOffGridPriority.NON_ESSENTIAL;
    default:
      return false;
  }
}

/* Hours and days */

/** Monday 1 to Sunday 7. */
export const observeOnWeekdays = [1, 2, 3, 4, 5];
export const observeEveryday = [1, 2, 3, 4, 5, 6, 7];

/**
 * Saturday alone decides: a list with 6 in it reads as every day, while another list, or none,
 * does not.
 */
export const checkScheduleIsEveryday = (days?: readonly number[] | null): boolean =>
  days?.includes(6) ?? false;

/**
 * Returns the shared array itself, not a copy, so a caller must not change it.
 */
export const parseToggleToObserveOnDays = (isEveryday: boolean): number[] =>
  isEveryday ? observeEveryday : observeOnWeekdays;

/** "12am", "1am" … "11pm". */
export function parseHoursToLT(hour?: number | null): string {
  if (hour == null) return '';
  // 0 and 12 leave the remainder 0, which `||` turns into 12: 0 gives "12am", 12 gives "12pm" and
  // 13 gives "1pm".
  return `${hour % 12 || 12}${hour < 12 ? 'am' : 'pm'}`;
}

/**
 * The inverse of `parseHoursToLT`: "12am" is 12 % 12 + 0 = 0 and "1pm" is 1 + 12 = 13. An empty
 * label gives NaN.
 */
export const parseLTtoHours = (label: string): number =>
  (Number.parseInt(label, 10) % 12) + (label.endsWith('am') ? 0 : 12);

/**
 * Luxon's numbers: hours from 0 to 23, and weekdays that count like the lists of days above.
 */
export type LocalTime = { hour: number; weekday: number };

export function getLocalTime(timeZone?: string | null): LocalTime {
  // `||` makes an empty zone name fall back as well, not just a missing one.
  const { hour, weekday } = DateTime.now().setZone(timeZone || 'America/Los_Angeles');
  return { hour, weekday };
}

/** Charging with solar may be topped up overnight, from midnight to `toHour`. */
export const isVehicleChargingInsideTopUpHours = (
  timeZone?: string | null,
  toHour?: number | null,
): boolean => getLocalTime(timeZone).hour < (toHour ?? 0);

/** The hours that belong to a way of charging. */
export function getOffPeakSelectedTimeIfChargeTypeMatch(
  chargeType: ChargeType | undefined,
  offPeakSchedule: ChargeSchedule,
  solarSchedule: ChargeSchedule,
  sunshineEnabled: boolean,
): ChargeSchedule {
  if (chargeType === ChargeType.BY_SCHEDULE) return offPeakSchedule;
  if (chargeType === ChargeType.BY_SOLAR && sunshineEnabled) return solarSchedule;
  // Without hours `scheduleSubtitle` returns an empty text and the solar title names no top-up.
  return {};
}

/* Texts */

export type ChargeOption = ChargeSchedule & {
  /**
   * Also decides how the option's hours are read: BY_SCHEDULE uses both as a daily window,
   * BY_SOLAR only `toHour`, as the end of the overnight top-up.
   */
  chargeType?: ChargeType;
  isSelected: boolean;
  status: ChargeStatus;
  isOffGrid: boolean;
  hasStorage: boolean;
  offGridPriority: SpaceData['offGridPriority'];
  /** Some charger of the home can't be backed up. */
  offGridUnsupported: boolean;
  advertisedCurrentA: number;
  breakerRatingA: number;
  powerW: number;
  /** The charger's power in percent of the solar power: above 100 when the sun doesn't suffice. */
  solarShare: number;
  sunshineEnabled: boolean;
  now: LocalTime;
};

const translate = buildTranslate('screens.WexoDrive2_3_X.DriveScreen.chargingOption');
const translatePhrase = buildTranslate('screens.WexoDrive2_3_X.DriveScreen.chargeTypePreposition');

/** The words that follow "Charge" for a way of charging, such as "with solar". */
export function getChargeTypeWithPreposition(chargeType?: ChargeType): string {
  switch (chargeType) {
    case ChargeType.DYNAMICALLY:
      return translatePhrase('now');
    case ChargeType.BY_SCHEDULE:
      return translatePhrase('schedule');
    case ChargeType.BY_SOLAR:
      return translatePhrase('withSolar');
    // Takes OFF_GRID and a missing type alike.
    default:
      return translatePhrase('offGrid');
  }
}

const plainTitle = (chargeType?: ChargeType) =>
  translate('onGrid.title.notSelected', { chargeType: getChargeTypeWithPreposition(chargeType) });

/**
 * The top-up starts at midnight, so its end hour is also its length: `toHour` 4 reads as 4 hours.
 * Zero or null means no top-up.
 */
function solarTitle(topUpHours?: number | null) {
  const hour = topUpHours ?? 0;
  if (hour === 1) return translate('onGrid.title.solarWithOneHourTopUp', { hour });
  if (hour > 1) return translate('onGrid.title.solarWithMoreThanOneHourTopUp', { hour });
  return translate('onGrid.title.chargeWithSolar');
}

/**
 * A missing priority counts as not backed up, just as NON_ESSENTIAL does.
 */
const isBackedUp = ({ offGridPriority }: ChargeOption) =>
  offGridPriority === SpaceOffGridPriority.HIGH || offGridPriority === SpaceOffGridPriority.LOW;

/**
 * With another status the outage texts and the subtitle of a selected option stay empty rather
 * than guess.
 */
const hasKnownStatus = ({ status }: ChargeOption) =>
  status === 'FOLLOWED' || status === 'IDLE' || status === 'UNPLUGGED';

function outageTitle(option: ChargeOption) {
  if (!hasKnownStatus(option)) return '';
  if (!isBackedUp(option)) return translate('offGrid.title.notSelected');
  return option.status === 'FOLLOWED'
    ? translate('offGrid.title.followed')
    : translate('offGrid.title.idleUnplugged');
}

function outageSubtitle(option: ChargeOption) {
  if (!hasKnownStatus(option)) return '';
  // Comes before the plug state: a vehicle without backup gets the text about its priority even
  // while unplugged.
  if (!isBackedUp(option)) return translate('offGrid.subtitle.nonEssential');
  if (option.status === 'UNPLUGGED') return translate('offGrid.subtitle.unplugged');
  const state = option.status === 'FOLLOWED' ? 'followed' : 'idle';
  return option.offGridPriority === SpaceOffGridPriority.HIGH
    ? translate(`offGrid.subtitle.highPriority.${state}`)
    : translate(`offGrid.subtitle.lowPriority.${state}`);
}

/** The title of an option while the charger is unlocked. */
export function getNoLockedOptionTitle(option: ChargeOption): string {
  const { chargeType, isOffGrid, isSelected } = option;
  // The order matters: a charger that can't be backed up is reported before storage or priority
  // count. Off grid without storage falls through to the plain title, even for a selected solar
  // option.
  if (isOffGrid && option.offGridUnsupported) return translate('offGrid.title.followed');
  if (isOffGrid && option.hasStorage) return outageTitle(option);
  if (chargeType === ChargeType.BY_SOLAR && isSelected && !isOffGrid) {
    return solarTitle(option.toHour);
  }
  return plainTitle(chargeType);
}

/** The subtitle of an option while the charger is unlocked, empty when there is nothing to tell. */
export function getNoLockedOptionSubtitle(option: ChargeOption): string {
  const { chargeType, isOffGrid, status } = option;
  if (isOffGrid && option.offGridUnsupported) return translate('offGrid.disabledReason');
  if (isOffGrid && option.hasStorage) return outageSubtitle(option);
  // Off grid only homes without storage get this far, and they have no subtitle.
  if (isOffGrid || !option.isSelected) return '';
  if (status === 'UNPLUGGED') {
    return chargeType === ChargeType.BY_SOLAR
      ? translate('onGrid.subtitle.evUnplugged')
      : translate('onGrid.subtitle.unplugged');
  }
  if (!hasKnownStatus(option)) return '';
  // Must precede the general IDLE text, because being idle outside the scheduled hours is normal
  // and the schedule has its own wording for it.
  if (chargeType === ChargeType.BY_SCHEDULE) return scheduleSubtitle(option);
  if (status === 'IDLE') return translate('onGrid.subtitle.idle');
  if (chargeType === ChargeType.DYNAMICALLY) return speedSubtitle(option);
  return chargeType === ChargeType.BY_SOLAR && option.sunshineEnabled ? solarSubtitle(option) : '';
}

/**
 * Full speed means three quarters of the breaker's rating: 40 A gives 30, so 30 A is the maximum
 * and 24 A is throttled.
 */
const speedSubtitle = ({ advertisedCurrentA, breakerRatingA }: ChargeOption) =>
  advertisedCurrentA >= Math.round(breakerRatingA * 0.75)
    ? translate('onGrid.subtitle.speed.followedMax')
    : translate('onGrid.subtitle.speed.followed');

export function solarSubtitle({
  advertisedCurrentA,
  now,
  powerW,
  solarShare,
  toHour,
}: Pick<ChargeOption, 'advertisedCurrentA' | 'now' | 'powerW' | 'solarShare' | 'toHour'>): string {
  // Checked first, since during the top-up the solar figures say nothing about why the vehicle
  // charges.
  if (now.hour < (toHour ?? 0)) return translate('onGrid.subtitle.solar.overnightCharge');
  if (advertisedCurrentA === 0) return translate('onGrid.subtitle.solar.notEnough');
  if (solarShare > 100) {
    // With a share above 100, 1400 W reads as a trickle and 1500 W as a reduced rate.
    return powerW < 1500
      ? translate('onGrid.subtitle.solar.lowSolarTrickleCharge')
      : translate('onGrid.subtitle.solar.lowSolarReducingRateCharge');
  }
  // A division of zero by zero gives NaN, which passes the comparison above as false and would
  // otherwise show up in the text.
  if (Number.isNaN(solarShare)) return '';
  const percentage = Math.round(solarShare);
  // The remainder is taken from the rounded share, so both add up to 100: 37.6 gives 38 and 62.
  return translate('onGrid.subtitle.solar.followed', {
    percentage,
    percentageRemainder: 100 - percentage,
  });
}

/**
 * Both ends count. From 20 to 4, the hours 21, 3 and 4 are inside and 5 is not.
 */
const isInside = (hour: number, from: number, to: number) =>
  from > to ? hour >= from || hour <= to : hour >= from && hour <= to;

const [FRIDAY, SATURDAY, SUNDAY] = [5, 6, 7];

/**
 * Says when the vehicle charges. A schedule for weekdays doesn't restrict charging at the weekend.
 * If its hours cross midnight, the weekend lasts from Friday's start hour to Monday's end hour.
 */
export function scheduleSubtitle({
  fromHour,
  now,
  observeOnDays,
  status,
  toHour,
}: Pick<ChargeOption, 'fromHour' | 'now' | 'observeOnDays' | 'status' | 'toHour'>): string {
  if (fromHour == null || toHour == null) return '';
  // An idle vehicle is worth a remark only inside its hours; outside them the text goes on to tell
  // the schedule.
  if (status === 'IDLE' && isInside(now.hour, fromHour, toHour)) {
    return translate('onGrid.subtitle.schedule.idle');
  }

  const startLT = parseHoursToLT(fromHour);
  const endLT = parseHoursToLT(toHour);
  const hours = (days: 'everyDay' | 'weekdays') =>
    translate('onGrid.subtitle.schedule.observed', {
      startLT,
      endLT,
      chargingDays: translate(`onGrid.subtitle.schedule.${days}`),
    });
  const startingAt = (start: string) =>
    translate('onGrid.subtitle.schedule.idleStartOnly', { startLT: start });
  const until = (end: string) =>
    translate('onGrid.subtitle.schedule.followedEndOnly', { endLT: end });
  const free = translate('onGrid.subtitle.schedule.unrestricted');
  const midnight = parseHoursToLT(0);
  // Equal hours count as crossing too: 20 to 20 runs on into the next day.
  const crossesMidnight = toHour <= fromHour;

  // Must come before the weekend cases, which hold only for schedules limited to weekdays.
  if (checkScheduleIsEveryday(observeOnDays)) return hours('everyDay');
  if (now.weekday === SATURDAY) return free;
  if (now.weekday === SUNDAY) {
    if (!crossesMidnight) return until(midnight);
    // Before the end hour on Sunday, "Until 4am" would seem to mean the same morning, while
    // charging stays free until Monday at 4. From 4 on the text is clear.
    return now.hour < toHour ? free : until(endLT);
  }
  // Before the end hour on Friday, the hours that began on Thursday may still run, so the weekday
  // text applies. With 20 to 4, Friday at 12 gives "starting 8pm" and at 20 it is already free;
  // with 10 to 16, Friday at 16 gives "starting 12am".
  if (now.weekday === FRIDAY && now.hour >= toHour) {
    if (!crossesMidnight) return startingAt(midnight);
    return now.hour < fromHour ? startingAt(startLT) : free;
  }
  return hours('weekdays');
}

/** An option's texts as its card shows them: a locked charger says so on the selected option. */
export function getWexoDriveOptionTitleAndSubtitle({
  chargeType,
  isSelected,
  lockState,
  solarTopUpHours,
  subtitle,
  title,
}: {
  chargeType?: ChargeType;
  isSelected: boolean;
  title: string;
  subtitle: string;
  lockState?: CoSFunnelGenericTypes | DriveHardwareState | null;
  solarTopUpHours?: number | null;
}): { title: string; subtitle: string } {
  // The lock state may come from either of two sets of values, so both are compared.
  const isLocked =
    lockState === CoSFunnelGenericTypes.LOCKED || lockState === DriveHardwareState.LOCK;
  // An unlocked option keeps its title, but its subtitle shows only while it is selected.
  if (!isLocked) return { title, subtitle: isSelected ? subtitle : '' };
  // The passed texts are dropped here. The solar title is built from `solarTopUpHours`, so a
  // locked, selected option still names its top-up.
  return {
    title:
      chargeType === ChargeType.BY_SOLAR && isSelected
        ? solarTitle(solarTopUpHours)
        : plainTitle(chargeType),
    subtitle: isSelected ? translate('onGrid.subtitle.locked') : '',
  };
}
