import { type Ref, useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';

export interface WebPageHandle {
  goBack: () => void;
  goForward: () => void;
  reload: () => void;
  dismissKeyboard: () => void;
}

export interface PageState {
  url: string;
  /** Never in a browser: it has gone back through the frame's pages by itself before it asks. */
  canGoBack?: boolean;
}

export interface WebPageProps {
  ref?: Ref<WebPageHandle>;
  uri: string;
  /** With "*" for any rest. What matches none of them is opened outside the app. */
  allowedOrigins: readonly string[];
  /** Asked before each page. */
  shouldLoad: (address: string) => boolean;
  onNavigate: (navigation: PageState) => void;
  onLoadEnd: () => void;
}

/** Whether an address can be shown inside the app. */
export const canShowInApp = (_address: string): boolean => true;

/** A page of the web inside the app. */
export function WebPage(props: WebPageProps) {
  const { ref, uri, allowedOrigins, shouldLoad, onNavigate, onLoadEnd } = props;
  const webView = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({
    goBack: () => webView.current?.goBack(),
    goForward: () => webView.current?.goForward(),
    reload: () => webView.current?.reload(),
    dismissKeyboard: () =>
      webView.current?.injectJavaScript('document.activeElement?.blur(); true;'),
  }));
  return (
    <WebView
      ref={webView}
      source={{ uri }}
      // The phone's next user must not find the last one signed in at another service.
      incognito
      originWhitelist={[...allowedOrigins]}
      onShouldStartLoadWithRequest={({ url }) => shouldLoad(url)}
      onNavigationStateChange={onNavigate}
      onLoadEnd={onLoadEnd}
      showsVerticalScrollIndicator={false}
      bounces={false}
    />
  );
}
