import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { encode } from 'uqr';
import { PaletteTavelin } from '@/legacy/components/theme';

/** The text as a QR code. */
export function KeyPicture({ text, size, label }: { text: string; size: number; label: string }) {
  const { data, size: modules } = encode(text, { border: 2 });
  const dots = data.flatMap((row, y) =>
    row.flatMap((isDark, x) => (isDark ? [`M${x} ${y}h1v1h-1z`] : [])),
  );
  return (
    <View role="img" aria-label={label} style={{ borderRadius: 8, overflow: 'hidden' }}>
      <Svg width={size} height={size} viewBox={`0 0 ${modules} ${modules}`}>
        <Path d={`M0 0h${modules}v${modules}H0z`} fill={PaletteTavelin.white100} />
        <Path d={dots.join('')} fill={PaletteTavelin.black1100} />
      </Svg>
    </View>
  );
}
