import { lazyComponent } from '@/shell/lazyComponent';
import { ModalHandler } from '@/shell/modals';
import { i18n } from '@/texts/legacy';

const BackupPrioritiesModal = lazyComponent(
  async () => (await import('./BackupPrioritiesModal')).BackupPrioritiesModal,
  { generation: 'legacy' },
);

export const backupTutorialTitle = i18n.t('common.backupPriorities.modal.title');

export const openPrioritiesModal = (onOpen?: () => void): void =>
  ModalHandler.open(BackupPrioritiesModal, { name: backupTutorialTitle, onOpen });

/** For a button, whose press is no callback. */
export const openBackupPrioritiesModal = (): void => openPrioritiesModal();
