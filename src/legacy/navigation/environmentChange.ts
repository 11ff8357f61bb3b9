import { ENV, Environment } from '@/platform/environment';
import { AuthService } from '@/shell/services/auth';
import { AppStorage, StorageKeys } from '@/shell/services/storage';

const { INTEGRATION, PRERELEASE, PRODUCTION, UNKNOWN } = Environment;

const sideOf = (environment: string): 'development' | 'release' | undefined => {
  if (environment === UNKNOWN || environment === INTEGRATION) return 'development';
  if (environment === PRERELEASE || environment === PRODUCTION) return 'release';
};

/**
 * Signs the user out when the app has changed between the development services and the released
 * ones, since neither accepts the other's sign-in.
 */
export async function checkEnvChanged(): Promise<void> {
  const previous = await AppStorage.get(StorageKeys.PREVIOUS_ENV);
  await AppStorage.set(StorageKeys.PREVIOUS_ENV, ENV);
  const before = sideOf(previous ?? '');
  const now = sideOf(ENV);
  if (before && now && before !== now) {
    await AuthService.logOut({ resetNavigation: false, deregisterDevice: false });
  }
}
