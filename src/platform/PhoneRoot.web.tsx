import type { PropsWithChildren } from 'react';

/** A browser has gestures and a keyboard of its own. */
export const PhoneRoot = ({ children }: PropsWithChildren) => children;
