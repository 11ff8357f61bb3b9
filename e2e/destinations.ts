import type { Simulator } from '../simulator/remoteControl';

/** What stands on the screen that a destination opens. */
type Shown = string;

/** Every destination of the legacy screens, by the account whose home has it. */
export const destinations: Record<string, Record<string, Shown>> = {
  'gateway@example.com': { POWERWALL: 'Not connected to Tesla' },
  'kindra@example.com': { KINDRA_EVENT_INFO: 'Kindra Event Recap' },
  'monitoring@example.com': {
    QUALIFIED_APPLIANCES_LIST: 'Select one or more appliance(s) to enroll',
  },
  'assistant@example.com': {
    WEXO_CHAT: 'WEXO Enlumen beta',
    ALEXA: 'Connect to Alexa',
    BACKUP_COMMUNICATION_LOST: 'Backup communication lost',
    BACKUP_PRIORITIES: 'Backed up until you run out of battery',
    CIRCUIT_CONSUMPTION: 'Download data',
    'CIRCUIT_ITEM.GRAPH': 'View History',
    NOTIFICATIONS: 'Account Notifications',
    PANEL_CONNECTIONS: 'WiFi Network',
    STATS: 'Solar energy generated',
    SUPPORT: 'WEXO Support Website',
    WEXO_DRIVE: 'Charge on schedule',
  },
};

/** The path and query of a destination's link. If it needs a circuit, that is the home's first. */
export async function destinationLink(
  simulator: Simulator,
  account: string,
  destinationKey: string,
): Promise<string> {
  const [home] = await simulator.state(account);
  const filters = { spaceId: home?.circuits[0]?.spaceId, category: 'Solar' };
  const query = { destinationKey, buildingId: 'CURRENT', filters: JSON.stringify(filters) };
  return `destination?${new URLSearchParams(query).toString().replaceAll('+', '%20')}`;
}
