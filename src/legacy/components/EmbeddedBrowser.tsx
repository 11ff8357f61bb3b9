/*
 * Shows web pages in a full-screen window whose state is one object, from `CLOSED` to an open
 * page. A parent holds the handle from `useEmbeddedBrowser`; `openBrowser` and `goTo` set the
 * address, the page reports navigation and load end into the same state, and the optional header
 * is drawn from it. `shouldLoad` catches links into the app before they load. There are two ways
 * out: `closeBrowser` just resets the state, while `close` also ends the waiting that surrounds
 * it.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import {
  type ModalProps,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { handOverAppLink } from '@/platform/appLinks';
import { currentEnv } from '@/platform/environment';
import { FullScreenModal } from '@/platform/FullScreenModal';
import { openOutside } from '@/platform/openOutside';
import { canShowInApp, type PageState, WebPage, type WebPageHandle } from '@/platform/WebPage';
import {
  branchToNonBranchParser,
  isBranchLink,
  isNonBranchLinkAllowed,
  NonBranchBaseLinks,
} from '@/shell/deepLinkFormats';
import { useMergeState, useOnLeave } from '@/shell/hooks';
import { setLoading } from '@/store/app';
import { i18n } from '@/texts/legacy';

/** A simulated home serves its pages without encryption. */
const ownPlainServer = currentEnv.API_BASE_URL?.match(/^http:\/\/[^/]+/) ?? [];

/**
 * Origins passed to the page. The app's own link bases are among them because `shouldLoad` has to
 * see such links. An unencrypted API base adds its scheme, host and port; with an encrypted base
 * or none, `ownPlainServer` is empty and adds nothing.
 */
const ALLOWED_ORIGINS = [
  ...Object.values(NonBranchBaseLinks).map((link) => `${link}*`),
  'https://*',
  'about:*',
  ...ownPlainServer,
];

export interface BrowserControls {
  navigationState?: PageState;
  initialLoadFinished: boolean;
  goBack: () => void;
  goForward: () => void;
  reload: () => void;
  keyboardDismiss: () => void;
  close: () => void;
}

export interface EmbeddedBrowserHandle {
  openBrowser: (uri: string) => void;
  goTo: (uri: string) => void;
  closeBrowser: () => void;
}

interface BrowserState {
  isOpen: boolean;
  uri: string;
  /**
   * Turns true at the first load end and stays so through later pages until the browser closes.
   */
  initialLoadFinished: boolean;
  navigationState?: PageState;
}

/**
 * Names every field, `navigationState` included, because `merge` keeps what it isn't given: a
 * field left out here would survive closing.
 */
const CLOSED: BrowserState = {
  isOpen: false,
  uri: '',
  initialLoadFinished: false,
  navigationState: undefined,
};

interface Props {
  ref?: Ref<EmbeddedBrowserHandle>;
  /** The browser's name for screen readers. */
  name?: string;
  testID?: string;
  containerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  animationType?: ModalProps['animationType'];
  header?: (controls: BrowserControls) => ReactNode;
  /** Whether a link back into the app closes the browser. */
  closeBrowserOnCaptureRedirection?: boolean;
  closeButtonCallback?: () => void;
  /** For addresses that hold secrets: the system's browser would keep them in its history. */
  keepsInside?: boolean;
}

/** Shows other services' pages over the current screen. Links into the app open in the app. */
export function EmbeddedBrowser({
  ref,
  name,
  testID,
  containerStyle,
  contentStyle,
  animationType = 'slide',
  header,
  closeBrowserOnCaptureRedirection = true,
  closeButtonCallback,
  keepsInside = false,
}: Props) {
  const dispatch = useDispatch();
  const { top } = useSafeAreaInsets();
  // Null while no page is drawn, as when `uri` is empty, hence the optional calls on it.
  const page = useRef<WebPageHandle>(null);
  const [{ isOpen, uri, initialLoadFinished, navigationState }, merge] = useMergeState(CLOSED);

  // An address that can't be shown in the app goes to `openOutside` and leaves the window as it
  // was, unless `keepsInside` forces it in here.
  const show = (address: string, change: { isOpen?: boolean }) =>
    keepsInside || canShowInApp(address)
      ? merge({ uri: address, ...change })
      : openOutside(address);
  const closeBrowser = () => merge(CLOSED);
  // Without a dependency list the handle is rebuilt on each render, so its functions see the
  // current props.
  useImperativeHandle(ref, () => ({
    openBrowser: (address) => show(address, { isOpen: true }),
    goTo: (address) => show(address, {}),
    closeBrowser,
  }));

  // Answers whether the page may load an address. A service link is first translated into the
  // app's own link form; other links into the app are handed over as they are. It closes with
  // `closeBrowser`, not `close`, so `closeButtonCallback` isn't called and the loading flag isn't
  // touched.
  const shouldLoad = (address: string) => {
    const isServiceLink = isBranchLink(address);
    if (!isServiceLink && !isNonBranchLinkAllowed(address)) return true;
    handOverAppLink(isServiceLink ? branchToNonBranchParser(address) : address);
    if (closeBrowserOnCaptureRedirection) closeBrowser();
    return false;
  };

  const keyboardDismiss = () => page.current?.dismissKeyboard();
  // For leaving without a result. The keyboard goes first because `closeBrowser` empties `uri`,
  // which removes the page that has to dismiss it.
  const close = () => {
    dispatch(setLoading({ connectingToSmartCar: false }));
    keyboardDismiss();
    closeButtonCallback?.();
    closeBrowser();
  };

  // The check keeps a closed browser from calling `closeButtonCallback` when its screen is left.
  useOnLeave(() => isOpen && close());

  return (
    <FullScreenModal
      name={name ?? i18n.t('common.spokenNames.webPage')}
      testID={testID}
      visible={isOpen}
      transparent
      animationType={animationType}
      onRequestClose={() => (navigationState?.canGoBack ? page.current?.goBack() : close())}
    >
      <View style={[styles.container, containerStyle]}>
        <View style={styles.fill}>
          <View style={{ height: Platform.OS === 'android' ? 0 : top }} />
          <View style={[styles.content, contentStyle]}>
            {header && (
              <Header
                draw={header}
                navigationState={navigationState}
                initialLoadFinished={initialLoadFinished}
                goBack={() => page.current?.goBack()}
                goForward={() => page.current?.goForward()}
                reload={() => page.current?.reload()}
                keyboardDismiss={keyboardDismiss}
                close={close}
              />
            )}
            {uri !== '' && (
              <WebPage
                ref={page}
                uri={uri}
                allowedOrigins={ALLOWED_ORIGINS}
                shouldLoad={shouldLoad}
                onNavigate={(newState) => merge({ navigationState: newState })}
                onLoadEnd={() => merge({ initialLoadFinished: true })}
              />
            )}
          </View>
        </View>
      </View>
    </FullScreenModal>
  );
}

type DrawHeader = NonNullable<Props['header']>;

// A component of its own: the React Compiler lets functions that read a ref pass only as props.
const Header = ({ draw, ...controls }: { draw: DrawHeader } & Parameters<DrawHeader>[0]) =>
  draw(controls);

/** A reference for the browser that the screen draws, and what the screen can do with it. */
export function useEmbeddedBrowser() {
  const browser = useRef<EmbeddedBrowserHandle>(null);
  // Reads the ref at the time of each call, so calls made before the browser is mounted do
  // nothing.
  const operations: EmbeddedBrowserHandle = {
    openBrowser: (uri) => browser.current?.openBrowser(uri),
    goTo: (uri) => browser.current?.goTo(uri),
    closeBrowser: () => browser.current?.closeBrowser(),
  };
  return [browser, operations] as const;
}

const styles = StyleSheet.create({
  container: { flex: 1, justifyContent: 'flex-end' },
  fill: { width: '100%', height: '100%' },
  content: { flex: 1, overflow: 'hidden' },
});
