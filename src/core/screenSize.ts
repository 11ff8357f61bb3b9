/*
 * Reads the window size and pixel ratio once, at import, so later rotation or resizing changes
 * nothing here.
 */
import { Dimensions, PixelRatio, Platform } from 'react-native';

export const { width: DEVICE_WIDTH, height: DEVICE_HEIGHT } = Dimensions.get('window');

export const isSmallerScreen = DEVICE_HEIGHT < 700;
export const isAndroidSmallScreen = Platform.OS === 'android' && isSmallerScreen;
export const isHighPixelRatio = PixelRatio.get() >= 3;
