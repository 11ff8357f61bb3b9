/*
 * Pairs a key for each make with a picture on the default grid of 24. Paths come either from
 * makeMarks, which updateMakeMarks.mjs writes anew as a whole, or from strings written out here
 * for makes that its list does not hold. Edits to the generated marks are lost at its next run,
 * and a make added to that list still needs an entry here to be shown. Keys here need not match
 * the names there, so both sides must be kept in step by hand.
 */
import { circle, type DrawingSet, drawing } from '../drawing';
import { makeMarks } from './makeMarks';

/**
 * The path is filled by the even-odd rule of drawing, so a contour inside another becomes a hole.
 * No wash is set, which means onlyBorder does not turn a mark into an outline.
 */
const mark = (fill: string) => drawing({ fill });
/**
 * For marks made of strokes. The default of 1.3 is a little lighter than drawing's own 1.5; a sign
 * with lettering only 2.6 units high passes 0.75 so that its letters stay open.
 */
const sign = (line: string, weight = 1.3) => drawing({ line, weight });

/** The marks by which drivers know their makes. */
export const makeLogos = {
  AudiMake: mark(makeMarks.audi),
  BentleyMake: mark(makeMarks.bentley),
  BMWMake: mark(makeMarks.bmw),
  CadillacMake: mark(makeMarks.cadillac),
  ChevyMake: mark(makeMarks.chevrolet),
  ChryslerMake: mark(makeMarks.chrysler),
  FerrariMake: mark(makeMarks.ferrari),
  FiskerMake: drawing({
    fill: 'M9.25 2.9v18.2A9.5 9.5 0 0 1 9.25 2.9zM14.75 2.9v18.2a9.5 9.5 0 0 0 0-18.2zM11 2.5h.6v19H11zM12.4 2.5h.6v19h-.6z',
  }),
  FordMake: mark(makeMarks.ford),
  HondaMake: mark(makeMarks.honda),
  HyundaiMake: mark(makeMarks.hyundai),
  JaguarMake: mark(
    'M.5 16.9c1.9-.2 3.3-1 4.7-2.3 1.5-1.4 2.7-2.9 5-3.8 1.8-.7 3.7-.8 5.5-1.6.9-.4 1.4-1.2 2.2-1.9.5-.4 1-.5 1.5-.4l.4-.6.5.8c.9.3 1.8.7 2.7 1.2.3.2.5.5.4.9-.1.4-.5.6-1 .6-.8 0-1.5.2-2 .7-.5.6-.7 1.2-1.3 1.8 1.5.2 2.9.2 4.2.8.5.2.7.5.6.7-.1.3-.5.3-.9.3-1.9-.3-3.8-.1-5.7-.5-1.4.5-2.8.7-4.3.7-1.8.1-3.2.7-4.5 1.9-.9.8-2 1.3-3.2 1.5-.5.1-1.2.5-1.7.7-.4.1-.8-.1-.6-.5.6-.9 1.7-1.2 2.5-1.9.3-.3.5-.7.6-1.1-1.4 1.5-3.1 2.5-5.6 2.5z',
  ),
  JeepMake: mark(makeMarks.jeep),
  KarmaMake: drawing({
    line: circle(12, 12, 9.6),
    weight: 1.2,
    fill: 'M12 4.3a7.7 7.7 0 1 0 7.6 9c-1.5 1.9-3.7 3-6.1 3a7.2 7.2 0 0 1-3.9-13.3z',
  }),
  KIAMake: mark(makeMarks.kia),
  LandRoverMake: sign(
    'M12 5.75c6.1 0 11 2.8 11 6.25s-4.9 6.25-11 6.25S1 15.45 1 12s4.9-6.25 11-6.25zM5.2 8.9v2.6h1.6M8 11.5l1.1-2.6 1.1 2.6M11.6 11.5V8.9l1.9 2.6V8.9M15.1 8.9v2.6c2.4 0 2.4-2.6 0-2.6zM5.6 15.3v-2.6c2 0 2 1.5 0 1.5l1.6 1.1M9.7 12.7a1.3 1.3 0 1 0 0 2.6a1.3 1.3 0 1 0 0-2.6M12 12.7l1 2.6 1-2.6M17 12.7h-1.6v2.6H17M15.4 14h1.3M18.3 15.3v-2.6c1.7 0 1.7 1.5 0 1.5l1.3 1.1',
    0.75,
  ),
  LexusMake: sign(
    'M12 5c6.2 0 11.2 3.1 11.2 7s-5 7-11.2 7S.8 15.9.8 12 5.8 5 12 5zM14.5 5.2 8.2 14.2h11.6',
  ),
  LincolnMake: sign('M7.5 2.25h9v19.5h-9zM12 2.25v19.5M7.5 12h9', 1.2),
  LucidMake: mark(makeMarks.lucid),
  MercedesMake: drawing({
    line: circle(12, 12, 10.4),
    weight: 1.2,
    fill: 'M12 1.6l1.4 9.3 7.6 6.3-8.9-3.3L3 17.2l7.6-6.3z',
  }),
  MiniMake: mark(makeMarks.mini),
  MitsubishiMake: mark(makeMarks.mitsubishi),
  NissanMake: mark(makeMarks.nissan),
  PolestarMake: mark(makeMarks.polestar),
  PorscheMake: mark(makeMarks.porsche),
  RenaultMake: mark(makeMarks.renault),
  RivianMake: mark(
    'M12 1.5 18.2 7.7l-2 2L12 5.5 7.8 9.7l-2-2zM12 22.5l-6.2-6.2 2-2 4.2 4.2 4.2-4.2 2 2zM4.6 8.9l2 2L5.5 12l1.1 1.1-2 2L1.5 12zM19.4 8.9l-2 2 1.1 1.1-1.1 1.1 2 2 3.1-3.1z',
  ),
  SubaruMake: mark(makeMarks.subaru),
  TeslaMake: mark(makeMarks.tesla),
  ToyotaMake: mark(makeMarks.toyota),
  VolvoMake: mark(makeMarks.volvo),
  VWMake: mark(makeMarks.volkswagen),
} satisfies DrawingSet;
