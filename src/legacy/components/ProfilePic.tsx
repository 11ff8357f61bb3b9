/*
 * Draws a round frame with either a short text or one of the built-in SVG drawings in it. A text
 * that isn't empty wins over the picture. The colour of the rim follows the branding in the store.
 * The drawings fill whatever box they are given, so their size comes from the styles and not from
 * the SVG code.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { useAppSelector } from '@/store/hooks';
import { brandingSelector } from '@/store/selectors';
import { Text } from './Text';
import { HexToRgb, PaletteTavelin, TextStyles } from './theme';

/**
 * The values double as the keys of `pictures`, so a new member needs an entry there as well.
 */
export enum ProfilePicAvatars {
  EXAMPLE = 'EXAMPLE',
  STANDARD_SIMULATED_WEXO_HOME = 'STANDARD_SIMULATED_WEXO_HOME',
  DRIVE_SIMULATED_WEXO_HOME = 'DRIVE_SIMULATED_WEXO_HOME',
}

interface ProfilePicProps {
  /** Drawn instead of a picture, such as initials. */
  avatarText?: string;
  /**
   * This and `textColor` apply to the text form only.
   */
  backgroundColor?: string;
  textColor?: string;
  /**
   * The template type accepts the plain strings as well as the enum members.
   */
  avatarImage?: `${ProfilePicAvatars}`;
  outerStyle?: StyleProp<ViewStyle>;
  /**
   * This and `imageStyle` apply to the picture form only; `outerStyle` applies to both.
   */
  innerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ViewStyle>;
  disabledBorder?: boolean;
}

/** The round picture of a home or a person. */
export function ProfilePic({
  avatarText,
  backgroundColor = HexToRgb(PaletteTavelin.black1100, 0.63),
  textColor = PaletteTavelin.white100,
  avatarImage = ProfilePicAvatars.EXAMPLE,
  outerStyle,
  innerStyle,
  imageStyle,
  disabledBorder = false,
}: ProfilePicProps) {
  const { iconLightMode } = useAppSelector(brandingSelector);
  // Both rims are translucent, so some of the background shows through: mostly white in light
  // mode, a faint black otherwise.
  const rim = iconLightMode
    ? HexToRgb(PaletteTavelin.white100, 0.8)
    : HexToRgb(PaletteTavelin.black1100, 0.2);
  // A transparent border keeps its width, so switching the rim off doesn't change the size or
  // position of the content. The thin inner border of a picture uses the same colour.
  const borderColor = disabledBorder ? PaletteTavelin.transparent : rim;
  // The capital letter matters: JSX would take a lowercase name for a built-in element.
  const Picture = pictures[avatarImage];

  return (
    <View style={[styles.outer, { borderColor }, outerStyle]}>
      {avatarText ? (
        <View style={[styles.inner, { backgroundColor }]}>
          <Text style={[styles.text, { color: textColor }]}>{avatarText}</Text>
        </View>
      ) : (
        <View style={[styles.inner, { borderWidth: 0.4, borderColor }, innerStyle]}>
          <View style={[styles.image, imageStyle]}>
            <Picture />
          </View>
        </View>
      )}
    </View>
  );
}

/**
 * The 12 by 33 view box nearly matches the default image box of 12 by 32.73, so the panel fills it
 * almost without a margin.
 */
const Panel = () => (
  <Svg width="100%" height="100%" viewBox="0 0 12 33">
    <Rect width={12} height={33} rx={2.5} fill={PaletteTavelin.black100} />
    <Rect x={3} y={3} width={6} height={1.2} rx={0.6} fill={PaletteTavelin.mint400} />
    <Path
      d="M2.5 8h3M6.5 8h3M2.5 12h3M6.5 12h3M2.5 16h3M6.5 16h3M2.5 20h3M6.5 20h3M2.5 24h3M6.5 24h3M2.5 28h3M6.5 28h3"
      stroke={PaletteTavelin.gray1500}
      strokeWidth={2}
    />
  </Svg>
);

/**
 * The view box is square and SVG keeps its proportions by default, so the default image box would
 * show the house just 12 wide. An `imageStyle` with a square box gives it more room. The car comes
 * last because later shapes are painted over earlier ones.
 */
const House = ({ withCar = false }: { withCar?: boolean }) => (
  <Svg width="100%" height="100%" viewBox="0 0 74 74">
    <Rect width={74} height={74} fill="#DCE9F2" />
    <Path d="M0 52h74v22H0z" fill="#B9CFA9" />
    <Path d="M14 54V34l21-16 21 16v20z" fill={PaletteTavelin.white100} />
    <Path d="M10 36 35 16l25 20-3 3.6L35 22 13 39.6z" fill="#3F5568" />
    <Path d="M42 21.6 57 33.6l-3.4 4.2-15-12z" fill="#5E80CD" />
    <Path d="M30 54V40h10v14z" fill="#C98D5B" />
    <Path d="M18.5 40h7v7h-7zM44.500 40h7v7h-7z" fill="#F5CA03" fillOpacity={0.75} />
    {withCar && (
      <>
        <Path
          d="M33 62v-5.500q0-1.500 1.500-1.800l4-.9 4.300-5q.8-.8 2-.8h9.400q1.200 0 2 .8l4 5 2.300.6q1.500.3 1.500 1.800V62z"
          fill="#2094FA"
        />
        <Path d="M42 53.800l3-3.800h4v3.800zM51 53.800V50h3.300l3 3.800z" fill="#DCE9F2" />
        <Path
          d="M37 62a3.500 3.500 0 1 0 7 0a3.500 3.500 0 1 0-7 0M53 62a3.500 3.500 0 1 0 7 0a3.500 3.500 0 1 0-7 0"
          fill="#1F1F1F"
        />
      </>
    )}
  </Svg>
);

const pictures = {
  EXAMPLE: Panel,
  STANDARD_SIMULATED_WEXO_HOME: House,
  // Defined once at module level, so the component stays the same between renders and React
  // doesn't mount the drawing anew.
  DRIVE_SIMULATED_WEXO_HOME: () => <House withCar />,
};

/**
 * Each radius is half the side, which makes the circles. Inside the 1 wide border the outer circle
 * leaves 58, so the inner one of 48 has a ring of 5 around it. `overflow` crops a square picture
 * to the circle.
 */
const styles = StyleSheet.create({
  outer: {
    width: 60,
    height: 60,
    borderRadius: 30,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  inner: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  image: { width: 12, height: 32.73 },
  text: { ...TextStyles.labelLarge, lineHeight: 16, textAlign: 'center' },
});
