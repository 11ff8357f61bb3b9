import { useNavigation } from '@react-navigation/native';
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import {
  EmbeddedBrowser,
  type EmbeddedBrowserHandle,
  useEmbeddedBrowser,
} from '@/legacy/components/EmbeddedBrowser';
import { PaletteTavelin } from '@/legacy/components/theme';
import { awaitLinkingAnswer } from '@/legacy/navigation/deepLinks/accountLinking';
import { readLink } from '@/shell/deepLinkFormats';
import { ExternalRoutes } from '@/shell/routes';
import { KumoCloudBrowserHeader } from './KumoCloudBrowserHeader';
import { VelmarEventEmitter, VelmarEvents } from './velmarEvents';

interface KumoCloudBrowserProps {
  ref: Ref<EmbeddedBrowserHandle>;
  /** The sign-in has ended without a code: closed, denied, or never opened. */
  onExit?: () => void;
}

/**
 * Shows the sign-in page of the mini-split's maker. It ends with a link that brings a code back.
 * Anybody can make such a link, so only one code is accepted, and only while a page that was opened
 * here waits for it.
 */
export function KumoCloudBrowser({ ref, onExit }: KumoCloudBrowserProps) {
  const navigation = useNavigation();
  const [browser, operations] = useEmbeddedBrowser();
  const endWaiting = useRef<() => void>(undefined);
  useEffect(() => () => endWaiting.current?.(), []);

  const finish = (code?: string) => {
    endWaiting.current?.();
    operations.closeBrowser();
    if (code) VelmarEventEmitter.emit(VelmarEvents.AUTH_CODE_SENT, code);
    else onExit?.();
  };

  useImperativeHandle(ref, () => ({
    ...operations,
    openBrowser(address) {
      // The homeowner may have left the screen before the address arrives.
      if (!navigation.isFocused()) return onExit?.();
      endWaiting.current = awaitLinkingAnswer(ExternalRoutes.VELMAR, {
        state: readLink(address).state,
        onAnswer: ({ code }) => finish(code),
      });
      operations.openBrowser(address);
    },
  }));

  return (
    <EmbeddedBrowser
      ref={browser}
      header={(controls) => <KumoCloudBrowserHeader {...controls} />}
      closeButtonCallback={() => finish()}
      contentStyle={styles.page}
      testID="kumo-cloud-browser"
    />
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: PaletteTavelin.white100 },
});
