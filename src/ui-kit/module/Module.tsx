/*
 * Draws a module as a bordered, rounded box, with a text when it is full and hatching when it is
 * empty. The variant picks the set of colours and also decides which content is drawn.
 */
import { useId } from 'react';
import Svg, { ClipPath, Defs, G, Path, Rect } from 'react-native-svg';
import { Box, Text } from '../primitives';
import { BORDER_RADIUS, BORDER_WIDTH, DASHED_SVG_XML } from './constants';
import { useModuleColors } from './useModuleColors';

type Size = { width: number; height: number };

/**
 * An empty module must have a width and height, since its hatching is drawn to those measures; a
 * full one may leave them out.
 */
export type ModuleProps = { testID?: string } & (
  | ({ variant: 'full'; text?: string } & Partial<Size>)
  | ({ variant: 'empty'; text?: string } & Size)
);

/**
 * The hatching path is the same for every size, so it is clipped to a rectangle with the box's own
 * corner radius.
 */
const Hatching = ({ width, height, color }: Size & { color: string }) => {
  // Each instance needs its own id, or several modules on one web page would refer to the same
  // clip path.
  const tile = useId();
  return (
    <Svg width={width} height={height} fill="none" testID="module-dashed=path">
      <Defs>
        <ClipPath id={tile}>
          <Rect width={width} height={height} rx={BORDER_RADIUS} />
        </ClipPath>
      </Defs>
      <G stroke={color} clipPath={`url(#${tile})`}>
        <Path d={DASHED_SVG_XML} />
      </G>
    </Svg>
  );
};

/**
 * `props` stays in one piece so that the check on `variant` also tells the compiler that `width`
 * and `height` are numbers.
 */
export const Module = (props: ModuleProps) => {
  const colors = useModuleColors();
  const { textColor, backgroundColor, borderColor } = colors[props.variant];
  return (
    <Box
      testID={props.testID}
      width={props.width}
      height={props.height}
      backgroundColor={backgroundColor}
      borderColor={borderColor}
      borderWidth={BORDER_WIDTH}
      borderRadius={BORDER_RADIUS}
      alignItems="center"
      justifyContent="center"
    >
      {props.variant === 'full' ? (
        <Text variant="secondaryContentText" color={textColor} testID="module-text">
          {props.text}
        </Text>
      ) : (
        <Hatching width={props.width} height={props.height} color={colors.empty.dashedLineColor} />
      )}
    </Box>
  );
};
