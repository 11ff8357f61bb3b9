import { Text } from 'react-native';
import type { LiveTextProps } from '../LiveText';

/** Tests read the text as it was when the screen was drawn. */
export const LiveText = ({ text, initialText, ...props }: LiveTextProps) => (
  <Text {...props}>{text.get()}</Text>
);
