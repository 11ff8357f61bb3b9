/*
 * Shows a caution icon, a title and a subtitle in a message sheet. Closing it and pressing its
 * button do the same: both go back one sheet.
 */
import { goBackOneSheet } from '@/shell/sheets';
import { MessageSheet } from '@/shell/sheets/MessageSheet';
import { useTranslation } from '@/texts/gen3';
import { Button, Icon } from '@/ui-kit';

const ERROR_SHEET_HEADER_ICON_SIZE = 48;

/**
 * Without a subtitle the general error text is shown. An empty string counts as given and replaces
 * that text.
 */
type Props = { subtitle?: string };

/** Tells of a failure, and leads back to the sheet beneath for another try. */
export function ErrorSheet({ subtitle }: Props) {
  const { t } = useTranslation();
  return (
    <MessageSheet
      testID="error-sheet"
      heroIcon={
        <Icon
          testID="error-sheet-header-hero-icon"
          name="caution"
          size={ERROR_SHEET_HEADER_ICON_SIZE}
          color="system.informational"
        />
      }
      title={t('errors:errorSheet.title')}
      subtitle={subtitle ?? t('errors:errorSheet.subtitle')}
      onClose={goBackOneSheet}
    >
      <Button
        testID="error-sheet-footer-continue-button"
        variant="secondary"
        label={t('common:continue')}
        onPress={goBackOneSheet}
      />
    </MessageSheet>
  );
}
