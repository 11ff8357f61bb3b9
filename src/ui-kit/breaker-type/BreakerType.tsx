/*
 * Wraps the markup of one breaker drawing in an SVG and renders it in a theme colour.
 */
import { SvgXml } from 'react-native-svg';
import { type ColorToken, useTheme } from '../theme';
import { type BreakerTypes, breakerTypesIndex } from './breakerTypes';

export const WIDTH = 36;
export const HEIGHT = 36;

type Props = { name: BreakerTypes; color: ColorToken; testID?: string };

export const BreakerType = ({ name, color, testID }: Props) => {
  const { colors } = useTheme();
  // The markup fills with `currentColor`, which the `color` prop below sets.
  const xml = `<svg viewBox="0 0 ${WIDTH} ${HEIGHT}" fill="none">${breakerTypesIndex[name]}</svg>`;
  return <SvgXml xml={xml} width={WIDTH} height={HEIGHT} color={colors[color]} testID={testID} />;
};
