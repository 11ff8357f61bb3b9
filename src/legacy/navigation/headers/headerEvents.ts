import { EventEmitter } from 'eventemitter3';
import { NavigationService } from '@/shell/services/navigation';
import type { HeaderConfig } from './headerGenerator';

export const HeaderEventEmitter = new EventEmitter<string>();

export const getHeaderUpdateEvent = (routeName: string): string =>
  `HEADER_UPDATE_EVENT-${routeName}`;

/** Changes the given fields in the header of the screen in front, or of the named screen. */
export function updateHeader(
  update: HeaderConfig,
  name = NavigationService.getActiveRoute()?.name,
): void {
  if (name) HeaderEventEmitter.emit(getHeaderUpdateEvent(name), update);
}
