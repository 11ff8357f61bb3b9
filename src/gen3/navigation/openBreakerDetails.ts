import { appState } from '@/gen3/state/appState';
import { NavigationService } from '@/shell/services/navigation';

/** Opens the breaker in that space of the current panel. */
export function openBreakerDetails(tabNumber: number | undefined): void {
  if (!tabNumber) return;
  appState.getState().breakerDetailsState.setBreakerTabNumber(tabNumber);
  NavigationService.navigate('Devices', { screen: 'BreakerDetails' });
}
