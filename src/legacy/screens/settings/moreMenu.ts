import { PaletteTavelin } from '@/legacy/components/theme';
import { ModalHandler } from '@/shell/modals';
import { i18n } from '@/texts/legacy';
import { MoreMenuModal } from './MoreMenuModal';

/** What the settings tab opens: the home's name and the ways to its settings. */
export const openMoreMenuModal = (color: string = PaletteTavelin.white400): void =>
  ModalHandler.open(MoreMenuModal, { name: i18n.t('common.spokenNames.moreMenu'), color });
