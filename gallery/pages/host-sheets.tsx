/*
 * Opens the app's general sheets from a column of buttons: errors, sharing or downloading, and an
 * error on top of another sheet. The host is a sibling after the buttons, wrapped in InUsedTheme.
 */
import { SheetHost } from '@/root/hosts/SheetHost';
import { openSheet } from '@/shell/sheets';
import { i18n } from '@/texts/legacy';
import { Box, Button } from '@/ui-kit';
import { InUsedTheme } from '../InUsedTheme';

/**
 * One encoded string feeds both the data URL and the sheet's own base64Data, so the two hold the
 * same rows. btoa throws on characters beyond Latin-1.
 */
const base64Data = btoa('time,home (kWh)\n00:00,0.42\n');
const fileToShareContent = {
  title: 'Share CSV file',
  url: `data:text/csv;base64,${base64Data}`,
  type: 'text/csv',
  filename: 'Home usage',
};
const openShareSheet = () => openSheet('ShareOrDownloadData', { base64Data, fileToShareContent });

const openings = {
  'Generic error': () => openSheet('GenericError'),
  'Command without an answer': () =>
    openSheet('ErrorSheet', { subtitle: i18n.t('errors.unanswered') }),
  'Share or download': openShareSheet,
  Downloaded: () => openSheet('FileSuccessfullyDownloaded'),
  'Error over another sheet': () => {
    // The order decides which sheet is opened over the other: the error has to come second.
    openShareSheet();
    openSheet('ErrorSheet');
  },
};

export default function HostSheetsPage() {
  return (
    <Box height={844}>
      <Box padding={22} gap={12}>
        {Object.entries(openings).map(([label, open]) => (
          <Button key={label} variant="secondary" label={label} onPress={open} />
        ))}
      </Box>
      <InUsedTheme>
        <SheetHost />
      </InUsedTheme>
    </Box>
  );
}
