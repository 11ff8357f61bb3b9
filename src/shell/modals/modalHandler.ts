import { EventEmitter } from 'eventemitter3';
import type { ComponentType, ReactNode } from 'react';
import { PaletteTavelin } from '@/ui-kit/theme/palette';

/** A component, or a function that returns what to show. */
export type ModalContent = ComponentType | (() => ReactNode);

/** How the drawer that holds the content looks and closes. */
export type ModalOptions = {
  /** What a screen reader calls it. Without it, a browser takes its first heading. */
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
  /** For a user who leaves it by none of its buttons. */
  dismiss: (): void => close(true),
  /** Nobody has pressed for the alert that has just opened: it goes when its reason has gone. */
  markAsUnasked(): void {
    open = 'unasked';
  },
  /** How the last such alert was closed, until its reason has gone. */
  lastUnaskedEnd: () => lastEnd,
  closeUnasked(): void {
    if (open === 'unasked') ModalHandler.close();
    lastEnd = NO_END;
  },
};
