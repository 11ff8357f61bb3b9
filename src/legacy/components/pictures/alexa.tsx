/*
 * Draws a house and a speaker joined by an arc, on a grid of 240 by 240 that fills its parent. The
 * two exported pictures share one component and differ only in `linked`. Everything takes the
 * given colour except the sign in the round badge, which is a fixed dark tone.
 */
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import type { DrawingProps } from './drawing';

/**
 * The roof rises from 30 to its peak at 76 and falls to 76 + 46 = 122, so it juts out by 10 beyond
 * the walls at 40 and 112.
 */
const house = 'M30 112 76 74l46 38M40 104v64h72v-64';
/**
 * This outline has only the back half of the top rim; a path of its own below adds the front half.
 */
const speaker = 'M150 110c0-8.3 12.5-15 28-15s28 6.7 28 15v46c0 8.3-12.5 15-28 15s-28-6.7-28-15z';

/** A home and a voice speaker. The line between them is dotted until they are linked. */
function HomeAndSpeaker({ color, linked }: { color: string; linked: boolean }) {
  // A dash of 1 with round caps of a 3.5 line becomes a dot about 4.5 long, with 6.5 free before
  // the next. When linked, the arc is solid, the window is filled, the speaker gets three sound
  // lines and the badge's plus turns into a tick.
  return (
    <Svg width="100%" height="100%" viewBox="0 0 240 240" fill="none">
      <Circle cx={120} cy={120} r={108} fill={color} fillOpacity={0.05} />
      <Circle cx={120} cy={120} r={82} fill={color} fillOpacity={0.05} />
      <G stroke={color} strokeWidth={3.5} strokeLinecap="round" strokeLinejoin="round">
        <Path d="M24 171h192" strokeOpacity={0.35} />
        <Path d={house} />
        <Path d="M88 168v-24h-24v24" />
        <Path d={speaker} />
        <Path d="M150 110c0 8.3 12.5 15 28 15s28-6.7 28-15" />
        <Path
          d="M76 58C92 34 160 34 178 78"
          strokeOpacity={linked ? 1 : 0.55}
          strokeDasharray={linked ? undefined : '1 10'}
        />
        {linked && <Path d="M170 145v8M178 141v16M186 145v8" />}
      </G>
      <Rect
        x={66}
        y={110}
        width={20}
        height={18}
        rx={3}
        fill={color}
        fillOpacity={linked ? 1 : 0.25}
      />
      <Circle cx={127} cy={43} r={17} fill={color} />
      <Path
        d={linked ? 'M119.5 43.5l5.5 5.5 10-11' : 'M127 35v16M119 43h16'}
        stroke="#1F1F1F"
        strokeWidth={3.5}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}

export const AlexaLink = ({ color }: DrawingProps) => (
  <HomeAndSpeaker color={color} linked={false} />
);
export const AlexaLinked = ({ color }: DrawingProps) => <HomeAndSpeaker color={color} linked />;
