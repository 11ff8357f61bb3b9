import { showDropdown } from '@/store/alert';
import { setUnsavedFormChanges } from '@/store/app';
import { batchActions } from '@/store/batchActions';
import { i18n } from '@/texts/legacy';

/** The action that tells of a form that was saved. */
export const informationUpdated = () =>
  batchActions([
    setUnsavedFormChanges(false),
    showDropdown({
      type: 'success',
      title: i18n.t('common.infoUpdatedModal.title'),
      message: i18n.t('common.infoUpdatedModal.subtitle'),
    }),
  ]);
