/*
 * Line drawings for the security screens, each made by `glyph` from one SVG path. The coordinates
 * fit a box of 24 by 24.
 */
import { glyph } from '@/legacy/components/settings/glyphs';

export const MessageGlyph = glyph(
  'M4 4h16a1 1 0 0 1 1 1v11a1 1 0 0 1-1 1H9l-5 4V17H4a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1zM8 10.5h.01M12 10.5h.01M16 10.5h.01',
);
export const ClockGlyph = glyph('M12 3a9 9 0 1 0 0 18a9 9 0 1 0 0-18zM12 7.5V12l3 2');
export const CopyGlyph = glyph(
  'M9 9h10a1 1 0 0 1 1 1v10a1 1 0 0 1-1 1H9a1 1 0 0 1-1-1V10a1 1 0 0 1 1-1zM16 9V4a1 1 0 0 0-1-1H5a1 1 0 0 0-1 1v10a1 1 0 0 0 1 1h3',
);
