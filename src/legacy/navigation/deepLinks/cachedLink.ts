import { SentryService } from '@/core/crashReports';
import { AppStorage, StorageKeys } from '@/shell/services/storage';

/** Keeps a link for after the restart into an update. */
export async function storeDeeplinkForNextAppRestart(
  link: string,
  fromDeeplink: boolean,
): Promise<void> {
  await Promise.all([
    AppStorage.set(StorageKeys.FROM_DEEPLINK_CODEPUSH, String(fromDeeplink)),
    AppStorage.set(StorageKeys.DEEPLINK_CACHED_URI, link),
  ]);
}

/** The kept link, which is gone from then on. One that can't be read counts as none. */
export async function takeCachedLink(): Promise<string | undefined> {
  try {
    const link = await AppStorage.get(StorageKeys.DEEPLINK_CACHED_URI);
    if (link) await AppStorage.set(StorageKeys.DEEPLINK_CACHED_URI, '');
    return link;
  } catch (error) {
    SentryService.captureException(error);
  }
}
