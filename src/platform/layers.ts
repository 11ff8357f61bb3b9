import { useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react';
import type { View } from 'react-native';
import { BackHandler } from './backHandler';
import { coverPage, holdFocus } from './layerPage';

/** From the lowest to the highest. Within a kind, the one opened last lies on top. */
const KINDS = ['sheet', 'modal', 'window', 'alertInWindow'] as const;

export interface Layer {
  kind: (typeof KINDS)[number];
  /** Holds the dialog and its backdrop. */
  root: View | null;
  blocks: boolean;
  onBack: () => void;
  onEscape: () => void;
}

let layers: Layer[] = [];
const listeners = new Set<() => void>();

function setLayers(open: Layer[]) {
  layers = open.sort((one, other) => KINDS.indexOf(one.kind) - KINDS.indexOf(other.kind));
  coverPage(layers);
  for (const listener of listeners) listener();
}

/** Does what the back button does. False when no layer is open. */
export function goBackInTopmost(): boolean {
  const topmost = layers.at(-1);
  topmost?.onBack();
  return topmost !== undefined;
}

/** How many sheets and modals are open. */
export const countLayers = (): number => layers.length;

export function onLayersChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

const isWindowOpen = () => layers.some(({ kind }) => kind === 'window');

/** Whether a window hides the whole app, sheets and alerts included. */
export const useIsWindowOpen = (): boolean =>
  useSyncExternalStore(onLayersChange, isWindowOpen, isWindowOpen);

interface LayerOptions {
  kind: Layer['kind'];
  isOpen: boolean;
  /** The back button of Android or of the browser, while this is the topmost layer. */
  onBack: () => void;
  /** Called for the Escape key. Without this function, the key does what the back button does. */
  onEscape?: () => void;
  /** Whether what lies behind is out of reach. */
  blocks?: boolean;
}

/**
 * Makes a view lie over the screen as a sheet or modal does: the back button belongs to the topmost
 * one and, in a browser, so does the keyboard, while all behind it is inert. Give the reference to
 * the view around the dialog and its backdrop.
 */
export function useLayer({ kind, isOpen, onBack, onEscape, blocks = true }: LayerOptions) {
  const root = useRef<View>(null);
  const goBack = useEffectEvent(onBack);
  const leave = useEffectEvent(onEscape ?? onBack);

  useEffect(() => {
    if (!isOpen) return;
    const layer: Layer = {
      kind,
      blocks,
      root: root.current,
      onBack: () => goBack(),
      onEscape: () => leave(),
    };
    // Notes which element has the focus before the page goes inert. It gets the focus back once the
    // page is no longer inert.
    const giveFocusBack = holdFocus(layer, () => layers.at(-1) === layer);
    setLayers([...layers, layer]);
    const backButton = BackHandler.addEventListener('hardwareBackPress', goBackInTopmost);
    return () => {
      backButton.remove();
      setLayers(layers.filter((other) => other !== layer));
      giveFocusBack();
    };
  }, [kind, isOpen, blocks]);

  return root;
}
