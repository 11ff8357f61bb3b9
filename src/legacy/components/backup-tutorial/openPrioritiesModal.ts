import { lazyLayer } from '@/shell/lazyLayer';
import { ModalHandler } from '@/shell/modals';
import { i18n } from '@/texts/legacy';

const BackupPrioritiesModal = lazyLayer(
  async () => (await import('./BackupPrioritiesModal')).BackupPrioritiesModal,
  'legacy',
);

export const backupTutorialTitle = i18n.t('common.backupPriorities.modal.title');

export const openPrioritiesModal = (onOpen?: () => void): void =>
  ModalHandler.open(BackupPrioritiesModal, { name: backupTutorialTitle, onOpen });

/** For the `onPress` of a button, whose event mustn't be taken for the `onOpen` callback. */
export const openBackupPrioritiesModal = (): void => openPrioritiesModal();
