import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { WebPageProps } from './WebPage';

export type { PageState, WebPageHandle, WebPageProps } from './WebPage';

// Sign-in pages of other services forbid frames, so only pages of our own host are shown in one.
export const canShowInApp = (address: string): boolean =>
  new URL(address, window.location.href).hostname === window.location.hostname;

/** The address of the page in a frame. The browser hides it if the page has another origin. */
function addressOf(frame: HTMLIFrameElement | null): string | undefined {
  try {
    return frame?.contentWindow?.location.href;
  } catch {
    return undefined;
  }
}

/** A page of the web in a frame. */
export const WebPage = (props: WebPageProps) => <Frame key={props.uri} {...props} />;

function Frame({ ref, uri, shouldLoad, onNavigate, onLoadEnd }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const visited = useRef({ addresses: [uri], index: 0 });
  const [load, setLoad] = useState({ count: 0, address: uri });

  const step = (pages: number) => {
    const { addresses, index } = visited.current;
    const address = addresses[index + pages];
    if (!address) return;
    visited.current.index += pages;
    setLoad(({ count }) => ({ count: count + 1, address }));
  };
  useImperativeHandle(ref, () => ({
    goBack: () => step(-1),
    goForward: () => step(1),
    reload: () => step(0),
    dismissKeyboard: () => frame.current?.blur(),
  }));

  // A page in a frame can't open the app's own links, so it sends them as messages.
  const receive = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source === frame.current?.contentWindow && typeof data === 'string') shouldLoad(data);
  });
  useEffect(() => {
    const listener = (message: MessageEvent) => receive(message);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  const onLoad = () => {
    const { addresses, index } = visited.current;
    const url = addressOf(frame.current) ?? load.address;
    if (!shouldLoad(url)) return;
    if (url !== addresses[index]) {
      visited.current = { addresses: [...addresses.slice(0, index + 1), url], index: index + 1 };
    }
    onNavigate({ url });
    onLoadEnd();
  };

  return (
    <iframe
      // A new frame for each step leaves the browser's own history alone.
      key={load.count}
      ref={frame}
      title={new URL(uri, window.location.href).hostname}
      referrerPolicy="no-referrer"
      src={load.address}
      sandbox="allow-forms allow-popups allow-same-origin allow-scripts"
      onLoad={onLoad}
      style={{ flex: 1, border: 0, width: '100%' }}
    />
  );
}
