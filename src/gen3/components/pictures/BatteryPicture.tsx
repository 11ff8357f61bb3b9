/*
 * Draws the battery in fixed coordinates from back to front, so the order of the shapes matters:
 * the casing comes after the pipes and hides their upper ends, and the glass, seams and vents come
 * after the casing they lie on. `isDark` fades the whole group and also switches off the light bar
 * and the small light.
 */
import { G, Path } from 'react-native-svg';
import { Colors } from '@/ui-kit';
import { Drawing, type PictureProps } from './Drawing';
import { Casing, Floor, IN_THE_SHADOW, Led, LightBar, Pipe } from './parts';

const { neutral } = Colors;

export const BATTERY_SIZE = { width: 226, height: 393 };

/**
 * Half of the picture's width. The casing, from 14 to 212, is centred on it too.
 */
const CENTRE = 113;
/** Where one module of the stack meets the next. */
const SEAMS = [104, 288];
/**
 * Four rows of slots, 8 apart, from y 310 to 334. Each row has a dash from 36 to 64 and its mirror
 * image from 162 to 190, and all are joined into one path so that a single element draws them.
 */
const VENTS = [0, 1, 2, 3]
  .map((slot) => `M36 ${310 + slot * 8}h28M162 ${310 + slot * 8}h28`)
  .join('');

/** A home battery: a stack of cells under its inverter. */
export const BatteryPicture = ({
  isDark = false,
  ...props
}: PictureProps & { isDark?: boolean }) => (
  <Drawing size={BATTERY_SIZE} {...props}>
    {(paint) => (
      <G opacity={isDark ? IN_THE_SHADOW : 1}>
        <Floor paint={paint} x={CENTRE} y={372} width={226} />
        <Pipe paint={paint} x={52} y={352} width={22} height={20} />
        <Pipe paint={paint} x={178} y={352} width={22} height={20} />
        <Casing
          paint={paint}
          x={14}
          y={34}
          width={198}
          height={324}
          radius={22}
          face="graphite"
          depth={10}
        />
        <Path d="M17 104V56a19 19 0 0 1 19-19h154a19 19 0 0 1 19 19v48z" fill={paint.glass} />
        <LightBar paint={paint} x={CENTRE} y={70} width={96} height={3} isOn={!isDark} />
        {SEAMS.map((y) => (
          <G key={y}>
            <Path d={`M17 ${y}h192`} stroke={neutral[950]} strokeWidth={2} />
            <Path d={`M17 ${y + 1.5}h192`} stroke={neutral[600]} strokeOpacity={0.4} />
          </G>
        ))}
        <Path
          d="M89 140h48a14 14 0 0 1 14 14v84a14 14 0 0 1-14 14H89a14 14 0 0 1-14-14v-84a14 14 0 0 1 14-14zM101 133h24"
          stroke={neutral[600]}
          strokeOpacity={0.55}
          strokeWidth={2}
          strokeLinecap="round"
        />
        <Path d="M117 176l-15 23h10l-3 17 15-23h-10z" fill={neutral[500]} />
        <Path d={VENTS} stroke={neutral[950]} strokeWidth={2.5} strokeLinecap="round" />
        <Led paint={paint} x={192} y={122} radius={1.6} isOn={!isDark} />
      </G>
    )}
  </Drawing>
);
