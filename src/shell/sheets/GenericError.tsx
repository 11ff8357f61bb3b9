/*
 * Fills a MessageSheet with a caution icon, a fixed title and one button. The button and the
 * header's close icon both call closeSheet, which empties the whole stack.
 */
import { i18n } from '@/texts/legacy';
import { Button, Icon } from '@/ui-kit';
import { closeSheet } from '.';
import { HERO_ICON_SIZE, MessageSheet } from './MessageSheet';

/**
 * Left out, it becomes the general text. An empty string is kept, and SheetHeader then passes on
 * no subtitle.
 */
type Props = { subtitle?: string };

/** Reports a failure. Closing this sheet also closes the one in which the failure happened. */
export const GenericError = ({ subtitle = i18n.t('errors.common.pleaseTryAgain') }: Props) => (
  <MessageSheet
    testID="generic-error-sheet"
    headerTestID="generic-error-sheet-message-header"
    heroIcon={
      <Icon
        testID="generic-error-sheet-header-hero-icon"
        name="caution"
        size={HERO_ICON_SIZE}
        color="system.informational"
      />
    }
    title={i18n.t('errors.common.somethingWentWrong')}
    subtitle={subtitle}
    onClose={closeSheet}
  >
    <Button
      testID="generic-error-sheet-footer-continue-button"
      variant="primary"
      label={i18n.t('common.buttons.continue')}
      onPress={closeSheet}
    />
  </MessageSheet>
);
