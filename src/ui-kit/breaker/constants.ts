/**
 * Holds the breaker's measurements and builds four stub drawings as SVG text when the module
 * loads. Shapes pass through `mirrored` for the right side, then through `stub`; afterwards
 * `getStubSvgXml` merely picks a finished string.
 */
export const BORDER_RADIUS = 10;
export const BORDER_WIDTH = 1;
export const PADDING = 10;
export const GAP = 8;
export const ICON_MARGIN = 26;
export const LABEL_TEXT_PADDING = 5;
export const LABEL_GAP = 3;
export const AMPS_GAP = 5;
export const AMP_LABEL_SIZE = 16;
export const AMP_LABEL_CORNER_RADIUS = 5;
export const HATCHING_DISTANCE = 14;

export type Poles = 'single' | 'double';
export type Side = 'left' | 'right';

/**
 * An omitted `poles` counts as not single and gives 90.
 */
export const getBreakerHeight = (poles?: Poles) => (poles === 'single' ? 40 : 90);

const STUB_WIDTH = 132;
const OUTLINE = 'stroke="#96A1AA"';
const FACE = 'fill="#F3F4F6"';

type Shape = { x: number; y: number; width: number; height: number; rx: number; look: string };

/**
 * The default stroke of 1 straddles the edge, so half coordinates keep it in the drawing: y 0.5
 * with height 25 inks 0 to 26. `currentColor` takes the colour given to SvgXml.
 */
const outlined = (x: number, y: number, width: number, height: number): Shape => ({
  x,
  y,
  width,
  height,
  rx: 1.5,
  look: `fill="currentColor" ${OUTLINE}`,
});
const face = (height: number): Shape => ({ x: 96, y: 1, width: 9, height, rx: 1, look: FACE });

const stub = (height: number, shapes: Shape[]) =>
  `<svg width="${STUB_WIDTH}" height="${height}" viewBox="0 0 ${STUB_WIDTH} ${height}" fill="none">${shapes
    .map(
      ({ x, y, width, height, rx, look }) =>
        `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${rx}" ${look}/>`,
    )
    .join('')}</svg>`;

/**
 * Flips x across the 132 units: the body at 66.5, 39 wide, moves to 132 - 66.5 - 39 = 26.5.
 */
const mirrored = (shapes: Shape[]) =>
  shapes.map((shape) => ({ ...shape, x: STUB_WIDTH - shape.x - shape.width }));

/**
 * Later shapes paint over earlier ones, so the order must stay body, handle, face.
 */
const single = [outlined(66.5, 0.5, 39, 25), outlined(89.5, 0.5, 16, 25), face(24)];
// On the right side, the lower body and the end of the handle sit one unit lower.
const double = (drop: 0 | 1) => [
  outlined(66.5, 0.5, 39, 25),
  outlined(66.5, 39.5 + drop, 39, 25),
  outlined(89.5, 0.5, 16, 64 + drop),
  face(63 + drop),
];

export const STUB_SINGLE_LEFT_SVG_XML = stub(26, single);
export const STUB_SINGLE_RIGHT_SVG_XML = stub(26, mirrored(single));
export const STUB_DOUBLE_LEFT_SVG_XML = stub(66, double(0));
export const STUB_DOUBLE_RIGHT_SVG_XML = stub(66, mirrored(double(1)));

export const getStubSvgXml = (poles: Poles, side: Side) => {
  if (poles === 'single') {
    return side === 'left' ? STUB_SINGLE_LEFT_SVG_XML : STUB_SINGLE_RIGHT_SVG_XML;
  }
  return side === 'left' ? STUB_DOUBLE_LEFT_SVG_XML : STUB_DOUBLE_RIGHT_SVG_XML;
};
