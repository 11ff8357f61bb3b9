import type { Service } from '../service';

/** The flags of every account. An account's own flags are added to them. */
const FLAGS: Record<string, boolean | string> = {
  DATA_DOWNLOAD_ENABLED: true,
  DOLLARS_IN_THE_APP_ENABLED: true,
  DRIVE_ON_SUNSHINE_ENABLED: true,
  EMS_FOR_BACKUP_ENABLED: true,
  ENABLE_ABLY_SUBSCRIBE: true,
  ENABLE_MFA: true,
  ENABLE_PLM_SETTINGS: true,
  ENERGY_SOURCES_ENABLED: true,
  POWERWALL_PASSWORD_ENABLED: true,
};

/** The flag service's polling protocol. The address names the user whose flags are wanted. */
export const service: Service = {
  name: 'flags',
  routes: {
    'GET /flags/*': ({ rest }, world) => {
      const context = rest.split('/').pop() ?? '';
      const { key } = JSON.parse(Buffer.from(context, 'base64url').toString() || '{}');
      const own = world.find(String(key))?.flags ?? world.visitorFlags;
      const flags = Object.entries({ ...FLAGS, ...own }).map(([name, value]) => [
        name,
        { value, version: 1, flagVersion: 1, variation: 0, trackEvents: false },
      ]);
      return { body: Object.fromEntries(flags) };
    },
  },
};
