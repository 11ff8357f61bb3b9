/*
 * Draws a scene of fixed size in layers: the glow, the floor, the charger with its cable and the
 * signal are SVG, and the vehicle's icon lies over them in an absolute position. The vehicle
 * decides only which icon is used, and the connection only the colour of the signal.
 */
import { useId } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Circle, Defs, Ellipse, G, Path, RadialGradient, Stop } from 'react-native-svg';
import { CustomIcon } from '@/legacy/components/CustomIcon';
import { getDriveAvatarIconKey } from '@/legacy/components/charger-avatar/vehiclePictures';
import { FittingPicture } from '@/legacy/components/funnel/FittingPicture';
import { box } from '@/legacy/components/pictures/drawing';
import { PaletteTavelin } from '@/legacy/components/theme';
import type { WexoDriveData } from '@/store/wexoDrive';

const WIDTH = 390;
const HEIGHT = 340;
/**
 * Height of the ground line. Its light and the vehicle are placed from it and move along, but the
 * charger, its cable and `ROOF` have coordinates of their own.
 */
const FLOOR = 250;
/** The point on the vehicle's roof from which its signal spreads. */
const ROOF = { x: 226, y: 160 };

/**
 * A quarter circle centred on `ROOF`, drawn clockwise over its top. `reach` is the radius times
 * the cosine of 45°, so both ends lie as far above the roof as beside it. For radius 44 it is
 * about 31, and the arc runs from (195, 129) to (257, 129) with its top at y 116.
 */
const wave = (radius: number) => {
  const reach = radius * Math.SQRT1_2;
  return `M${ROOF.x - reach} ${ROOF.y - reach}a${radius} ${radius} 0 0 1 ${2 * reach} 0`;
};

interface GarageSceneProps {
  vehicle: WexoDriveData['personalization'];
  isConnected: boolean;
}

/** The vehicle at its charger, in a pool of light. Its signal shines once it is connected. */
export function GarageScene({ vehicle, isConnected }: GarageSceneProps) {
  // Ties the gradient to the two ellipses that it fills, under an id of this instance's own.
  const glow = useId();
  // Colours the dot and the three arcs, whose opacity falls outwards: 1, 0.7, 0.4.
  const signal = isConnected ? PaletteTavelin.blue900 : PaletteTavelin.gray1600;
  return (
    <FittingPicture width={WIDTH} height={HEIGHT} testID="smartcar-welcome-screen">
      <Svg width={WIDTH} height={HEIGHT} fill="none">
        <Defs>
          <RadialGradient id={glow}>
            <Stop offset={0} stopColor={PaletteTavelin.white100} stopOpacity={0.13} />
            <Stop offset={1} stopColor={PaletteTavelin.white100} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Ellipse cx={200} cy={180} rx={190} ry={160} fill={`url(#${glow})`} />
        <Ellipse cx={200} cy={FLOOR} rx={190} ry={16} fill={`url(#${glow})`} />
        <G stroke={PaletteTavelin.white100} strokeWidth={1.5} strokeLinecap="round">
          <Path d={`M24 ${FLOOR}h342`} strokeOpacity={0.2} strokeWidth={1} />
          <Path d={box(42, 112, 32, 84, 9)} fill={PaletteTavelin.black500} />
          <Path d="M52 126h12M60 146l-5 8h7l-5 8" strokeLinejoin="round" />
          <Path d="M58 196v22c0 26 30 26 38 8 4-10 10-16 22-16" strokeOpacity={0.7} />
        </G>
        <Circle cx={ROOF.x} cy={ROOF.y - 8} r={3} fill={signal} />
        {[26, 44, 62].map((radius, index) => (
          <Path
            key={radius}
            d={wave(radius)}
            stroke={signal}
            strokeOpacity={1 - index * 0.3}
            strokeWidth={2}
            strokeLinecap="round"
          />
        ))}
      </Svg>
      <CustomIcon
        iconKey={getDriveAvatarIconKey(vehicle)}
        width={240}
        height={82}
        style={styles.vehicle}
      />
    </FittingPicture>
  );
}

/**
 * The top is 250 - 80 = 170. With its height of 82 the icon ends at 252, just over the ground
 * line.
 */
const styles = StyleSheet.create({
  vehicle: { position: 'absolute', left: 112, top: FLOOR - 80 },
});
