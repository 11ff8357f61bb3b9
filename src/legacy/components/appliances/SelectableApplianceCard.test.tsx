/*
 * Checks when a card passes on the presses of its icon and of its body. Each row gives the number
 * selected, the card's state, how often each handler must run, and the notices expected from one
 * press.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { showAtHome } from '../testing';
import { SelectableApplianceCard, showEnrolledApplianceDropdown } from './SelectableApplianceCard';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

test.each([
  ['with room left', 24, {}, 1, []],
  ['on a full circuit', 25, {}, 0, []],
  ['selected on a full circuit', 30, { initiallySelected: true }, 1, []],
  [
    'enrolled',
    1,
    { initiallySelected: true, applianceInEnrollmentProgram: true },
    0,
    [showEnrolledApplianceDropdown],
  ],
])('a card %s', (_, count, state, answers, told) => {
  const presses = { onPress: jest.fn(), onPressIcon: jest.fn() };
  const { asked } = showAtHome(
    <SelectableApplianceCard
      {...state}
      {...presses}
      text="Oven"
      Icon={<View />}
      selectedAppliancesLengthRef={{ current: count }}
    />,
  );
  // The icon has to be pressed first, since pressing the checkbox flips the selection: with 30
  // selected, the card would then be unselected and refuse the icon.
  fireEvent.press(screen.getByLabelText('Change the icon of Oven'));
  fireEvent.press(screen.getByRole('checkbox'));
  expect(presses.onPressIcon).toHaveBeenCalledTimes(answers);
  expect(presses.onPress).toHaveBeenCalledTimes(answers);
  expect(asked).toEqual([...told, ...told]);
});
