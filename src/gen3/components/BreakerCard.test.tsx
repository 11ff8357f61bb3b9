/*
 * Renders breaker cards inside the theme provider and checks what depends on their props: the
 * frame's least height, the accent colour, which parts answer a press and the label of the delete
 * button. Each case goes through the `show` helper and then queries the global `screen`.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { CircuitTrait_CircuitType } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { Colors, WexoThemeProvider } from '@/ui-kit';
import { BreakerCard, type BreakerCardProps } from './BreakerCard';

/**
 * Gives the first `count` of three names, so a count above 3 still yields three circuits.
 */
const circuits = (count: number) =>
  ['Kitchen', 'Hall', 'Porch'].slice(0, count).map((circuitName) => ({
    circuitName,
    circuitType: CircuitTrait_CircuitType.LIGHTS,
    applianceTypes: [],
  }));

/**
 * The props are spread last, so a case can replace the single default circuit.
 */
const show = (props: Partial<BreakerCardProps>) =>
  render(<BreakerCard testId="card" circuitItemDetails={circuits(1)} {...props} />, {
    wrapper: WexoThemeProvider,
  });
const frame = () => screen.getByTestId('breaker-card-frame');

// Row two keeps 85 although a delete card draws no figures: the height goes by the data. In row
// four the empty percentage counts as no second line, which leaves 54.
test.each<[number, Partial<BreakerCardProps>, number]>([
  [1, { powerValue: '0.93 kW', breakerStatus: 'Paused' }, 85],
  [1, { powerValue: '0.93 kW', powerPercentage: '30%', variant: 'delete' }, 85],
  [2, { powerValue: '0.93 kW', breakerStatus: 'Paused' }, 83],
  [1, { powerValue: '0.93 kW', powerPercentage: '' }, 54],
  [1, { powerPercentage: '30%', breakerStatus: 'On' }, 54],
  [3, {}, 112],
])('%d circuits with %j are %d high', (count, props, minHeight) => {
  show({ circuitItemDetails: circuits(count), ...props });
  expect(frame()).toHaveStyle({ minHeight });
});

// A theme token is looked up, while a literal colour passes through unchanged.
test.each([
  ['blue.400', Colors.blue[400]],
  ['#123456', '#123456'],
])('%s colours the border and the share', (breakerCardColor, color) => {
  show({ breakerCardColor, powerPercentage: '30%' });
  expect(frame()).toHaveStyle({ borderColor: color });
  expect(screen.getByText('30%')).toHaveStyle({ color });
});

// The takers stand in drawing order, because the buttons are pressed in the order they are found.
test.each([
  ['standard', ['card']],
  ['loading', ['card']],
  ['move-side', ['left', 'card', 'right']],
  ['delete', ['card', 'right']],
  ['checkedDisabled', []],
  ['disabled', []],
] as const)('on a %s card these take a press: %j', (variant, takers) => {
  const pressed: string[] = [];
  show({
    variant,
    powerValue: '1 kW',
    onPress: () => pressed.push('card'),
    leftIconOnPress: () => pressed.push('left'),
    rightIconOnPress: () => pressed.push('right'),
  });
  // `getAllByRole` throws when it finds nothing, so even a disabled card must still expose a
  // button.
  for (const button of screen.getAllByRole('button')) fireEvent.press(button);
  expect(pressed).toEqual(takers);
  expect(screen.queryAllByText('1 kW')).toHaveLength(variant === 'standard' ? 1 : 0);
});

test('the bin says which breaker it removes', () => {
  show({ variant: 'delete', circuitItemDetails: circuits(2), rightIconOnPress: jest.fn() });
  expect(screen.getByRole('button', { name: 'Remove Kitchen, Hall' })).toBeTruthy();
});
