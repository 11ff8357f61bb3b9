/*
 * Covers a press on the Mitsubishi option when the store holds a persisted token, which leads
 * straight to syncZones instead of a sign-in. The request is held open to see the loading
 * indicator, then rejected to see the options and the alert.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { showAtHome } from '@/legacy/components/testing';
import { showGenericErrorAlert } from '@/shell/alerts';
import { VelmarGroupState } from '@/store/miniSplits';
import { bulkUpdateMultiPanelsData, updateSpecificPanelTraitsData } from '@/store/multiPanels';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { GrpcFrontendService } from '@/trait-client/legacy';
import { ConnectToMiniSplit } from './ConnectToMiniSplit';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/WebPage', () => ({}));
jest.mock('@/shell/alerts');
jest.mock('@/legacy/components/mini-split/KumoCloudBrowser', () => ({
  KumoCloudBrowser: () => null,
}));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // The space matches the one put in the store below, which is how the screen arrives at panel
  // main.
  useRoute: () => ({ params: { spaceId: 'studio', applianceId: 'split' } }),
}));

test('a panel that is signed in looks once, shows that it does, and says when it can’t', async () => {
  // Promise runs its executor at once, so refuse is the real reject function before anything is
  // pressed.
  let refuse = (_: Error) => {};
  const search = jest.spyOn(GrpcFrontendService, 'syncZones').mockReturnValue(
    new Promise((_, reject) => {
      refuse = reject;
    }),
  );
  showAtHome(
    <ConnectToMiniSplit />,
    bulkUpdateMultiPanelsData({ multipanelData: [{ panelId: 'main' }] }),
    bulkUpdateSpacesData([{ spaceId: 'studio', panelId: 'main' }]),
    updateSpecificPanelTraitsData({
      panelId: 'main',
      velmarGroupInfo: { type: VelmarGroupState.AUTHENTICATION_TOKEN_PERSISTED },
    }),
  );

  // Looked up once, because the first press may replace the options with the indicator before a
  // second lookup.
  const mitsubishi = screen.getByText('Mitsubishi');
  await act(async () => {
    fireEvent.press(mitsubishi);
    fireEvent.press(mitsubishi);
  });
  expect(search.mock.calls).toEqual([[{ panelId: 'main' }]]);
  screen.getByTestId('kindra-settings-loading-indicator');

  await act(async () => refuse(new Error('UNAVAILABLE')));
  screen.getByText('Mitsubishi');
  // Without the service's own text, which is meant for developers.
  expect(jest.mocked(showGenericErrorAlert).mock.calls).toEqual([[]]);
});
