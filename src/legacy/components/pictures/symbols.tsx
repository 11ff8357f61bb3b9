/*
 * Gathers the shared symbols under their keys. The entries made with drawing join path constants
 * while the module loads, so a render only creates the elements; shapes used more than once, such
 * as the ring, the house and the clock hands, are kept as strings for that reason. Pictures that
 * need a fixed size, a rotation or a second colour are written as components of their own. Those
 * take no default colour, whereas drawing falls back to white. Asking for onlyBorder changes just
 * the entries that have a wash.
 */
import { View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { box, circle, type Drawing, drawing } from './drawing';
import { SunRise, SunSet } from './suns';
import { wordmark } from './wordmark';

/**
 * A roof and three sides of the walls, left open at the top where the roof covers them. The
 * pictures flow and home append their own inner mark, which must start with an absolute M.
 */
const house = 'M3.5 11.2 12 4l8.5 7.2M5.75 9.6V20h12.5V9.6';
/**
 * A closed outline that is stroked, not filled. The smaller bolts inside flow and backup are open
 * zigzags with paths of their own, so changing this one leaves them alone.
 */
const bolt = 'M13.2 2.8 5.6 13.4h5.2l-.9 7.8 8-11.2h-5.4z';
/**
 * Eight separate strokes, each from 9.5 to 7.5 units from the centre. The diagonal ones keep the
 * same distances: 12 - 5.28 = 6.72 on both axes gives about 9.5, and 12 - 6.7 = 5.3 gives about
 * 7.5. The sun's disc has a radius of 4.25, which leaves a clear gap.
 */
const sunRays =
  'M12 2.5v2M12 19.5v2M2.5 12h2M19.5 12h2M5.28 5.28 6.7 6.7M17.3 17.3l1.42 1.42M5.28 18.72 6.7 17.3M17.3 6.7l1.42-1.42';
/**
 * Serves both as a stroked line and as a wash. Since it ends with z and the marks added to it
 * start with an absolute M, plain string joining is enough. In alertSuccess it is the wash only,
 * because the outline there is an open arc that makes room for the tick.
 */
const ring = circle(12, 12, 9);
/**
 * Runs from (8, 12.3) down to (10.8, 15.1) and up to (16, 9.6), which stays well inside the ring's
 * radius of 9.
 */
const tick = 'M8 12.3l2.8 2.8L16 9.6';
/**
 * Shared by both clock pictures. The hands meet at (12, 12.2), so they fit any dial centred on the
 * grid of 24.
 */
const clockHands = 'M12 7v5.2l3.4 2';

/** Coal and oil are always drawn 40 points large, whatever the size of their box. */
function CarbonPicture({ color, d }: { color: string; d: string }) {
  // The padding adds 3 points above the picture, so the whole takes up 43 points in height. Colour
  // is the one drawing property that gets this far: size and onlyBorder have no effect on coal and
  // oil.
  return (
    <View style={{ paddingTop: 3 }}>
      <Svg width={40} height={40} viewBox="0 0 40 40" fill="none">
        <Path d={d} fill={color} fillRule="evenodd" />
      </Svg>
    </View>
  );
}

/**
 * The first path is the whole lump and the other four lie inside it. With the even-odd rule they
 * become holes, so the facets show the background. A facet moved across the outer edge would be
 * filled where it sticks out.
 */
const CoalIcon: Drawing = ({ color }) => (
  <CarbonPicture
    color={color}
    d={[
      'M10.5 7.2 19.3 2l9.8 2.3 3.1 5.4 6.3 6.1-1.6 10.4-5.4 8.3-9.8 3.5-8.5-2.2-7.7.7-4-9.2L3.7 17z',
      'M27.3 7.3l-3.8 3.7 5.2 5.4 6-.3-4.3-4.5z',
      'M19.4 5.1l-5.6 3.5 5.4.9 3.2-3.2z',
      'M10.9 12.5 7 18.6l-1.3 7.2 4.8-6.5z',
      'M20.8 21.5l-6.6 7.2 6.9 5.1 8.6-2.7 3.3-7.4z',
    ].join('')}
  />
);

/**
 * A lid and two bands of a barrel that do not overlap, so all three are filled. The bands' curved
 * edges leave gaps between them: at the middle the lid ends at 11.5 and the next band starts at
 * 13.7, which is 2.2 units.
 */
const OilIcon: Drawing = ({ color }) => (
  <CarbonPicture
    color={color}
    d={[
      'M20 2.5c7.7 0 14 2 14 4.5s-6.3 4.5-14 4.5S6 9.5 6 7s6.3-4.5 14-4.5z',
      'M6 10.4c2.3 2 7.7 3.3 14 3.3s11.7-1.3 14-3.3v10.1c0 2.5-6.3 4.5-14 4.5S6 23 6 20.5z',
      'M6 23.9c2.3 2 7.7 3.3 14 3.3s11.7-1.3 14-3.3V33c0 2.5-6.3 4.5-14 4.5S6 35.5 6 33z',
    ].join('')}
  />
);

/**
 * The path itself points right, with its tip near x = 17 on a grid of 20; the half turn of the
 * View makes it point left. The arrow is centred on y = 10, so turning does not shift it up or
 * down. It is a filled shape, so unlike arrowRightBold it has no stroke weight to adjust.
 */
const ArrowLeftBold: Drawing = ({ color }) => (
  <View style={{ width: '100%', height: '100%', transform: [{ rotate: '180deg' }] }}>
    <Svg width="100%" height="100%" viewBox="0 0 20 20" fill="none">
      <Path
        d="M4 9a1 1 0 0 0 0 2h9.6l-2 2a.95.95 0 0 0 1.35 1.35l3.7-3.68a.95.95 0 0 0 0-1.34l-3.7-3.68A.95.95 0 0 0 11.6 7l2 2z"
        fill={color}
      />
    </Svg>
  </View>
);

/**
 * The disc takes the given colour and touches the edges of its grid of 16. The dots are painted in
 * a fixed dark grey instead of being cut out, so they look the same on any background but would
 * vanish on a disc of that grey.
 */
const ThreeDotsIcon: Drawing = ({ color }) => (
  <Svg width="100%" height="100%" viewBox="0 0 16 16">
    <Circle cx={8} cy={8} r={8} fill={color} />
    {[5, 8, 11].map((x) => (
      <Circle key={x} cx={x} cy={8} r={1} fill="#1F1F1F" />
    ))}
  </Svg>
);

/** The small symbols that many screens share: energies, tabs, marks and arrows. */
export const flowAndStatisticsDrawings = {
  flow: drawing({ line: `${house}M12.7 10.4l-2.6 3.8h3.8l-2.6 3.8` }),
  grid: drawing({
    line: 'M10 3h4l3.75 18M10 3 6.25 21M4 8.5h16M4 8.5v2M20 8.5v2M8 12.75h8M8 12.75 17.2 18.4M16 12.75 6.8 18.4M8.85 8.5 12 5.7l3.15 2.8',
  }),
  home: drawing({ line: `${house}M9.75 20v-5.5h4.5V20` }),
  spaces: drawing({
    line: `${box(4.5, 2.75, 15, 18.5, 2.5)}M7.75 7h3M13.25 7h3M7.75 10.5h3M13.25 10.5h3M7.75 14h3M13.25 14h3M7.75 17.5h3M13.25 17.5h3`,
  }),
  feed: drawing({
    line: 'M5 17.25c1.3-1.25 1.75-2.6 1.75-4.75V10a5.25 5.25 0 0 1 10.5 0v2.5c0 2.15.45 3.5 1.75 4.75zM12 2.75v2M9.75 20.25c.6.65 1.35 1 2.25 1s1.65-.35 2.25-1',
  }),
  backup: drawing({
    line: `${box(6, 4.5, 12, 16.75, 2)}M10 2.75h4M12.9 8.75l-2.8 4.1h3.8l-2.8 4.1`,
  }),
  solar: drawing({ line: `${circle(12, 12, 4.25)}${sunRays}` }),
  shortcuts: drawing({
    line: `M3.5 6.5h9M17.5 6.5h3M3.5 12h2.5M11 12h9.5M3.5 17.5h7.5M16 17.5h4.5${circle(15, 6.5, 2.25)}${circle(8.5, 12, 2.25)}${circle(13.5, 17.5, 2.25)}`,
  }),
  thunder: drawing({ line: bolt }),
  check: drawing({ line: 'm5 12.6 4.6 4.6L19 7.5', weight: 2 }),
  roundCheck: drawing({ line: ring + tick, wash: ring }),
  roundMinus: drawing({ line: `${ring}M8 12h8`, wash: ring }),
  uncheck: drawing({ line: ring }),
  alertError: drawing({ line: `${ring}M12 7.25v5.5`, fill: circle(12, 16.1, 1), wash: ring }),
  alertSuccess: drawing({
    line: `M20.6 9.5A9 9 0 1 1 16.5 4.2M8 11.8l3.2 3.2L20.5 5.5`,
    wash: ring,
  }),
  arrowRight: drawing({ line: 'M4.5 12h15M13.5 6l6 6-6 6' }),
  arrowRightBold: drawing({ line: 'M4.5 12h15M13.5 6l6 6-6 6', weight: 2.4 }),
  arrowLeftBold: ArrowLeftBold,
  arrowRightEnterWexo: drawing({
    line: 'M10.5 3.5H18A2.5 2.5 0 0 1 20.5 6v12a2.5 2.5 0 0 1-2.5 2.5h-7.5M3.5 12h11.25M10.75 8l4 4-4 4',
  }),
  coal: CoalIcon,
  forest: drawing({
    line: 'M8.5 3.25 4.75 8.75h1.75l-3.75 5.75h11.5l-3.75-5.75h1.75zM8.5 14.5v6M14.25 8.25l1.75-2.75 3.25 5h-1.5l3.5 5.25h-4.25M16.75 15.75v4.75M2.75 20.5h18.5',
  }),
  tree: drawing({
    line: 'M12 21.25v-10M12 15.5l3-2.5M12 13.5 9.5 11.5M8 16.5a4.5 4.5 0 0 1-2.25-8.1 4.25 4.25 0 0 1 4-4.65 4 4 0 0 1 6.25 1.5 3.9 3.9 0 0 1 2.75 4.25A3.9 3.9 0 0 1 16 16.5M8.5 21.25h7',
  }),
  gas: drawing({
    line: `M4.25 20.5V5.5a2 2 0 0 1 2-2h6a2 2 0 0 1 2 2v15M2.75 20.5h13M7 6.75h4.5v3.5H7zM14.25 12.75h1.25a1.5 1.5 0 0 1 1.5 1.5v2.75a1.75 1.75 0 0 0 3.5 0V9.25a2 2 0 0 0-.6-1.4L17 5`,
  }),
  oil: OilIcon,
  wexo: wordmark,
  search: drawing({ line: `${circle(10.75, 10.75, 6.75)}m-.1.1M15.65 15.65l4.85 4.85` }),
  wifiCheck: drawing({
    line: 'M2.5 9.25a13.5 13.5 0 0 1 19 0M5.75 12.75a9 9 0 0 1 9.25-2.1M9 16.1a4.4 4.4 0 0 1 3.25-1.25M14 16.75l2.5 2.5 4.75-5',
    fill: circle(12, 19.25, 1.1),
  }),
  add: drawing({ line: 'M12 4.5v15M4.5 12h15' }),
  clock: drawing({ line: ring + clockHands }),
  sunrise: SunRise,
  sunset: SunSet,
  warning: drawing({
    line: 'M10.45 4.25a1.8 1.8 0 0 1 3.1 0l7.7 13.3a1.8 1.8 0 0 1-1.55 2.7H4.3a1.8 1.8 0 0 1-1.55-2.7zM12 9v4.5',
    fill: circle(12, 16.75, 1),
    wash: 'M10.45 4.25a1.8 1.8 0 0 1 3.1 0l7.7 13.3a1.8 1.8 0 0 1-1.55 2.7H4.3a1.8 1.8 0 0 1-1.55-2.7z',
  }),
  hint: drawing({
    line: `${ring}M9.5 9.6a2.55 2.55 0 1 1 3.7 2.25c-.8.45-1.2.95-1.2 1.9`,
    fill: circle(12, 16.6, 1),
  }),
  noNetwork: drawing({
    line: 'M3.5 3.5l17 17M2.5 9.25a13.5 13.5 0 0 1 4.2-2.8M10.1 5.4a13.5 13.5 0 0 1 11.4 3.85M5.75 12.75a9 9 0 0 1 4-2.35M14.5 10.5a9 9 0 0 1 3.75 2.25M9 16.1a4.4 4.4 0 0 1 5.3-.6',
    fill: circle(12, 19.25, 1.1),
  }),
  stats: drawing({
    line: 'M3.5 20.5h17M6.25 16.75v-4.5M10.1 16.75v-8.5M13.95 16.75v-6M17.8 16.75V4.5',
  }),
  driveStats: drawing({
    line: `${box(6.5, 2.75, 11, 13, 3)}M12.8 5.9 10.4 9.3h3.2l-2.4 3.4M12 15.75v2.25a2.5 2.5 0 0 0 2.5 2.5h1a2.5 2.5 0 0 0 2.5-2.5`,
  }),
  emailPlus: drawing({
    line: 'M20.5 11V6.5a2 2 0 0 0-2-2h-13a2 2 0 0 0-2 2v9.25a2 2 0 0 0 2 2H12.5M3.9 5.5 12 12l8.1-6.5M18 14.5v6M15 17.5h6',
  }),
  threeDots: ThreeDotsIcon,
  arrowDown: drawing({ line: 'M12 4.5v15M6 13.5l6 6 6-6' }),
  addRoundedIcon: drawing({ line: `${box(3.5, 3.5, 17, 17, 5)}M12 8v8M8 12h8` }),
  errorIcon: drawing({
    line: `M8.3 3.5h7.4l4.8 4.8v7.4l-4.8 4.8H8.3l-4.8-4.8V8.3zM12 7.5v5.25`,
    fill: circle(12, 16.1, 1),
    wash: 'M8.3 3.5h7.4l4.8 4.8v7.4l-4.8 4.8H8.3l-4.8-4.8V8.3z',
  }),
  scheduleIcon: drawing({
    line: `M20.5 10.5V7a2 2 0 0 0-2-2h-13a2 2 0 0 0-2 2v11.5a2 2 0 0 0 2 2h4.5M3.5 9.5h17M8 3v3.5M16 3v3.5${circle(16.25, 16.25, 4.75)}M16.25 14v2.4l1.6 1`,
  }),
  dynamicClockIcon: drawing({
    line: `M12 3a9 9 0 1 1-8.8 10.9M3 8.5h4.5M1.75 11.25h3.75M5.25 5.75H9${clockHands}`,
  }),
} satisfies Record<string, Drawing>;
