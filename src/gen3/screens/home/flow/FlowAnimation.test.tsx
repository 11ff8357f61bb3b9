/*
 * Checks the path of the dots for each source, and how a stream changes direction and fades when
 * its flow changes.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { FlowStatus } from '../state/flowRules';
import { FlowAnimation } from './FlowAnimation';
import { SOURCE_TYPES, SOURCES_CONFIG } from './sources';
import { streamDots } from './streams';

const SIZE = 290;

test.each(SOURCE_TYPES)(
  'the dots of %s run outwards in their own quarter, unseen at both ends',
  (type) => {
    const { corner } = SOURCES_CONFIG[type];
    for (const { poses } of streamDots(corner, SIZE)) {
      // Measured from the centre and multiplied by the corner's signs, outwards is positive in
      // whichever quarter the source lies.
      const places = poses.map(({ x, y }) => [
        (x - SIZE / 2) * corner.x,
        (y - SIZE / 2) * corner.y,
      ]);
      // Each axis stays below 145, yet the distance from the centre may exceed it, as it does near
      // the corner.
      expect(places.flat().filter((way) => way <= 0 || way >= SIZE / 2)).toEqual([]);
      const distances = places.map((place) => Math.hypot(...place));
      expect(distances[0]).toBeCloseTo(SIZE / 3);
      expect(distances.at(-1)).toBeGreaterThan(SIZE / 2);
      expect([poses[0]?.opacity, poses.at(-1)?.opacity]).toEqual([0, 0]);
    }
  },
);

test('a stream turns at once, and keeps its direction for the second in which it fades', () => {
  jest.useFakeTimers();
  const stream = (flow: FlowStatus) => (
    <FlowAnimation sourceType="battery" energyFlow={flow} size={SIZE} />
  );
  const shown = () => screen.queryByTestId(/^energy-flow-battery/)?.props.testID;
  const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

  render(stream('consuming'));
  screen.rerender(stream('producing'));
  screen.rerender(stream('disabled'));
  wait(900);
  expect(shown()).toBe('energy-flow-battery-producing');

  // The flow returns 100 ms before the fade would have ended, so 900 ms later the stream is still
  // there, now in its new direction.
  screen.rerender(stream('consuming'));
  wait(900);
  expect(shown()).toBe('energy-flow-battery-consuming');

  screen.rerender(stream('disabled'));
  wait(1000);
  expect(shown()).toBeUndefined();
});
