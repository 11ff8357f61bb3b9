/*
 * Draws a text whose font size and vertical shift carry a CSS transition, so rendering it with new
 * values is enough to start the motion.
 */
import { Text, type TextStyle } from 'react-native';
import type { MovingTextProps } from './MovingText';

/** The browser moves it by itself. */
export function MovingText({ fontSize, translateY, duration, style, ...text }: MovingTextProps) {
  const place: TextStyle = { fontSize, transform: [{ translateY }] };
  const transition: object = {
    transitionProperty: 'font-size, transform',
    transitionDuration: `${duration}ms`,
  };
  return <Text {...text} style={[style, place, transition]} />;
}
