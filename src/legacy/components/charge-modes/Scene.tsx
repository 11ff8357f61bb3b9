/*
 * Draws the pictures used by the charge modes: a ground line, a vehicle and cables with moving
 * lights. Scene lays its children and the vehicle out in fixed coordinates and shrinks the whole
 * on narrow screens. Cable draws a faint line and two layers of Lights on the same path, which
 * read the same distance and so move as one.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import Animated, { type DerivedValue, useAnimatedProps } from 'react-native-reanimated';
import Svg, { G, Path } from 'react-native-svg';
import { CustomIcon, WexoDriveIconKey } from '../CustomIcon';
import { PaletteTavelin } from '../theme';
import { CONTENT_WIDTH } from './measures';

const AnimatedPath = Animated.createAnimatedComponent(Path);

const SCENE_WIDTH = 330;
/**
 * Never enlarges: a content width of 297 gives 0.9, and 400 gives 1. The transform leaves the
 * layout alone, so the box still takes its full height.
 */
const SCALE = Math.min(1, CONTENT_WIDTH / SCENE_WIDTH);
/**
 * Left and width add up to 326, within the picture's 330.
 */
const VEHICLE = { left: 160, width: 166, height: 60 };

/**
 * One period of the dash pattern. Animations that restart must cover whole multiples of it to loop
 * without a jump.
 */
export const LIGHT_DISTANCE = 26;

export const THIN_LINE = {
  fill: 'none',
  strokeWidth: 1.75,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

type SceneProps = { height: number; ground: number; children: ReactNode };

/** A picture 330 wide, with a vehicle standing on the ground at its right. */
export function Scene({ height, ground, children }: SceneProps) {
  // With the ground at 246 the vehicle spans 188 to 248, so it overlaps the line by 2 instead of
  // hovering over it.
  const size = { width: SCENE_WIDTH, height };
  return (
    <View aria-hidden style={{ ...size, alignSelf: 'center', transform: [{ scale: SCALE }] }}>
      <Svg {...size}>
        <Path d={`M1 ${ground}H329`} {...THIN_LINE} stroke={PaletteTavelin.black100} />
        {children}
      </Svg>
      <CustomIcon
        iconKey={WexoDriveIconKey.GENERIC}
        width={VEHICLE.width}
        height={VEHICLE.height}
        style={{ position: 'absolute', left: VEHICLE.left, top: ground - VEHICLE.height + 2 }}
      />
    </View>
  );
}

type CableProps = { path: string; color: string; travelled?: DerivedValue<number> };

/** A line with lights that run along it. `travelled` is how far they have come. */
export function Cable({ path, color, travelled }: CableProps) {
  // The group hands its colour and round caps down to the paths, which set only what differs.
  return (
    <G {...THIN_LINE} stroke={color}>
      <Path d={path} strokeOpacity={0.3} />
      <Lights path={path} travelled={travelled} size={11} opacity={0.16} />
      <Lights path={path} travelled={travelled} size={5} opacity={1} />
    </G>
  );
}

type LightsProps = Omit<CableProps, 'color'> & { size: number; opacity: number };

function Lights({ path, travelled, size, opacity }: LightsProps) {
  // A shrinking offset moves the dashes forward along the path. A distance of 30 leaves 4 after
  // the modulo and gives 22. Without `travelled`, the lights rest at 13, half a period.
  const run = useAnimatedProps(() => ({
    strokeDashoffset: LIGHT_DISTANCE - ((travelled?.get() ?? 13) % LIGHT_DISTANCE),
  }));
  // A dash of 0.1 with round caps appears as a dot as wide as the stroke. The faint 11 beneath the
  // solid 5 makes a glow. Dash and gap must add up to LIGHT_DISTANCE.
  return (
    <AnimatedPath
      animatedProps={run}
      d={path}
      strokeDasharray={[0.1, LIGHT_DISTANCE - 0.1]}
      strokeWidth={size}
      strokeOpacity={opacity}
    />
  );
}
