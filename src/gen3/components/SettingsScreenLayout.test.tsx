/*
 * Checks whom the back arrow calls and when the footer is drawn. Each test renders the layout with
 * one set of props and then rerenders it with another, so the second half also shows that a
 * mounted layout follows its props.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { NavigationService } from '@/shell/services/navigation';
import { Text, WexoThemeProvider } from '@/ui-kit';
import { SettingsScreenLayout } from './SettingsScreenLayout';

// Jest hoists this above the imports, so the layout gets the mocked service and no navigator is
// needed.
jest.mock('@/shell/services/navigation', () => ({ NavigationService: { goBack: jest.fn() } }));

const wrapper = ({ children }: { children: ReactNode }) => (
  <SafeAreaInsetsContext value={{ top: 47, bottom: 34, left: 0, right: 0 }}>
    <WexoThemeProvider>{children}</WexoThemeProvider>
  </SafeAreaInsetsContext>
);
const pressBack = () => fireEvent.press(screen.getByTestId('account-header-back-button'));

test('the arrow goes back, unless the screen has a way of its own', () => {
  const onBackPress = jest.fn();
  render(<SettingsScreenLayout testID="account" onBackPress={onBackPress} />, { wrapper });
  pressBack();
  expect(onBackPress).toHaveBeenCalledTimes(1);
  // Has to be checked before the rerender, since the next press does call this mock.
  expect(NavigationService.goBack).not.toHaveBeenCalled();

  screen.rerender(<SettingsScreenLayout testID="account" />);
  pressBack();
  expect(NavigationService.goBack).toHaveBeenCalledTimes(1);
});

test('there is a footer only with something in it', () => {
  // Asking for a divider must not bring up a footer that has no content.
  render(<SettingsScreenLayout testID="account" showFooterDivider />, { wrapper });
  expect(screen.queryByTestId('account-footer')).toBeNull();
  screen.rerender(<SettingsScreenLayout testID="account" footerContent={<Text>Save</Text>} />);
  expect(screen.getByTestId('account-footer')).toHaveTextContent('Save');
});
