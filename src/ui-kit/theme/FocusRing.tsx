import { Platform } from 'react-native';
import { Colors } from './colors';

// `:where` gives the ring no specificity, so that a component's own style replaces it.
const ring = `:where(:focus-visible) { outline: 2px solid ${Colors.mint[400]}; outline-offset: 2px }`;

/** In a browser, draws a ring around the element that the keyboard has reached. */
export const FocusRing = () =>
  Platform.OS === 'web' && (
    <style href="focus-ring" precedence="default">
      {ring}
    </style>
  );
