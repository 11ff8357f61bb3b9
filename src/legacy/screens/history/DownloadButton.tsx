/*
 * Shows a button that exports the displayed window as CSV. A press reports an analytics event,
 * requests the content, turns the Base64 answer into a file object and hands it to the share sheet
 * on iOS, or to a sheet of the app elsewhere. One busy flag disables the button and shows its
 * spinner while this runs. The request can outlast the user's stay, so focus is checked after it,
 * both for the error sheet and before the file is offered.
 */
import { useNavigation } from '@react-navigation/native';
import { Platform, View } from 'react-native';
import { WideButton } from '@/legacy/components/WideButton';
import { shareFile } from '@/platform/files';
import type { FileToShare } from '@/platform/fileToShare';
import { makeRequest } from '@/shell/graphql/request';
import { useBusyAction } from '@/shell/hooks';
import { openSheet } from '@/shell/sheets';
import { handleSheetPromiseErrors } from '@/shell/sheets/handleSheetPromiseErrors';
import type { TimePeriods } from '@/store/enums';
import { i18n } from '@/texts/legacy';
import {
  getContentForFileToShare,
  getDataDownloadQueryVariablesFromDisplayedData,
  savedFileOnIOSDeviceResult,
  sendDataDownloadAnalytics,
  userDidNotShareErrorMessage,
} from './csvExport';
import { GET_MEASUREMENT_HISTORY_CSV } from './documents';
import type { HistorySubject } from './queries';
import {
  DATA_DOWNLOAD_BUTTON_HEIGHT,
  DATA_DOWNLOAD_BUTTON_LOADING_SPINNER_SIZE,
  DATA_DOWNLOAD_BUTTON_WIDTH,
  styles,
} from './styles';
import type { ShownWindow } from './useHistoryPages';

interface DownloadButtonProps {
  subject: HistorySubject;
  period: TimePeriods;
  /**
   * Its page supplies both the measurable's id and the start date, so the file covers the same
   * window as the chart.
   */
  shown: ShownWindow;
}

/** A sheet tells of a failure, so the request layer shows no alert. */
const requestCsv = ({ subject, period, shown }: DownloadButtonProps) =>
  makeRequest({
    document: GET_MEASUREMENT_HISTORY_CSV,
    variables: getDataDownloadQueryVariablesFromDisplayedData({
      panelId: subject.panelId,
      variant: subject.variant,
      measurableId: shown.page.measurableId,
      // Named by its date: an index is counted back from now, and means another day after midnight.
      timeWindowArgs: { anchorDate: shown.page.date.toISO() ?? undefined, period },
    }),
    context: { alerts: 'never' },
  });

/** The share sheet of iOS can save a file too. */
async function shareOnIOS(file: FileToShare) {
  // The listed message marks a rejection that is expected: the user closed the sheet without
  // sharing.
  const result = await handleSheetPromiseErrors({
    promise: shareFile(file),
    expectedErrorsOnPromiseRejection: [userDidNotShareErrorMessage],
  });
  // The result may be missing, hence the `?.`. Sharing to another app gives a different message
  // and opens no confirmation.
  if (result?.message === savedFileOnIOSDeviceResult) openSheet('FileSuccessfullyDownloaded');
}

/** Exports the window that is shown as a CSV file. */
export function DownloadButton({ subject, period, shown }: DownloadButtonProps) {
  const navigation = useNavigation();
  // The closure holds the props of one render, so event, request and file name all speak of the
  // same window, even if another one is shown during the wait.
  const [download, isDownloading] = useBusyAction(async () => {
    const { variant, panelId, spaceId } = subject;
    const { date } = shown.page;
    // Sent before the request, so a press is counted even if the download fails.
    sendDataDownloadAnalytics({ panelId, spaceId, dataType: variant, timePeriod: period, date });
    const base64Data = await handleSheetPromiseErrors(
      { promise: requestCsv({ subject, period, shown }) },
      () => navigation.isFocused() && openSheet('GenericError'),
    );
    // If the user has left the screen meanwhile, no sheet may open over another screen.
    if (!base64Data || !navigation.isFocused()) return;
    const file = getContentForFileToShare(base64Data, { isoDateString: date, period, variant });
    // The share sheet isn't awaited: the button's action ends without waiting for the user's
    // choice there.
    if (Platform.OS === 'ios') shareOnIOS(file);
    else openSheet('ShareOrDownloadData', { base64Data, fileToShareContent: file });
  });

  return (
    <View style={styles.download}>
      <WideButton
        text={i18n.t('screens.DiveDeeper.downloadData')}
        onPress={() => download()}
        disabled={isDownloading}
        loading={isDownloading}
        showLoadingSpinner
        loadingSpinnerSize={DATA_DOWNLOAD_BUTTON_LOADING_SPINNER_SIZE}
        containerStyle={{ width: DATA_DOWNLOAD_BUTTON_WIDTH, height: DATA_DOWNLOAD_BUTTON_HEIGHT }}
        testID="download-data-button"
      />
    </View>
  );
}
