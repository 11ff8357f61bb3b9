/*
 * Checks how a card numbers its steps, when it can be pressed and which defaults a picture keeps.
 * Each rendering starts from the same card, overrides a few props and runs inside the theme
 * provider.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { WexoThemeProvider } from '../theme';
import { AlertCard, type AlertCardProps } from './AlertCard';
import { AlertCardContentItemsVariants, getImageStyle } from './AlertCardContentItem';

const alert: AlertCardProps = {
  testID: 'fault',
  severity: 'critical',
  iconName: 'warning',
  timeLabel: '9:41 AM',
  title: "The battery can't be reached",
  content: [],
};
const show = (props: Partial<AlertCardProps>) =>
  render(<AlertCard {...alert} {...props} />, { wrapper: WexoThemeProvider });

test('steps are numbered from where they start', () => {
  const textList = ['Look', 'Press', 'Wait'];
  show({ content: [{ variant: AlertCardContentItemsVariants.TEXT_LIST, textList, startAt: 4 }] });
  // The query trims the text before matching, while the children still hold the space after the
  // dot.
  expect(screen.getAllByText(/^\d\.$/).map(({ props }) => props.children)).toEqual([
    '4. ',
    '5. ',
    '6. ',
  ]);
});

test('only a card with an action can be pressed', () => {
  const onPress = jest.fn();
  show({ onPress, actionLabel: 'Details' });
  fireEvent.press(screen.getByText('Details'));
  expect(onPress).toHaveBeenCalledTimes(1);
  screen.unmount();
  show({});
  // No `onPress` is given this time, which is what disables the card.
  expect(screen.getByTestId('fault')).toBeDisabled();
});

test('a picture keeps the style that its item leaves open', () => {
  // The given ratio replaces the default of 1.5, and the radius of 18 is left as it was.
  expect(getImageStyle({ aspectRatio: 1 })).toMatchObject({ aspectRatio: 1, borderRadius: 18 });
});
