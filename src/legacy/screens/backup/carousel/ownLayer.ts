import { Platform, type ViewStyle } from 'react-native';

/** For what is scaled or tilted in flight: a browser would else draw its content anew for every frame. */
export const ownLayer = Platform.select({ web: { willChange: 'transform' } as ViewStyle });
