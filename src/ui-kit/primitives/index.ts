export { AnimatedBox, type AnimatedBoxProps } from './AnimatedBox';
export { Box, type BoxProps } from './Box';
export { LoadingIndicator, type LoadingIndicatorProps } from './LoadingIndicator';
export { PressShield } from './PressShield';
export { Text, type TextProps } from './Text';
export { Touchable, type TouchableProps } from './Touchable';
