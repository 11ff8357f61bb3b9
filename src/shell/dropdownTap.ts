import { EventEmitter } from 'eventemitter3';
import { DropdownOnTapActions } from '@/store/alert';
import { ModalHandler } from './modals';
import { Routes } from './routes';
import { NavigationService } from './services/navigation';
import { closeSheet } from './sheets';

/** Asks the screen in front to open the charger's schedule. */
export const DropdownOnTapEmitter = new EventEmitter<'GO_TO_COS_MODAL'>();

export function onTapDropdown(action: string): void {
  if (action === DropdownOnTapActions.GO_TO_COS_MODAL) DropdownOnTapEmitter.emit(action);
  if (action === DropdownOnTapActions.GO_TO_BACKUP_COMMUNICATION_LOST_SCREEN) {
    // An open modal or sheet would hide the screen.
    ModalHandler.close();
    closeSheet();
    NavigationService.navigate(Routes.BACKUP_COMMUNICATION_LOST);
  }
}
