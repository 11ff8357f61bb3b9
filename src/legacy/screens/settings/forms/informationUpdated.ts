import { showDropdown } from '@/store/alert';
import { i18n } from '@/texts/legacy';

/** The action that tells of a form that was saved. */
export const informationUpdated = () =>
  showDropdown({
    type: 'success',
    title: i18n.t('common.infoUpdatedModal.title'),
    message: i18n.t('common.infoUpdatedModal.subtitle'),
  });
