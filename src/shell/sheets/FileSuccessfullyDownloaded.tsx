/*
 * Shows a message sheet with a check icon, telling the user that a file has been downloaded. The
 * sheet's own close handler and its single button both call closeSheet, so either way ends the
 * same.
 */
import { i18n } from '@/texts/legacy';
import { Button, Icon } from '@/ui-kit';
import { closeSheet } from '.';
import { HERO_ICON_SIZE, MessageSheet } from './MessageSheet';

export const FileSuccessfullyDownloaded = () => (
  <MessageSheet
    testID="file-successfully-downloaded-sheet"
    heroIcon={<Icon name="check" size={HERO_ICON_SIZE} color="mint.400" />}
    title={i18n.t('sheets.fileSuccessfullyDownloaded.title')}
    subtitle={i18n.t('sheets.fileSuccessfullyDownloaded.subtitle')}
    onClose={closeSheet}
  >
    <Button
      testID="file-successfully-downloaded-sheet-close-button"
      variant="primary"
      label={i18n.t('common.buttons.close')}
      onPress={closeSheet}
    />
  </MessageSheet>
);
