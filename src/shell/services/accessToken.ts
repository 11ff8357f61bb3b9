import { getSelectedEnvironment } from '@/platform/environment';
import { identity } from '@/platform/identity';
import { demoSession } from './demoSession';
import { AppStorage, StorageKeys } from './storage';

/** What goes into the `authorization` header of a user's requests to the maker's services. */
export async function getAccessToken(): Promise<string | null> {
  if (demoSession.isActive) return demoSession.token ? `Bearer ${demoSession.token}` : '';
  if (!getSelectedEnvironment().USE_AWS_AUTH) {
    return (await AppStorage.get(StorageKeys.TOKEN).catch(() => null)) ?? null;
  }
  const token = await identity.getAccessToken();
  return token && `Bearer ${token}`;
}
