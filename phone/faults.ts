import { format, formatWithOptions } from 'node:util';
import { Platform, processColor, StyleSheet, type TextStyle } from 'react-native';
import type { ReactTestRendererJSON, ReactTestRendererNode } from 'react-test-renderer';

const styleNames =
  require('react-native/Libraries/Components/View/ReactNativeStyleAttributes').default;

const MAX_FONT_SCALE = 1.5;

/** What was logged as an error or a warning, and what a phone would refuse to draw. */
const faults = new Set<string>();

const tolerated = [
  // React asks for `act` around every change, but here the app runs in real time.
  /\bact\(/,
  // The navigation library's own call.
  /InteractionManager has been deprecated/,
  // The store's development checks, which a release doesn't have, are slow on a busy machine.
  /InvariantMiddleware took \d+ms/,
];

/** What the app may log from now on without failing the walk. */
export const expectErrors = (...patterns: RegExp[]): void => void tolerated.push(...patterns);

for (const level of ['error', 'warn'] as const) {
  console[level] = (...parts) => {
    const text = formatWithOptions({ depth: 0 }, ...parts);
    if (!tolerated.some((pattern) => pattern.test(text))) faults.add(text.slice(0, 1500));
  };
}

/** The faults since the last call. */
export function takeFaults(): string[] {
  const found = [...faults];
  faults.clear();
  return found;
}

export function reportFaults(): void {
  const found = takeFaults();
  if (found.length) throw new Error(`On a phone:\n\n${found.join('\n\n')}`);
}

afterEach(reportFaults);

const holdsNaN = (value: unknown): boolean => {
  if (typeof value === 'number') return !Number.isFinite(value);
  if (typeof value === 'string') return /NaN|Infinity/.test(value);
  if (Array.isArray(value)) return value.some(holdsNaN);
  return value?.constructor === Object && Object.values(value).some(holdsNaN);
};

const isText = (type: string) => /^(Text|TextInput)$/.test(type);

type Font = Pick<TextStyle, 'fontFamily' | 'fontWeight' | 'fontStyle'>;

const styleOf = ({ props }: ReactTestRendererJSON) => ({
  ...StyleSheet.flatten(props.style),
  ...props.jestAnimatedStyle?.value,
});

/** Android has one face of each of the app's fonts, and draws bold or italic text in the system's font. */
const lacksFace = ({ fontFamily, fontWeight = 400, fontStyle }: Font) =>
  Platform.OS === 'android' &&
  (!fontFamily || fontWeight === 'bold' || Number(fontWeight) >= 700 || fontStyle === 'italic');

function* faultsOf(node: ReactTestRendererJSON, around?: Font) {
  const { type, props, children } = node;
  const isInText = around !== undefined;
  const style = styleOf(node);
  for (const [key, value] of Object.entries<never>(style)) {
    // The navigation library sets a visibility everywhere.
    if (value == null || key === 'visibility') continue;
    if (!(key in styleNames)) yield `phones have no style ${key}`;
    if (holdsNaN(value) || (/color$/i.test(key) && processColor(value) == null)) {
      yield format('%s is %o', key, value);
    }
  }
  if (type.startsWith('RNSVG')) {
    for (const [key, value] of Object.entries({ ...props, ...props.jestAnimatedProps?.value })) {
      if (!/^(jest|forwardedRef)|ref$/i.test(key) && holdsNaN(value)) yield `${key} is ${value}`;
    }
  }
  const text = children?.find((child) => typeof child === 'string');
  const font: Font = { ...around, ...style };
  if (text && lacksFace(font)) {
    yield format('"%s" has no face for %o', text, [
      font.fontFamily,
      font.fontWeight,
      font.fontStyle,
    ]);
  }
  if (text && !isText(type) && !isInText) yield `"${text}" stands outside a text`;
  const limit = props.allowFontScaling === false ? 1 : props.maxFontSizeMultiplier || Infinity;
  if (isText(type) && !isInText && limit > MAX_FONT_SCALE) {
    yield `"${text ?? props.defaultValue ?? ''}" grows beyond ${MAX_FONT_SCALE} times its size`;
  }
}

/** Collects the faults of everything that is drawn. */
export function inspect(nodes: ReactTestRendererNode[], place = 'the app', around?: Font): void {
  for (const node of nodes) {
    if (typeof node === 'string') continue;
    const here = node.props.testID ?? place;
    for (const fault of faultsOf(node, around)) faults.add(`${node.type} in ${here}: ${fault}`);
    const font = around || isText(node.type) ? { ...around, ...styleOf(node) } : undefined;
    inspect(node.children ?? [], here, font);
  }
}
