import { Platform } from 'react-native';
import { Colors } from './colors';

// It yields to every style of a component's own.
const ring = `:where(:focus-visible) { outline: 2px solid ${Colors.mint[400]}; outline-offset: 2px }`;

/** Shows in a browser what the keyboard has reached. */
export const FocusRing = () =>
  Platform.OS === 'web' && (
    <style href="focus-ring" precedence="default">
      {ring}
    </style>
  );
