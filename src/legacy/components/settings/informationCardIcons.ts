/*
 * Leads from an icon type to its glyph in two steps, first to a name and then to a component.
 */
import { glyph, LinkGlyph, PhoneGlyph } from './glyphs';

/** What a press on an information card does. */
export enum InformationCardIconType {
  /**
   * Has the value 0, so test for undefined, not for truth.
   */
  CLIPBOARD,
  PHONE,
  LINK,
  EMAIL,
  CHAT,
}

/**
 * The literal types kept by as const let these names index informationCardGlyphs.
 */
export const iconNameMap = {
  [InformationCardIconType.CLIPBOARD]: 'copy-outline',
  [InformationCardIconType.PHONE]: 'call',
  [InformationCardIconType.LINK]: 'open-outline',
  [InformationCardIconType.EMAIL]: 'mail',
  [InformationCardIconType.CHAT]: 'chatbox-ellipses-outline',
} as const;

/**
 * Needs a key for each name in iconNameMap, or the card's lookup no longer type-checks.
 */
export const informationCardGlyphs = {
  'copy-outline': glyph(
    'M10.5 8h8a2.5 2.5 0 0 1 2.5 2.5v8a2.5 2.5 0 0 1-2.5 2.5h-8A2.5 2.5 0 0 1 8 18.5v-8A2.5 2.5 0 0 1 10.5 8zM16 5a2 2 0 0 0-2-2H5.5A2.5 2.5 0 0 0 3 5.5V14a2 2 0 0 0 2 2',
  ),
  call: PhoneGlyph,
  'open-outline': LinkGlyph,
  mail: glyph(
    'M5 5h14a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2zM3.5 7.5 12 13.5l8.5-6',
  ),
  'chatbox-ellipses-outline': glyph(
    'M5.5 4h13A2.5 2.5 0 0 1 21 6.5v8a2.5 2.5 0 0 1-2.5 2.5H12l-4.5 4v-4h-2A2.5 2.5 0 0 1 3 14.5v-8A2.5 2.5 0 0 1 5.5 4zM7.75 10.5h.25M11.9 10.5h.2M16 10.5h.25',
  ),
};
