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

/** For a button, whose press is no callback. */
export const openBackupPrioritiesModal = (): void => openPrioritiesModal();
