/*
 * Draws the browser's text at up to twice its size and, on request, shrinks it again until it fits
 * its box. The grown font size goes into the style and also into the layout effect, which takes it
 * as the upper end of its search. Both share one ref, so the element that is measured is the one
 * on the screen.
 */
import { type ComponentProps, type RefObject, use, useLayoutEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
// @ts-expect-error: the metro configuration puts this file in the place of the library's own text.
import BrowserText from 'react-native-web/dist/exports/Text/index';
// @ts-expect-error: the library ships no types.
import TextAncestorContext from 'react-native-web/dist/exports/Text/TextAncestorContext';

const DEFAULT_FONT_SIZE = 14;
const LARGEST_SCALE = 2;

interface Props {
  allowFontScaling?: boolean;
  maxFontSizeMultiplier?: number;
  adjustsFontSizeToFit?: boolean;
  minimumFontScale?: number;
  numberOfLines?: number;
  style?: ComponentProps<typeof BrowserText>['style'];
  ref?: RefObject<HTMLElement | null>;
}

/** A browser's text never grows. This one does, as on a phone that is set to the largest type. */
export default function LargestText({ ref, ...props }: Props) {
  const ownRef = useRef<HTMLElement>(null);
  const text = ref ?? ownRef;
  const isNested = use(TextAncestorContext);
  // A nested text without its own size stays without one and inherits what its parent has grown
  // to. Elsewhere a missing size counts as 14 and becomes 28.
  const { fontSize = isNested ? undefined : DEFAULT_FONT_SIZE, lineHeight } =
    StyleSheet.flatten(props.style) ?? {};
  // A multiplier of 0 counts as unset here, so it gives 2. With 1.5, a size of 14 becomes 21.
  const limit = props.maxFontSizeMultiplier || LARGEST_SCALE;
  const scale = props.allowFontScaling === false ? 1 : Math.min(LARGEST_SCALE, limit);
  const grown = {
    ...(fontSize && { fontSize: fontSize * scale }),
    ...(typeof lineHeight === 'number' && { lineHeight: lineHeight * scale }),
  };
  useShrinkToFit(text, props, grown.fontSize);
  return <BrowserText {...props} ref={text} style={[props.style, grown]} />;
}

function useShrinkToFit(
  ref: RefObject<HTMLElement | null>,
  { adjustsFontSizeToFit, numberOfLines, minimumFontScale = 0.5 }: Props,
  fontSize?: number,
) {
  useLayoutEffect(() => {
    const text = ref.current;
    if (!text?.style || !fontSize || !adjustsFontSizeToFit || !numberOfLines) return;
    // Each run starts again from the full size, so the text can grow back when its box widens.
    const shrink = () => {
      let size = fontSize;
      text.style.fontSize = `${size}px`;
      const isCut = () =>
        text.scrollWidth > text.clientWidth || text.scrollHeight > text.clientHeight + 1;
      // With a size of 28 and a minimum of 0.5 this stops at 14, even if the text is still cut.
      while (isCut() && size > fontSize * minimumFontScale) {
        size -= 1;
        text.style.fontSize = `${size}px`;
      }
    };
    shrink();
    const observer = new ResizeObserver(shrink);
    observer.observe(text);
    return () => observer.disconnect();
  });
}
