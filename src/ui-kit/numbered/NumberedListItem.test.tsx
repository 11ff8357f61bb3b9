/*
 * Checks the limit of the badge from the list item's side: 9 is shown, while 10 leaves the title
 * without a badge and warns.
 */
import { render, screen } from '@testing-library/react-native';
import { WexoThemeProvider } from '../theme';
import { NumberedListItem } from './NumberedListItem';

test('a number of two digits has no badge, but its step is there', () => {
  // Keeps the expected warning out of the output and records it for the check at the end.
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const show = (number: number) =>
    render(<NumberedListItem testID="step" number={number} itemTitle="Press the button" />, {
      wrapper: WexoThemeProvider,
    });
  show(9);
  expect(screen.getByTestId('step-numbered-icon')).toHaveTextContent('9');
  screen.unmount();
  show(10);
  expect(screen.queryByTestId('step-numbered-icon')).toBeNull();
  expect(screen.getByText('Press the button')).toBeVisible();
  expect(warn).toHaveBeenCalledWith('NumberedIcon only supports 1 digit numbers.');
  warn.mockRestore();
});
