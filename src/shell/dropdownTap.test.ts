/*
 * Runs both kinds of tap against the real modal handler, with navigation replaced by a spy.
 */
import { onTapDropdown } from './dropdownTap';
import { ModalHandler } from './modals';
import { Routes } from './routes';
import { NavigationService } from './services/navigation';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

test('a tap that leads to a screen closes the menu over it, and any other leaves it open', () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  ModalHandler.open(() => null);
  // This tap has to come first, since the second one closes the modal that this one must leave
  // open.
  onTapDropdown('NO_ACTION');
  expect(ModalHandler.isOpen()).toBe(true);
  onTapDropdown('GO_TO_BACKUP_COMMUNICATION_LOST_SCREEN');
  expect(navigate).toHaveBeenCalledWith(Routes.BACKUP_COMMUNICATION_LOST);
  expect(ModalHandler.isOpen()).toBe(false);
});
