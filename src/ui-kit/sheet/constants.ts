/*
 * Measures and timings that the parts of the sheet take from one place.
 */
import { Platform } from 'react-native';

export const INITIAL_HEIGHT = 300;
/**
 * How far a drag may pull the open sheet above its resting place.
 */
export const CLAMP = 20;
export const BORDER_RADIUS = 35;
export const Z_INDEX = 100;
export const SHEET_BOTTOM_POSITION = 0;
export const EASING_DURATION = 500;
export const SETTLE_DURATION = 300;
/**
 * Stands in for a bottom inset of 0 while the sheet is raised by the keyboard.
 */
export const DEFAULT_BOTTOM_SAFE_AREA = 6;
export const OPENED_SHEET_POSITION = 0;
export const TOUCH_SLOP = 10;
export const KEYBOARD_OFFSET = Platform.OS === 'android' ? 40 : 0;

export const HORIZONTAL_PADDING = 22;
export const BODY_MIN_HEIGHT = 50;

export const HANDLE = { width: 48, height: 4, borderRadius: 4, top: 10 };
