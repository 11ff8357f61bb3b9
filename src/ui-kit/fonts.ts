import { HankenGrotesk_300Light } from '@expo-google-fonts/hanken-grotesk/300Light';
import { HankenGrotesk_400Regular } from '@expo-google-fonts/hanken-grotesk/400Regular';
import { HankenGrotesk_400Regular_Italic } from '@expo-google-fonts/hanken-grotesk/400Regular_Italic';
import { HankenGrotesk_500Medium } from '@expo-google-fonts/hanken-grotesk/500Medium';
import { HankenGrotesk_600SemiBold } from '@expo-google-fonts/hanken-grotesk/600SemiBold';
import { HankenGrotesk_700Bold } from '@expo-google-fonts/hanken-grotesk/700Bold';
import { Asset } from 'expo-asset';
import { loadAsync } from 'expo-font';
import { Platform, type TextStyle } from 'react-native';
import { whenIdle } from '@/platform/idle';

export const fontFamilies =
  Platform.OS === 'ios'
    ? {
        light: 'GraphikApp-Light',
        regular: 'GraphikApp-Regular',
        regularItalic: 'GraphikApp-RegularItalic',
        medium: 'GraphikApp-Medium',
        semiBold: 'GraphikApp-Semibold',
        bold: 'GraphikApp-Bold',
      }
    : {
        light: 'Graphik-Light-App',
        regular: 'Graphik-Regular-App',
        regularItalic: 'Graphik-RegularItalic-App',
        medium: 'Graphik-Medium-App',
        semiBold: 'Graphik-Semibold-App',
        bold: 'Graphik-Bold-App',
      };

type Face = keyof typeof fontFamilies;

const files: Record<Face, number> = {
  light: HankenGrotesk_300Light,
  regular: HankenGrotesk_400Regular,
  regularItalic: HankenGrotesk_400Regular_Italic,
  medium: HankenGrotesk_500Medium,
  semiBold: HankenGrotesk_600SemiBold,
  bold: HankenGrotesk_700Bold,
};

const faces = Object.keys(files) as Face[];

const facesByWeight: Record<string, Face> = {
  500: 'medium',
  600: 'semiBold',
  700: 'bold',
  bold: 'bold',
};

const browserFace = (family: Face, file: Face, weight: string) =>
  new FontFace(fontFamilies[family], `url(${Asset.fromModule(files[file]).uri})`, { weight });

const loadInBrowser = async () => {
  // The regular family holds real heavier faces, and the others claim every weight, so that the
  // browser never thickens letters by itself.
  const regular = [
    browserFace('regular', 'regular', '400'),
    browserFace('regular', 'medium', '500'),
    browserFace('regular', 'semiBold', '600'),
  ];
  const onDemand = [
    browserFace('regular', 'bold', '700'),
    ...faces.filter((face) => face !== 'regular').map((face) => browserFace(face, face, '100 900')),
  ];
  for (const face of [...regular, ...onDemand]) document.fonts.add(face);
  await Promise.all(regular.map((face) => face.load()));
  // A browser requests each face only once. If it did so without internet, the texts would stay in
  // another typeface, so all faces are loaded ahead.
  whenIdle().then(() => onDemand.forEach((face) => void face.load().catch(() => {})));
};

/** Registers the typeface under the family names of the app. Await it before the first text. */
export const loadFonts = async () => {
  if (Platform.OS === 'web') return loadInBrowser();
  await loadAsync(Object.fromEntries(faces.map((face) => [fontFamilies[face], files[face]])));
};

function faceOf({ fontFamily, fontWeight, fontStyle }: TextStyle): Face | undefined {
  const family = faces.find((face) => fontFamilies[face] === fontFamily);
  if (family && fontStyle === 'italic') return 'regularItalic';
  return family === 'regular' ? (facesByWeight[String(fontWeight)] ?? family) : family;
}

/**
 * Phones know one face for each family name, and draw a bold or italic text in the system's
 * typeface. So this puts the name of the right face in place of weight and slant.
 */
export const withFaceOfWeight = (style: TextStyle): TextStyle => {
  const face = faceOf(style);
  if (!face) return style;
  return { ...style, fontFamily: fontFamilies[face], fontWeight: 'normal', fontStyle: 'normal' };
};
