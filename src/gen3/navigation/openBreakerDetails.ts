import { appState } from '@/gen3/state/appState';
import { NavigationService } from '@/shell/services/navigation';

/** Opens the breaker in this space of the panel; without `panelId`, of the current panel. */
export function openBreakerDetails(tabNumber: number | undefined, panelId?: string): void {
  if (!tabNumber) return;
  const { panelState, breakerDetailsState } = appState.getState();
  panelState.setPanelResourceId(panelId ?? panelState.panelResourceId);
  breakerDetailsState.setBreakerTabNumber(tabNumber);
  NavigationService.navigate('Devices', { screen: 'BreakerDetails' });
}
