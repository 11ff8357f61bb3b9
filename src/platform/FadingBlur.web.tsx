import Animated from 'react-native-reanimated';
import type { FadingBlurProps } from './FadingBlur';

const blur = { backdropFilter: 'blur(4px)', backgroundColor: 'rgba(25, 25, 25, 0.16)' };

// Inside a fading parent a browser blurs nothing, so the blur and the opacity share one element.
export function FadingBlur({ style, children }: FadingBlurProps) {
  return <Animated.View style={[style, blur]}>{children}</Animated.View>;
}
