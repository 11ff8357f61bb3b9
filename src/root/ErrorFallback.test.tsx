/*
 * Presses the fallback's button with the restart mocked, and expects one press both to tell the
 * caller through `resetError` and to ask for the restart.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { restartApp } from '@/platform/appRestart';
import { ErrorFallback } from './ErrorFallback';

jest.mock('@/platform/appRestart', () => ({ restartApp: jest.fn() }));

test('the apology offers to relaunch the app', () => {
  const resetError = jest.fn();
  render(<ErrorFallback resetError={resetError} />);
  expect(screen.getByText('Sorry, there was an error.')).toBeTruthy();
  fireEvent.press(screen.getByText('Relaunch App'));
  expect(resetError).toHaveBeenCalled();
  expect(restartApp).toHaveBeenCalled();
});
