/*
 * Draws pie charts for awkward sets of shares and shows under each the key of the segment last
 * pressed. Chart turns plain percentages into coloured segments and keeps its own pressed state,
 * so the charts don't affect one another.
 */
import { useState } from 'react';
import { PieChart } from '@/gen3/screens/home/consumption/pie-chart/PieChart';
import {
  SEGMENT_COLORS,
  SegmentColorsEnum,
} from '@/gen3/screens/home/consumption/pie-chart/segmentColors';
import { Box, Text } from '@/ui-kit';
import { State, States } from '../States';

/** The last share is that of all other breakers. */
const charts = {
  'all six colours': [24, 19, 15, 13, 11, 18],
  'a remainder smaller than the gap': [66, 31, 3],
  'one breaker alone': [100, 0],
  'nothing draws power': [0],
};

function Chart({ shares }: { shares: number[] }) {
  const [pressed, setPressed] = useState('nothing');
  const data = shares.map((percentage, index) => {
    // The last share takes OTHER, whatever its index, and the rest use their index as the enum
    // value: [66, 31, 3] gives 0, 1 and OTHER, and a lone [0] is OTHER at once.
    const place: SegmentColorsEnum = index === shares.length - 1 ? SegmentColorsEnum.OTHER : index;
    return { key: SegmentColorsEnum[place], percentage, colors: SEGMENT_COLORS[place] };
  });
  return (
    <Box alignItems="center" overflow="hidden">
      <PieChart data={data} totalInKW={shares[0] ? '6.5' : '0.0'} onSegmentPress={setPressed} />
      <Text color="secondaryText">Pressed: {pressed}</Text>
    </Box>
  );
}

export default function PieChartPage() {
  return (
    <States>
      {Object.entries(charts).map(([name, shares]) => (
        <State key={name} name={name}>
          <Chart shares={shares} />
        </State>
      ))}
    </States>
  );
}
