import { copyText } from '@/platform/clipboard';
import { showToast } from '@/shell/toast';
import { i18n } from '@/texts/legacy';

/** Returns a handler for a press that copies the text. */
export const copyToClipboard =
  (text = '') =>
  (): void => {
    copyText(text);
    showToast(i18n.t('common.clipboard'));
  };
