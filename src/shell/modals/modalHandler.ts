import { EventEmitter } from 'eventemitter3';
import type { ComponentType, ReactNode } from 'react';
import { PaletteTavelin } from '@/ui-kit/theme/palette';

/** A component, or a function that returns what to show. */
export type ModalContent = ComponentType | (() => ReactNode);

/** How the drawer that holds the content looks and closes. */
export type ModalOptions = {
  /** The modal's name for screen readers. Without one, a browser takes the first heading inside. */
  name?: string;
  color?: string;
  borderRadius?: number;
  closeOnBackdrop?: boolean;
  allowToCloseWithoutTapButton?: boolean;
  disableBlur?: boolean;
  onOpen?: () => void;
  onClosed?: () => void;
  keyboardOffset?: number;
  animationDuration?: number;
  androidBackButtonCallback?: () => void;
};

export const ModalEvents = {
  OPEN: 'OPEN',
  OPEN_NATIVE: 'OPEN_NATIVE',
  CLOSE: 'CLOSE',
  CLOSE_NATIVE: 'CLOSE_NATIVE',
} as const;

export const ModalEventEmitter = new EventEmitter<{
  OPEN: [content: ModalContent, options: ModalOptions];
  OPEN_NATIVE: [];
  CLOSE: [];
  CLOSE_NATIVE: [];
}>();

export const ModalDefaultOptions = {
  color: PaletteTavelin.black500,
  borderRadius: 40,
  closeOnBackdrop: true,
} satisfies ModalOptions;

let open: 'none' | 'asked' | 'unasked' = 'none';

const NO_END = { time: 0, isDismissed: false };
let lastEnd = NO_END;

function close(isDismissed: boolean): void {
  if (open === 'unasked') lastEnd = { time: Date.now(), isDismissed };
  open = 'none';
  ModalEventEmitter.emit(ModalEvents.CLOSE);
}

/** Opens and closes the app's one modal from anywhere. */
export const ModalHandler = {
  isOpen: (): boolean => open !== 'none',
  open(content: ModalContent, options?: ModalOptions): void {
    open = 'asked';
    ModalEventEmitter.emit(ModalEvents.OPEN, content, { ...ModalDefaultOptions, ...options });
  },
  close: (): void => close(false),
  /** For a user who closes the modal without pressing one of its buttons. */
  dismiss: (): void => close(true),
  /** Notes that no press has led to the alert just opened: `closeUnasked` closes it when polls work again. */
  markAsUnasked(): void {
    open = 'unasked';
  },
  /** When and how the last unasked alert was closed. `closeUnasked` resets this. */
  lastUnaskedEnd: () => lastEnd,
  closeUnasked(): void {
    if (open === 'unasked') ModalHandler.close();
    lastEnd = NO_END;
  },
};
