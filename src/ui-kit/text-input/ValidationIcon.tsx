/*
 * Picks the status icon of a field from its flags and its text: a warning, a check or none.
 */
import { Icon } from '../icons';
import { ICON_SIZE } from './constants';

type Props = { showError?: boolean; input?: string; showCheckIcon?: boolean };

export const ValidationIcon = ({ showError, input, showCheckIcon }: Props) => {
  // With both flags set, neither condition holds and no icon is drawn.
  if (showError && !showCheckIcon) {
    return <Icon name="warning" size={ICON_SIZE} color="system.critical" testID="error-icon" />;
  }
  if (showCheckIcon && input && !showError) {
    return <Icon name="check" size={ICON_SIZE} color="system.success" testID="check-icon" />;
  }
  return null;
};
