/*
 * Offers one file for sharing and, on some phones, for download, and runs the chosen operation
 * through handleSheetPromiseErrors. A finished share closes all sheets, while a finished download
 * opens a success sheet on top. A rejection whose message is the expected one counts as cancelled
 * and closes the sheets; others are reported and open GenericError.
 */
import { Platform } from 'react-native';
import { saveFile, shareFile } from '@/platform/files';
import type { FileToShare } from '@/platform/fileToShare';
import { buildTranslate } from '@/texts/legacy';
import { Button } from '@/ui-kit';
import { closeSheet, openSheet } from '.';
import { handleSheetPromiseErrors } from './handleSheetPromiseErrors';
import { MessageSheet } from './MessageSheet';

/**
 * Sharing uses fileToShareContent alone. A download takes its content from base64Data and only the
 * name and type from the other.
 */
type Props = { base64Data: string; fileToShareContent: FileToShare };

const errorMessages = buildTranslate('errors');
const shareOrDownloadDataCopy = buildTranslate('sheets.shareOrDownloadData');

const share = (file: FileToShare) =>
  handleSheetPromiseErrors({
    promise: shareFile(file).then(closeSheet),
    expectedErrorsOnPromiseRejection: [errorMessages('userDidNotShare')],
  });

function download(base64Data: string, { filename, type }: FileToShare) {
  // Read once for both uses below, because handleSheetPromiseErrors compares the whole message.
  const noFolder = errorMessages('userHaveNotSelectedADirectory');
  return handleSheetPromiseErrors({
    promise: saveFile({ base64Data, filename, type }).then((isSaved) => {
      // Turns an unsaved result into a rejection; otherwise the success sheet would open.
      if (!isSaved) throw new Error(noFolder);
      openSheet('FileSuccessfullyDownloaded');
    }),
    expectedErrorsOnPromiseRejection: [noFolder],
  });
}

/** Asks where a file goes: to another app, or into a folder. */
export function ShareOrDownloadData({ base64Data, fileToShareContent }: Props) {
  // On Android the version is the API level: 29 hides the button, 30 shows it.
  const showDownloadButton = Platform.OS === 'android' && Number(Platform.Version) >= 30;
  return (
    <MessageSheet
      testID="share-or-download-data-sheet"
      title={shareOrDownloadDataCopy('title')}
      onClose={closeSheet}
    >
      <Button
        testID="share-or-download-data-sheet-share-button"
        variant="secondary"
        label={shareOrDownloadDataCopy('share')}
        onPress={() => share(fileToShareContent)}
      />
      {showDownloadButton && (
        <Button
          testID="share-or-download-data-sheet-download-button"
          variant="secondary"
          label={shareOrDownloadDataCopy('downloadToMobile')}
          onPress={() => download(base64Data, fileToShareContent)}
        />
      )}
    </MessageSheet>
  );
}
