import Svg, { Path } from 'react-native-svg';
import { box } from '@/legacy/components/pictures/drawing';
import { PaletteTavelin } from '@/legacy/components/theme';

const { black200, gray200, gray500, gray1300, white100 } = PaletteTavelin;

/** Each breaker of a column from the top: how many rows it takes, and how long its name is. */
const columns = [
  { x: 20, rows: [2, 1, 1, 2, 1, 1, 1], names: [44, 52, 34, 48, 40, 54, 30] },
  { x: 118, rows: [1, 2, 2, 1, 1, 1, 1], names: [36, 50, 42, 54, 32, 46, 38] },
];
const TOP = 72;
const ROW = 23;

const breakers = columns.flatMap(({ x, rows, names }) =>
  rows.map((count, index) => {
    const y = TOP + ROW * rows.slice(0, index).reduce((sum, above) => sum + above, 0);
    const height = count * ROW - 4;
    return {
      cell: box(x, y, 91, height, 3),
      tab: box(x + 4, y + 4, 11, height - 8, 2),
      name: box(x + 22, y + height / 2 - 2, names[index] ?? 0, 4, 2),
    };
  }),
);
const all = (part: 'cell' | 'tab' | 'name') => breakers.map((one) => one[part]).join('');

/** A printed sheet with a panel's two columns of breakers. */
export const BreakerMapPicture = () => (
  <Svg width="100%" height="100%" viewBox="0 0 229 296">
    <Path d={box(0, 0, 229, 296, 8)} fill={white100} />
    <Path d={box(20, 24, 96, 9, 4.5) + box(181, 22, 28, 28, 7)} fill={black200} />
    <Path d="m197 27-8 10.5h5l-1 7.5 8-10.5h-5z" fill={white100} />
    <Path d={box(20, 43, 64, 5, 2.5)} fill={gray500} />
    <Path d={all('cell')} fill={gray200} />
    <Path d={all('tab')} fill={black200} />
    <Path d={all('name')} fill={gray1300} />
  </Svg>
);
