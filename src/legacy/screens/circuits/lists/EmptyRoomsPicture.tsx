/*
 * Draws the house for the card without Areas, as vector paths in a space of 310 by 227 units. The
 * order matters: the outline comes first, then each room's background, then the furniture, which a
 * filled room would otherwise cover.
 */
import Svg, { G, Path } from 'react-native-svg';
import { box, circle } from '@/legacy/components/pictures/drawing';
import { PaletteTavelin } from '@/legacy/components/theme';

const { black400, blue700, gray600, gray1800 } = PaletteTavelin;

/**
 * The four rooms form a grid with gaps of 8: 58 + 93 + 8 = 159 across and 84 + 52 + 8 = 144 down.
 * The furniture and the plus sign have fixed coordinates, so they don't move along with a room.
 * The plus is centred on the last one, at 159 + 93 / 2 = 205.5 and 144 + 52 / 2 = 170.
 */
const bedroom = box(58, 84, 93, 52, 6);
const bathroom = box(159, 84, 93, 52, 6);
const livingRoom = box(58, 144, 93, 52, 6);
const nextRoom = box(159, 144, 93, 52, 6);

const bed = 'M82 100v26M82 120h45v6M82 112h39a6 6 0 0 1 6 6v2M87 112v-5h11v5';
const tub =
  'M183 111h45M186 111v4a8 8 0 0 0 8 8h23a8 8 0 0 0 8-8v-4M194 123v3M217 123v3M190 111V99a4 4 0 0 1 8 0';
const sofa =
  'M78 182v-9a3 3 0 0 1 6 0v2h28v-2a3 3 0 0 1 6 0v9zM82 170v-3a4 4 0 0 1 4-4h24a4 4 0 0 1 4 4v3M82 182v4M114 182v4';
const lamp = 'M128 155h8l3 9h-14zM132 164v22M127 186h10';

/** A house cut open: three furnished Areas, one of them lit, and room for another. */
export const EmptyRoomsPicture = () => (
  <Svg width="100%" height="100%" viewBox="0 0 310 227" fill="none">
    <G strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M34 82 155 22l121 60M50 74v130M260 74v130M222 55V34h16v29" stroke={gray600} />
      <Path d={`M20 204h270${circle(155, 56, 9)}M155 47v18M146 56h18`} stroke={gray1800} />
      <Path d={bedroom + bathroom} fill={black400} />
      <Path d={bed + tub} stroke={gray600} />
      <Path d={livingRoom} fill={blue700} fillOpacity={0.14} stroke={blue700} />
      <Path d={sofa + lamp} stroke={blue700} />
      <Path d={nextRoom} stroke={gray1800} strokeDasharray="4 5" />
      <Path d="M205.5 162v16M197.5 170h16" stroke={gray600} />
    </G>
  </Svg>
);
