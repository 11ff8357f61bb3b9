import { StyleSheet } from 'react-native';
import { CustomLinearGradient } from './CustomLinearGradient';
import { HexToRgb, PaletteTavelin } from './theme';

const { black500 } = PaletteTavelin;
const colors = [HexToRgb(black500, 0.001), black500, black500, black500, black500] as const;

/** Fades out the end of a list behind the buttons that stand there. */
export const BottomFade = ({ height }: { height: number }) => (
  <CustomLinearGradient colors={colors} style={[styles.fade, { height }]} />
);

const styles = StyleSheet.create({
  fade: { position: 'absolute', bottom: 0, width: '100%', pointerEvents: 'none' },
});
