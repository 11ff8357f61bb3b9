/*
 * Runs the ranking hook and getShares together, as the screen does, against trait data that the
 * tests write themselves. Each test stores breakers and readings with draw or the put helpers,
 * mounts the hook with open, and then compares the resulting texts and slices. The later tests
 * deal with timing: they move a fake clock and write readings inside act, so that a result shows
 * both what was taken from the store and when.
 */
import { act, renderHook } from '@testing-library/react-native';
import { clearTraits, linkTo, putBreaker, putPower, putTrait } from '@/gen3/state/traits/testing';
import { BranchControllerTrait } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { setListening } from '@/trait-client/gen3/currentStates';
import { getShares } from './shares';
import { useCircuitBreakersWithLivePower } from './useCircuitBreakersWithLivePower';

const PANEL = 'panel';
/**
 * Declared once, outside the render callback: a new array on each render would restart the hook's
 * interval each time. No test here stores anything for the second panel.
 */
const PANELS = [PANEL, 'guest'];

// The fake clock has to be in place before a test mounts the hook, whose pauses are timeouts.
beforeEach(() => {
  jest.useFakeTimers();
  clearTraits();
});
afterEach(() => jest.useRealTimers());

/**
 * The position decides the breaker: the first figure goes to breaker 1, the second to breaker 2.
 * Calling it again therefore gives the same breakers new readings.
 */
function draw(...watts: number[]) {
  watts.forEach((power, index) => {
    putBreaker(PANEL, index + 1);
    putPower(PANEL, index + 1, power);
  });
}

function open() {
  // Counts renders, so that a test can prove that nothing was redrawn and not merely that the
  // result stayed the same.
  const drawn = jest.fn();
  const { result } = renderHook(() => {
    drawn();
    const ranking = useCircuitBreakersWithLivePower({
      panelIds: PANELS,
      options: { quantity: 5 },
    });
    return getShares(ranking.topCircuitBreakersData, ranking.otherCircuitBreakersData);
  });
  return { result, drawn };
}

// In the first case the total is 6500 W, and 3000 W of it are 46.2 %, shown as 46. The last slice
// adds up rounded shares: 6 and 5 for the two top-five breakers under a tenth, and 5 for the
// remaining 300 W together, which makes 16.
test.each([
  {
    name: 'every breaker without a slice is among the others',
    watts: [100, 3000, 1500, 1000, 400, 300, 200],
    total: '6.5',
    slices: [46, 23, 15, 16],
    others: ['0.40 kW 6 %', '0.30 kW 5 %', '0.20 kW 3 %', '0.10 kW 2 %'],
  },
  { name: 'a tenth has its slice', watts: [900, 100], total: '1.0', slices: [90, 10, 0] },
  {
    name: 'a breaker that feeds in has no share, and noise has no sign',
    watts: [-3500, 3000, 1000, -1],
    total: '4.0',
    slices: [75, 25, 0],
    others: ['0.00 kW 0 %', '-3.50 kW'],
  },
  {
    name: 'halves round up',
    watts: [19_145, 1004.5],
    total: '20.2',
    slices: [95, 5],
    others: ['1.01 kW 5 %'],
  },
  { name: 'nothing is on', watts: [0], total: '0.0', slices: [0], others: ['0.00 kW 0 %'] },
  { name: 'nothing has arrived', watts: [], total: '0.0', slices: [0] },
])('$name', ({ watts, total, slices, others = [] }) => {
  draw(...watts);
  const { totalInKW, segments, otherBreakers } = open().result.current;
  expect(totalInKW).toBe(total);
  // The "Other" slice comes last and is present even at 0 %, hence the closing 0 in several cases.
  expect(segments.map(({ percentage }) => percentage)).toEqual(slices);
  // A breaker that feeds in has no percentage; join turns that into an empty text, and trim
  // removes the space before it.
  expect(
    otherBreakers.map((card) => [card.powerValue, card.powerPercentage].join(' ').trim()),
  ).toEqual(others);
});

test('two breakers of one name and power keep their order, their own slices and their spaces', () => {
  // The space numbers run against the ids, 19 for breaker 1 and 18 for breaker 2, so the expected
  // order proves that a tie is settled by id and not by space.
  for (const id of [1, 2]) {
    putBreaker(PANEL, id, { circuit: { name: 'Lights' } });
    putTrait(
      PANEL,
      BranchControllerTrait,
      { panelTabNumber: 20 - id, circuitBreaker: linkTo(id) },
      id,
    );
    putPower(PANEL, id, 500);
  }
  const { segments, topBreakers } = open().result.current;
  expect(new Set(segments.map(({ key }) => key)).size).toBe(3);
  expect(topBreakers.map(({ tabNumber }) => tabNumber)).toEqual([19, 18]);
});

test('a breaker without a reading is left out, and one without a circuit still counts', () => {
  putBreaker(PANEL, 1);
  putBreaker(PANEL, 2, { breaker: { breakerType: { oneofKind: undefined } } });
  putPower(PANEL, 2, 700);
  const { topBreakers, otherBreakers } = open().result.current;
  expect([...topBreakers, ...otherBreakers]).toMatchObject([
    { circuitItemDetails: [{ circuitName: 'Unnamed breaker' }], tabNumber: undefined },
  ]);
});

test('the first readings are shown within a second', () => {
  const { result } = open();
  // Mounting has already taken the empty state and begun a pause of one second, so both rounds
  // wait and only the last shows.
  act(() => draw(1000));
  act(() => draw(1000, 500));
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current.totalInKW).toBe('1.5');
});

test('after a gap the first new readings are shown at once, and within a second if a state comes first', () => {
  draw(8300);
  const { result } = open();
  act(() => jest.advanceTimersByTime(1000));
  act(() => putPower(PANEL, 1, 8200));
  // Losing and regaining the connection ends the running pause and makes the next one short.
  // Otherwise the 8200 W reading just before would hold back any news for five seconds.
  const missUntil = (news: () => void) => {
    act(() => setListening(false));
    act(() => setListening(true));
    act(news);
  };
  missUntil(() => putPower(PANEL, 1, 600));
  expect(result.current.totalInKW).toBe('0.6');

  // Here the new breaker's state is what gets taken at once, so the 300 W reading falls into the
  // one-second pause that follows.
  missUntil(() => putBreaker(PANEL, 2));
  act(() => putPower(PANEL, 1, 300));
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current.totalInKW).toBe('0.3');
});

test('a flood of readings redraws once in five seconds, with the last of them', () => {
  draw(900);
  const { result, drawn } = open();
  act(() => jest.advanceTimersByTime(1000));
  act(() => putPower(PANEL, 1, 1000));
  drawn.mockClear();
  // 49 steps of 100 ms end at 4900 ms, just inside the pause that the 1000 W reading began. The
  // last step writes 1000 + 4900 = 5900 W, which appears as 5.9 when the pause is over.
  for (let step = 1; step < 50; step++) {
    act(() => putPower(PANEL, 1, 1000 + step * 100));
    act(() => jest.advanceTimersByTime(100));
  }
  expect(drawn).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(100));
  expect(result.current.totalInKW).toBe('5.9');

  // After five seconds without a reading, the next one is shown at once.
  act(() => jest.advanceTimersByTime(5000));
  act(() => putPower(PANEL, 1, 200));
  expect(result.current.totalInKW).toBe('0.2');
});
