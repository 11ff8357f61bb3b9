import { Platform, type ViewStyle } from 'react-native';

/** For views that are scaled or tilted. Without it, a browser redraws their content in every frame. */
export const ownLayer = Platform.select({ web: { willChange: 'transform' } as ViewStyle });
