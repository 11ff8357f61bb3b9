/**
 * Composes the SVG markup for each kind of breaker from rounded boxes on a 36 by 36 grid. Small
 * helpers produce path data for bars, windows and handles, `drawing` joins them into one path, and
 * a table maps each enum value to its markup. The left-hand kinds are drawn directly and the
 * right-hand ones are their mirror images.
 */
export enum BreakerTypes {
  MONOPOLE_STANDARD_LEFT = 'monopoleStandardLeft',
  MONOPOLE_STANDARD_RIGHT = 'monopoleStandardRight',
  MONOPOLE_TANDEM_LEFT = 'monopoleTandemLeft',
  MONOPOLE_TANDEM_RIGHT = 'monopoleTandemRight',
  DIPOLE_STANDARD_LEFT = 'dipoleStandardLeft',
  DIPOLE_STANDARD_RIGHT = 'dipoleStandardRight',
  DIPOLE_QUAD_LEFT = 'dipoleQuadLeft',
  DIPOLE_QUAD_RIGHT = 'dipoleQuadRight',
  DIPOLE_TANDEM_QUAD_LEFT = 'dipoleTandemQuadLeft',
  DIPOLE_TANDEM_QUAD_RIGHT = 'dipoleTandemQuadRight',
}

/**
 * Corner radii, clockwise from the top left.
 */
type Corners = [topLeft: number, topRight: number, bottomRight: number, bottomLeft: number];

/**
 * Traces the outline clockwise, with an arc at each corner. `bar(10)` starts with `M4 10H32`,
 * turns by an arc of radius 4 and goes on with `V22`. A radius of 0 leaves the corner square.
 */
const box = (
  left: number,
  top: number,
  right: number,
  bottom: number,
  [topLeft, topRight, bottomRight, bottomLeft]: Corners,
) =>
  [
    `M${left + topLeft} ${top}H${right - topRight}`,
    `a${topRight} ${topRight} 0 0 1 ${topRight} ${topRight}V${bottom - bottomRight}`,
    `a${bottomRight} ${bottomRight} 0 0 1 ${-bottomRight} ${bottomRight}H${left + bottomLeft}`,
    `a${bottomLeft} ${bottomLeft} 0 0 1 ${-bottomLeft} ${-bottomLeft}V${top + topLeft}`,
    `a${topLeft} ${topLeft} 0 0 1 ${topLeft} ${-topLeft}Z`,
  ].join('');

/**
 * Spans the full width and is 16 high, so a top of 10 leaves 10 free above and below.
 */
const bar = (top: number) => box(0, top, 36, top + 16, [4, 4, 4, 4]);
const window = (top: number, bottom: number) => box(23, top, 32, bottom, [1, 2, 2, 1]);
/**
 * The lower corners are square because this window runs out through the bar's lower edge.
 */
const windowOpenBelow = (top: number, bottom: number) => box(23, top, 32, bottom, [1, 2, 0, 0]);
const windowOpenAbove = (top: number, bottom: number) => box(23, top, 32, bottom, [0, 0, 2, 1]);
/**
 * By default it covers 26 to 29, the middle of a window from 23 to 32. The height must be at least
 * 3 to fit both end radii; at exactly 3 the handle is a circle.
 */
const handle = (top: number, height: number, left = 26) =>
  box(left, top, left + 3, top + height, [1.5, 1.5, 1.5, 1.5]);

// Where one shape lies in another, it cuts a hole, and a shape in the hole is filled again.
const drawing = (...shapes: string[]) =>
  `<path fill="currentColor" fill-rule="evenodd" clip-rule="evenodd" d="${shapes.join('')}"/>`;
/**
 * Maps x to 36 - x, so a window from 23 to 32 lands at 4 to 13.
 */
const mirrored = (markup: string) => `<g transform="matrix(-1 0 0 1 36 0)">${markup}</g>`;

const monopoleStandard = drawing(bar(10), window(12, 24), handle(13, 10));

/**
 * Both windows keep 1.5 from the bar's edges and from each other, and each circle sits in the
 * middle of its window.
 */
const monopoleTandem = drawing(
  bar(10),
  window(11.5, 17.25),
  handle(12.875, 3),
  window(18.75, 24.5),
  handle(20.125, 3),
);

// A window across both poles is cut from each bar up to the space between them.
const dipoleStandard =
  drawing(bar(0), windowOpenBelow(2, 16), bar(20), windowOpenAbove(20, 34)) +
  drawing(handle(6, 24));

/**
 * The outer windows are closed and have a circle each. The inner two open towards the gap, where
 * one handle from 11 to 25 joins them.
 */
const dipoleQuad =
  drawing(bar(0), window(1.5, 7), windowOpenBelow(8.5, 16)) +
  drawing(bar(20), windowOpenAbove(20, 27.5), window(29, 34.5)) +
  drawing(handle(2.75, 3), handle(11, 14), handle(30.25, 3));

/**
 * Two separate blocks fill the left half, and one frame with a single window from 20 to 34 fills
 * the right. The handles start at 25.5 to be centred on 27, the middle of that window.
 */
const dipoleTandemQuad =
  drawing(box(0, 0, 18, 16, [4, 0, 0, 4]), box(0, 20, 18, 36, [4, 0, 0, 4])) +
  drawing(box(18, 0, 36, 36, [0, 4, 4, 0]), box(20, 2, 34, 34, [1, 2, 2, 1])) +
  drawing(handle(4.5, 3, 25.5), handle(11, 14, 25.5), handle(28.5, 3, 25.5));

/**
 * The `Record` type makes the compiler ask for a drawing when the enum gains a member.
 */
export const breakerTypesIndex: Record<BreakerTypes, string> = {
  [BreakerTypes.MONOPOLE_STANDARD_LEFT]: monopoleStandard,
  [BreakerTypes.MONOPOLE_STANDARD_RIGHT]: mirrored(monopoleStandard),
  [BreakerTypes.MONOPOLE_TANDEM_LEFT]: monopoleTandem,
  [BreakerTypes.MONOPOLE_TANDEM_RIGHT]: mirrored(monopoleTandem),
  [BreakerTypes.DIPOLE_STANDARD_LEFT]: dipoleStandard,
  [BreakerTypes.DIPOLE_STANDARD_RIGHT]: mirrored(dipoleStandard),
  [BreakerTypes.DIPOLE_QUAD_LEFT]: dipoleQuad,
  [BreakerTypes.DIPOLE_QUAD_RIGHT]: mirrored(dipoleQuad),
  [BreakerTypes.DIPOLE_TANDEM_QUAD_LEFT]: dipoleTandemQuad,
  [BreakerTypes.DIPOLE_TANDEM_QUAD_RIGHT]: mirrored(dipoleTandemQuad),
};
