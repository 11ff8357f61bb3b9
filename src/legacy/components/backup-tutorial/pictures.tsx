/*
 * Draws the tutorial's pictures as SVG, out of shared parts: a circuit's card, touch marks, time
 * estimates and a whole column. Coordinates are units of each picture's view box, so a drawing
 * scales with the space that its page gives it. The texts are translated once, when the module
 * loads.
 */
import type { PropsWithChildren } from 'react';
import Svg, { Circle, G, Path, Rect, Text } from 'react-native-svg';
import { buildTranslate } from '@/texts/legacy';
import { FontsTavelin, PaletteTavelin } from '../theme';

const translate = buildTranslate('common.backupPriorities');
const { white100, gray600, gray1600, black100, black200, black600, black1000 } = PaletteTavelin;
const { green100, orange300 } = PaletteTavelin;

/**
 * `as const` keeps the literal types, without which the SVG props would reject these values as
 * plain strings.
 */
const line = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
const label = { fontFamily: FontsTavelin.medium, textAnchor: 'middle' } as const;
/**
 * Both samples are lists of names. A column draws a card for each name and uses the name as its
 * key, so the names in a list must differ.
 */
const mustHaves = translate('modal.samples.mustHave');
const niceToHaves = translate('modal.samples.niceToHave');

/**
 * `size` is the width and height of the view box, separated by a space.
 */
const Picture = ({ size, children }: PropsWithChildren<{ size: string }>) => (
  <Svg width="100%" height="100%" viewBox={`0 0 ${size}`}>
    {children}
  </Svg>
);

type CardProps = PropsWithChildren<{
  x: number;
  y: number;
  width: number;
  name?: string;
  /**
   * The baseline of the name, measured from the card's top. `BackupTimeCard` raises it to 27 to
   * make room for the estimates, which start at 40.
   */
  nameY?: number;
  leftArrow?: string;
}>;

/** A circuit's card, 72 high. */
const Card = ({ x, y, width, name, nameY = 41, leftArrow = white100, children }: CardProps) => (
  <G transform={`translate(${x} ${y})`}>
    <Rect width={width} height={72} rx={10} fill={black100} />
    <Rect x={30} width={width - 60} height={72} fill={black200} />
    <Path d="M21 36H9m5-5-5 5 5 5" {...line} stroke={leftArrow} strokeWidth={2} />
    <Path d={`M${width - 21} 36h12m-5-5 5 5-5 5`} {...line} stroke={white100} strokeWidth={2} />
    <Text {...label} x={width / 2} y={nameY} fontSize={14} fill={white100}>
      {name}
    </Text>
    {children}
  </G>
);

/**
 * The three circles overlap, so their faint fills add up and the mark grows stronger towards its
 * centre.
 */
const Touch = ({ x, color }: { x: number; color: string }) => (
  <G>
    <Circle cx={x} cy={47} r={45} fill={color} fillOpacity={0.1} />
    <Circle cx={x} cy={47} r={33} fill={color} fillOpacity={0.16} />
    <Circle cx={x} cy={47} r={21} fill={color} fillOpacity={0.2} stroke={color} strokeWidth={1.5} />
  </G>
);

/**
 * The marks are centred on the card's arrows. The left arrow spans 9 to 21 in the card, so its
 * middle is 32 + 15 = 47; the right one spans 265 to 277, which gives 32 + 271 = 303.
 */
export const TapToPrioritizeCard = () => (
  <Picture size="350 94">
    <Card x={32} y={11} width={286} name={niceToHaves[0]} />
    <Touch x={47} color={green100} />
    <Touch x={303} color={PaletteTavelin.red100} />
  </Picture>
);

/**
 * `x` is the middle of the pill, which is 74 wide and so starts 37 to its left.
 */
const Estimate = ({ x, time }: { x: number; time: string }) => (
  <G>
    <Rect x={x - 37} y={40} width={74} height={24} rx={12} fill={white100} />
    <Text {...label} x={x} y={56.5} fontSize={13} fill={black1000}>
      {time}
    </Text>
  </G>
);

export const BackupTimeCard = () => (
  <Picture size="315 72">
    <Card x={0} y={0} width={315} name={niceToHaves[0]} nameY={27}>
      <Estimate x={77} time="- 3h 10m" />
      <Estimate x={238} time="+ 1h 25m" />
    </Card>
  </Picture>
);

interface ColumnProps {
  title: string;
  color: string;
  circuits: readonly string[];
  /** The part of the battery's charge for which the column's circuits stay on. */
  share: number;
  /**
   * If left out, the card's own default of white applies.
   */
  leftArrow?: string;
}

/**
 * The width of a full charge. `share` scales it and must lie between 0 and 1.
 */
const CHARGE_WIDTH = 120;

/**
 * The charge keeps its right end at 225 and shrinks from the left: a share of 0.5 starts at 105 +
 * 60 = 165 and is 60 wide. The cards are 72 high and 82 apart, so three of them end at 151 + 164 +
 * 72 = 387, and a fourth would run past the view box's 435.
 */
const Column = ({ title, color, circuits, share, leftArrow }: ColumnProps) => (
  <Picture size="330 435">
    <Rect
      x={100}
      y={2}
      width={130}
      height={44}
      rx={10}
      {...line}
      stroke={gray600}
      strokeWidth={2}
    />
    <Path d="M235 18v12" {...line} stroke={gray600} strokeWidth={3} />
    <Rect x={105} y={7} width={CHARGE_WIDTH} height={34} rx={6} fill={black100} />
    <Rect
      x={105 + CHARGE_WIDTH * (1 - share)}
      y={7}
      width={CHARGE_WIDTH * share}
      height={34}
      rx={6}
      fill={color}
    />
    <Path d="M165 54v16" {...line} stroke={color} strokeWidth={2} strokeDasharray="0.1 5" />
    <Path d="M15 136h300v299H15z" fill={black600} />
    <Path d="M15 136V96a20 20 0 0 1 20-20h260a20 20 0 0 1 20 20v40z" fill={color} />
    <Text {...label} x={165} y={112} fontSize={18} fill={black1000}>
      {title}
    </Text>
    {circuits.map((name, slot) => (
      <Card key={name} x={30} y={151 + slot * 82} width={270} name={name} leftArrow={leftArrow} />
    ))}
  </Picture>
);

export const MustHaveCard = () => (
  <Column
    title={translate('mustHave.title')}
    color={green100}
    circuits={mustHaves}
    share={1}
    leftArrow={gray1600}
  />
);

export const NiceToHaveCard = () => (
  <Column
    title={translate('niceHave.title')}
    color={orange300}
    circuits={niceToHaves}
    share={0.5}
  />
);
