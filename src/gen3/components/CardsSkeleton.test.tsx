/*
 * Checks when the skeleton gives way to the offline message, using the real app state with a
 * single site marked as disconnected.
 */
import { render, screen } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import { OnPhone } from '@/gen3/state/testing';
import { putTrait } from '@/gen3/state/traits/testing';
import { ConnectivityTrait } from '@/messages/io/wexo/traits/connectivity/connectivity';
import { WexoThemeProvider } from '@/ui-kit';
import { CardsSkeleton } from './CardsSkeleton';

jest.mock('@/platform/storage');

test('cards of a home without internet are still on their way if the cloud keeps them', () => {
  appState.getState().siteState.setKnownSitesIds(['site']);
  putTrait('site', ConnectivityTrait, { isConnected: false });
  // Both draws return the same tree, so the rerender changes only `isKeptInCloud` on a mounted
  // skeleton.
  const draw = (isKeptInCloud: boolean) => (
    <WexoThemeProvider mode="dark">
      <CardsSkeleton isKeptInCloud={isKeptInCloud} />
    </WexoThemeProvider>
  );
  // With the flag set, the loss of the home's connection is passed over and the placeholders stay.
  const { rerender } = render(draw(true), { wrapper: OnPhone });
  expect(screen.queryByText('WEXO connectivity lost')).toBeNull();
  rerender(draw(false));
  expect(screen.getByText('WEXO connectivity lost')).toBeTruthy();
});
