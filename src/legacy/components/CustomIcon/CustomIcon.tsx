import type { StyleProp, ViewStyle } from 'react-native';
import { Row } from '../Row';
import { PaletteTavelin } from '../theme';
import type { IconKey } from './keys';
import { registry } from './registry';

export interface CustomIconProps {
  iconKey?: IconKey;
  /** Edge of the picture in points, and of its box unless `width` or `height` say otherwise. */
  size?: number;
  color?: string;
  /** Draws the outline alone where the picture has one. */
  onlyBorder?: boolean;
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The picture of a key, in one colour. A key without a picture leaves its box empty. */
export function CustomIcon({
  iconKey,
  size = 32,
  color = PaletteTavelin.white100,
  onlyBorder,
  width,
  height,
  style,
  testID,
}: CustomIconProps) {
  const Picture = iconKey && registry[iconKey];
  return (
    <Row style={[{ width: width || size, height: height || size }, style]} testID={testID}>
      {Picture && <Picture color={color} size={size} onlyBorder={onlyBorder} />}
    </Row>
  );
}
