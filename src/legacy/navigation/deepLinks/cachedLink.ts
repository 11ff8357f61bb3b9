import { SentryService } from '@/core/crashReports';
import { AppStorage, StorageKeys } from '@/shell/services/storage';

/** Keeps a link until the app has restarted into an update. */
export async function storeDeeplinkForNextAppRestart(
  link: string,
  fromDeeplink: boolean,
): Promise<void> {
  await Promise.all([
    AppStorage.set(StorageKeys.FROM_DEEPLINK_CODEPUSH, String(fromDeeplink)),
    AppStorage.set(StorageKeys.DEEPLINK_CACHED_URI, link),
  ]);
}

/** Returns the kept link and deletes it. Returns nothing if the link can't be read. */
export async function takeCachedLink(): Promise<string | undefined> {
  try {
    const link = await AppStorage.get(StorageKeys.DEEPLINK_CACHED_URI);
    if (link) await AppStorage.set(StorageKeys.DEEPLINK_CACHED_URI, '');
    return link;
  } catch (error) {
    SentryService.captureException(error);
  }
}
