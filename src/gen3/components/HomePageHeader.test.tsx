/*
 * Presses the title with and without its arrow and reads the names on the sheet stack.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { closeSheet, sheetState } from '@/shell/sheets';
import { WexoThemeProvider } from '@/ui-kit';
import { HomePageHeader } from './HomePageHeader';

// The stack outlives a render, so a sheet left open by the first case would show up in the second.
afterEach(closeSheet);

test.each([
  [true, ['HomeSelector']],
  [false, []],
])('with the arrow %s, a press on the title opens %j', (hasArrow, sheets) => {
  render(
    <HomePageHeader
      testID="header"
      headerTitle="Maple Street"
      shouldShowArrowDownIcon={hasArrow}
    />,
    {
      wrapper: WexoThemeProvider,
    },
  );
  fireEvent.press(screen.getByText('Maple Street'));
  expect(sheetState.getState().stack.map(({ name }) => name)).toEqual(sheets);
});
