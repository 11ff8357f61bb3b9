import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { waitFor } from '@/core/utilities/waiting';
import { codePushPublicKey, isCodePushEnabled, isDebugEnv } from '@/platform/environment';
import {
  type LocalPackage,
  loadUpdates,
  type RemotePackage,
  type UpdatesClient,
} from '@/platform/updates';
import { Routes } from '@/shell/routes';
import { navigateToAcceptAppPoliciesOrFlowScreen } from '@/shell/termsOfService';
import type { RootState } from '@/store';
import { showSuccessCodepushUpdateDropdown } from '@/store/alert';
import { isConnectedToNetworkSelector } from '@/store/selectors';

/** If the app returns from the background to one of these screens, no update restarts it. */
export const DISABLED_CODEPUSH_SCREENS: readonly string[] = [
  Routes.ALWAYS_ON_CIRCUITS,
  Routes.CREATE_ACCOUNT,
  Routes.PANEL_CONNECTION,
  Routes.LOGIN_STACK,
  Routes.CHANGE_PASSWORD,
  Routes.AUTH,
  Routes.PROFILE,
  Routes.FORGOT_PASSWORD,
  Routes.FORGOT_PASSWORD_REQUEST,
  Routes.REQUEST_INVITE_LOGIN,
  Routes.ALEXA,
  Routes.VEHICLE_ACCOUNT,
];

export enum UpdateState {
  RUNNING = 'RUNNING',
  PENDING = 'PENDING',
}

export enum SyncStatus {
  UP_TO_DATE = 'UP_TO_DATE',
  /** The download took longer than allowed and goes on in the background. */
  DOWNLOADING_PACKAGE = 'DOWNLOADING_PACKAGE',
}

interface SyncOptions {
  useTimeout?: boolean;
  installAfterDownload?: boolean;
  /** The last thing to do before the app restarts. */
  beforeInstallCallback?: () => unknown;
}

const DOWNLOAD_LIMIT = 10_000;
const CHECK_WINDOW = 5 * 60_000;
const INSTALLING = '[CodePush] Installing Update';

function logErrorMessage(error: unknown): void {
  if (isDebugEnv) console.warn('[CodePush] Error: ', error);
  SentryService.captureException(error);
}

const tooSlow = (_: unknown, reject: (reason: SyncStatus) => void) =>
  reject(SyncStatus.DOWNLOADING_PACKAGE);

// The failure has been reported where it happened.
const ignore = () => {};

/** Updates of the app's scripts. While the device is offline every operation does nothing. */
class OverTheAirUpdates {
  private client?: Promise<UpdatesClient | undefined>;
  private deploymentKey?: string;
  private getState?: () => RootState;
  private remotePackage: RemotePackage | null = null;
  /** Set from the start of a download on, until it fails. */
  private pendingUpdate = false;
  private lastSyncTime?: number;
  private bannerAlreadyDisplayed = false;

  init(deploymentKey: string | undefined, store: { getState(): RootState }): void {
    if (!deploymentKey || !codePushPublicKey) {
      console.warn('No over-the-air updates: CODEPUSH_KEY_… or CODEPUSH_PUBLIC_KEY is missing');
      return;
    }
    this.deploymentKey = deploymentKey;
    this.getState = store.getState;
    this.client = this.start().catch(logErrorMessage) as typeof this.client;
  }

  private async start(): Promise<UpdatesClient> {
    const client = await loadUpdates();
    // Without this call, an update counts as broken and is rolled back.
    await client.notifyAppReady();
    return client;
  }

  private async whenOnline<Result>(
    operation: string,
    neutral: Result,
    run: (client: UpdatesClient) => Promise<Result>,
  ): Promise<Result | undefined> {
    if (this.getState && !isConnectedToNetworkSelector(this.getState())) return;
    const client = await this.client;
    if (client) return run(client);
    if (isCodePushEnabled) {
      const message = `Tried to call ${operation} when the service is not initialized`;
      if (isDebugEnv) console.warn(message);
      SentryService.captureException(new Error(message));
    }
    return neutral;
  }

  private hasSyncedRecently = (): boolean =>
    this.lastSyncTime !== undefined && Date.now() - this.lastSyncTime < CHECK_WINDOW;

  checkUpdateAvailability(force = false): Promise<boolean | undefined> {
    return this.whenOnline('checkUpdateAvailability', false, async (client) => {
      if (!force && this.hasSyncedRecently()) return this.pendingUpdate;
      try {
        const found = await client.checkForUpdate(this.deploymentKey);
        // An update that was rolled back would be installed and rolled back at every start.
        this.remotePackage = found?.failedInstall ? null : found;
        return this.remotePackage !== null;
      } catch {
        return this.pendingUpdate;
      }
    });
  }

  getUpdateMetadata(state = UpdateState.RUNNING): Promise<LocalPackage | null | undefined> {
    return this.whenOnline<LocalPackage | null>('getUpdateMetadata', null, async (client) => {
      const found = await client.getUpdateMetadata(client.UpdateState[state]).catch(() => null);
      // Without an update an iPhone answers undefined, which here stands for "offline".
      return found ?? null;
    });
  }

  async checkUpdateInstallAvailability(): Promise<boolean | undefined> {
    const pending = await this.getUpdateMetadata(UpdateState.PENDING);
    return pending === undefined ? undefined : pending !== null;
  }

  /**
   * Restarts the app into an update that waits. Without one it looks for one in the background, and
   * restarts the app as soon as that is loaded.
   */
  installPendingUpdate(): Promise<boolean | undefined> {
    return this.whenOnline('installPendingUpdate', false, async (client) => {
      const pending = await this.getUpdateMetadata(UpdateState.PENDING);
      if (!pending) {
        this.sync({ installAfterDownload: true }).catch(ignore);
        return false;
      }
      pending.install(client.InstallMode.IMMEDIATE).catch((error) => {
        SentryService.captureExceptionWithScope(error, { action: INSTALLING });
      });
      return true;
    });
  }

  async installUpdateIfAvailableOrNavigateToApp(): Promise<boolean | undefined> {
    const isAvailable = await this.checkUpdateInstallAvailability();
    if (isAvailable) this.installPendingUpdate();
    if (isAvailable === false) await navigateToAcceptAppPoliciesOrFlowScreen();
    return isAvailable;
  }

  sync(options: SyncOptions = {}): Promise<SyncStatus | undefined> {
    return this.whenOnline('sync', SyncStatus.UP_TO_DATE, async (client) => {
      if (this.hasSyncedRecently()) return SyncStatus.UP_TO_DATE;
      try {
        await this.checkUpdateAvailability(true);
        this.lastSyncTime = Date.now();
        if (this.remotePackage && !this.pendingUpdate) {
          const installed = this.downloadAndInstallUpdate(client, this.remotePackage);
          await (options.useTimeout ? waitFor(installed, DOWNLOAD_LIMIT, tooSlow) : installed);
          if (options.installAfterDownload) {
            await options.beforeInstallCallback?.();
            client.restartApp();
          }
        }
        return SyncStatus.UP_TO_DATE;
      } catch (error) {
        logErrorMessage(error);
        throw error;
      } finally {
        this.remotePackage = null;
      }
    });
  }

  /** Ends when the package is installed for the next restart. */
  private async downloadAndInstallUpdate(client: UpdatesClient, found: RemotePackage) {
    this.pendingUpdate = true;
    try {
      const downloaded = await found.download();
      await downloaded.install(client.InstallMode.ON_NEXT_RESTART);
    } catch (error) {
      logErrorMessage(error);
      this.pendingUpdate = false;
      throw error;
    }
  }

  /** Shows a notice once, at the first start after an update. */
  async showBannerIfAvailable(dispatch: Dispatch): Promise<void> {
    const running = await this.getUpdateMetadata();
    if (!running?.isFirstRun || this.bannerAlreadyDisplayed) return;
    this.bannerAlreadyDisplayed = true;
    dispatch(showSuccessCodepushUpdateDropdown());
  }
}

export const CodePushService = new OverTheAirUpdates();
