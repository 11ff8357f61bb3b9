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
  /** Never set in a browser, whose back button goes through the frame's pages before it asks the app. */
  canGoBack?: boolean;
}

export interface WebPageProps {
  ref?: Ref<WebPageHandle>;
  uri: string;
  /** With "*" for any text. On a phone, a page from any other origin opens outside the app. */
  allowedOrigins: readonly string[];
  /** Called before a page loads; false keeps it from loading. In a browser, called only after the load. */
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
      // The phone's next user must not find the last user still signed in at another service.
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
