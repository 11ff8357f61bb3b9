import type { ComponentType } from 'react';
import { codePushPublicKey, isCodePushEnabled } from './environment';

export type { LocalPackage, RemotePackage } from '@code-push-next/react-native-code-push';

/** The client of the over-the-air updates. */
export const loadUpdates = async () =>
  (await import('@code-push-next/react-native-code-push')).default;

export type UpdatesClient = Awaited<ReturnType<typeof loadUpdates>>;

/** Wraps the root component for updates. The library looks for none by itself: the update service does. */
export function withUpdates<Props>(root: ComponentType<Props>): ComponentType<Props> {
  if (!isCodePushEnabled || !codePushPublicKey) return root;
  const codePush: UpdatesClient = require('@code-push-next/react-native-code-push');
  const { CheckFrequency, InstallMode } = codePush;
  return codePush({
    checkFrequency: CheckFrequency.MANUAL,
    installMode: InstallMode.ON_NEXT_RESUME,
  })(root);
}
