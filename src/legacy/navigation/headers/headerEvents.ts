import { EventEmitter } from 'eventemitter3';
import { NavigationService } from '@/shell/services/navigation';
import type { HeaderConfig } from './headerGenerator';

export const HeaderEventEmitter = new EventEmitter<string>();

export const getHeaderUpdateEvent = (routeName: string): string =>
  `HEADER_UPDATE_EVENT-${routeName}`;

/** Lays the given fields over the header of the screen in front, or of the one named. */
export function updateHeader(
  update: HeaderConfig,
  name = NavigationService.getActiveRoute()?.name,
): void {
  if (name) HeaderEventEmitter.emit(getHeaderUpdateEvent(name), update);
}
