/*
 * Prepares what the export of a window needs: the variables of the CSV query, the file object with
 * its name, and the analytics event. The download button sends the event first, then requests the
 * content, and builds the file only from the Base64 answer. File name and event both convert
 * today's period to a day, so they use the same word for it. The two message constants are for
 * comparing with the outcome of the share sheet.
 */
import type { DateTime } from 'luxon';
import { Platform } from 'react-native';
import {
  convertTodayTimePeriodToDay,
  getTimeWindow,
  type TimeWindowArgs,
} from '@/legacy/api/timeWindows';
import { DiveDeeperVariants } from '@/legacy/navigation/historyNavigation';
import type { FileToShare } from '@/platform/fileToShare';
import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import type { TimePeriods } from '@/store/enums';
import { MeasurementSubType, SimpleHistoryMeasurementType } from '@/store/schemaEnums';
import { i18n } from '@/texts/legacy';
import { DiveDeeperVariantToMeasurableType, getFirstWordOfDiveDeeperTitle } from './variants';

/** The columns of the file. A circuit's file has only one, which isn't named. */
export const DataDownloadSubTypesMap: Partial<Record<DiveDeeperVariants, MeasurementSubType[]>> = {
  battery: [MeasurementSubType.CHARGING, MeasurementSubType.DISCHARGING],
  grid: [MeasurementSubType.RETURNING, MeasurementSubType.CONSUMING],
  home: [MeasurementSubType.ALL],
  solar: [MeasurementSubType.ALL],
};

/**
 * A variant without an entry in the map above gets an undefined subtype, which the query accepts
 * because that variable is nullable. A battery asks for two subtypes, a home for one.
 */
export const getDataDownloadQueryVariablesFromDisplayedData = ({
  panelId,
  measurableId,
  variant,
  timeWindowArgs,
}: {
  panelId: string;
  measurableId: string;
  variant: DiveDeeperVariants;
  timeWindowArgs: TimeWindowArgs;
}) => ({
  panelId,
  measurableId,
  measurableType: DiveDeeperVariantToMeasurableType[variant],
  measurementType: SimpleHistoryMeasurementType.ENERGY_OVER_TIME,
  measurementSubType: DataDownloadSubTypesMap[variant],
  window: getTimeWindow(timeWindowArgs),
});

/**
 * Luxon formats in the date's own zone: midnight of 4 March 2024 at UTC+1 gives 20240304, although
 * it is still 3 March in UTC.
 */
export const convertDateToyyyyMMdd = (date: DateTime): string => date.toFormat('yyyyMMdd');

interface NamedWindow {
  /** When the window starts. */
  isoDateString: DateTime;
  variant: DiveDeeperVariants;
  period: TimePeriods;
}

/** 20240304_energy_data_day. Android adds the extension by the file's type. */
export function getDownloadedCsvFileName({ isoDateString, variant, period }: NamedWindow): string {
  const date = convertDateToyyyyMMdd(isoDateString);
  const subject = getFirstWordOfDiveDeeperTitle(variant);
  const extension = Platform.OS === 'ios' ? '.csv' : '';
  return `${date}_${subject}_data_${convertTodayTimePeriodToDay(period)}${extension}`;
}

/**
 * The content travels inside the data URL, so no file has to be written first. It must already be
 * Base64, as nothing is encoded here.
 */
export const getContentForFileToShare = (base64: string, window: NamedWindow): FileToShare => ({
  title: i18n.t('screens.DiveDeeper.shareFile'),
  url: `data:text/csv;base64,${base64}`,
  type: 'text/csv',
  filename: getDownloadedCsvFileName(window),
});

/** What the share sheet of iOS answers after "Save to Files". */
export const savedFileOnIOSDeviceResult = 'com.apple.DocumentManagerUICore.SaveToFiles';

export const userDidNotShareErrorMessage = i18n.t('errors.userDidNotShare');

/** The home's wall-clock time, written as if it were UTC. */
export const getUTCDateISOString = (date: DateTime): string =>
  date.setZone('utc', { keepLocalTime: true }).toISO() ?? '';

/**
 * Only the SPACE variant's event carries a `spaceId`; for the others the spread of `false` adds
 * nothing. The date keeps its local day: midnight of 4 March 2024 at UTC+1 is sent as
 * 2024-03-04T00:00:00.000Z, not as 23:00 of the day before.
 */
export function sendDataDownloadAnalytics({
  panelId,
  spaceId,
  dataType,
  timePeriod,
  date,
}: {
  panelId: string;
  spaceId?: string;
  dataType: DiveDeeperVariants;
  timePeriod: TimePeriods;
  date: DateTime;
}): void {
  AnalyticsService.trackEvent(AnalyticsObject.DATA_DOWNLOAD_BUTTON, AnalyticsAction.PRESSED, {
    panelId,
    dataType,
    date: getUTCDateISOString(date),
    timePeriod: convertTodayTimePeriodToDay(timePeriod),
    ...(dataType === DiveDeeperVariants.SPACE && { spaceId }),
  });
}
