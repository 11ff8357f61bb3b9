import { isHighPixelRatio, isSmallerScreen } from '@/core/screenSize';

/** A zoomed display has fewer points, with more pixels each, so the button needs a larger share of it. */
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
