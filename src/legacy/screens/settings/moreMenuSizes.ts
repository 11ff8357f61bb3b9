import { isHighPixelRatio, isSmallerScreen } from '@/core/screenSize';

/** A display that is zoomed in has few points and many pixels to each. */
const smallOutageButton = isHighPixelRatio ? 0.22 : 0.17;

/** The least heights of the more menu's parts, as fractions of the screen's. */
export const sizesTavelin = {
  AvatarRow: 0.08,
  DemoOutageButton: 0,
  SettingsView: isSmallerScreen ? 0.45 : 0.4,
  BrandRow: 0.04,
};

export const sizesDemo = {
  ...sizesTavelin,
  DemoOutageButton: isSmallerScreen ? smallOutageButton : 0.12,
  SettingsView: 0.28,
};
