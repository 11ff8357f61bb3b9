/*
 * Draws the critical icon for `critical`, and one shared notice icon for `warning`, `info` or no
 * variant.
 */
import { Icon } from '@/ui-kit';

const CRITICAL = { name: 'warning', color: 'system.critical' } as const;
const NOTICE = { name: 'settingsInfo', color: 'orange.300' } as const;

export const TypeAlertIcon = ({ variant }: { variant?: 'critical' | 'warning' | 'info' }) => (
  <Icon testID="type-alert-icon" size={24} {...(variant === 'critical' ? CRITICAL : NOTICE)} />
);
