/*
 * Runs the sheet navigator in a themed, safe-area tree and drives it from outside through
 * `openSheet`, `closeSheet` and `snapTo`, as the rest of the app would. The tests check which
 * sheet is visible, which size index the shared state holds, and how the file sheet reacts to the
 * mocked `saveFile` and `shareFile`. `heightOf` is also tested as a pure function, with a room of
 * 700. The sheet state lives outside the tree, so it has to be emptied before each render.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { SentryService } from '@/core/crashReports';
import { saveFile, shareFile } from '@/platform/files';
import { closeSheet, openSheet, SheetSnapPoints, sheetState, snapTo } from '@/shell/sheets';
import { WexoThemeProvider } from '@/ui-kit';
import { heightOf, SheetNavigator } from './SheetNavigator';

jest.mock('@/core/crashReports');
jest.mock('@/platform/files', () => ({ saveFile: jest.fn(), shareFile: jest.fn() }));

/**
 * With initial metrics the provider can render its children at once, without waiting for a native
 * measurement.
 */
const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, left: 0, right: 0, bottom: 34 },
};
const fileToShareContent = {
  title: 'Share CSV file',
  url: 'data:text/csv;base64,YSxi',
  type: 'text/csv',
  filename: 'usage',
};
const QUESTION = 'Where should we send your data?';
const DOWNLOAD = 'Download to your mobile';

/**
 * The async `act` lets promises started by the handler settle, so a sheet that opens after a
 * resolved or rejected call is there on the next line.
 */
const press = (label: string) => act(async () => fireEvent.press(screen.getByText(label)));
/**
 * The backdrop is looked up even if it is hidden from accessibility, so null means that it is
 * really gone from the tree.
 */
const isOpen = () => screen.queryByTestId('back-drop-screen', { hidden: true }) !== null;
const openShareSheet = () =>
  act(() => openSheet('ShareOrDownloadData', { base64Data: 'YSxi', fileToShareContent }));
/**
 * Both replacements are undone by `restoreAllMocks` after the test.
 */
const runOn = (system: 'android' | 'ios', version: number) => {
  jest.replaceProperty(Platform, 'OS', system);
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
};

beforeEach(() => {
  jest.clearAllMocks();
  closeSheet();
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <WexoThemeProvider mode="dark">
        <SheetNavigator />
      </WexoThemeProvider>
    </SafeAreaProvider>,
  );
});
afterEach(() => jest.restoreAllMocks());

test('the error sheet leads back to the sheet beneath, which stayed as it was', async () => {
  openShareSheet();
  const question = screen.getByText(QUESTION);
  act(() => openSheet('ErrorSheet'));
  // The lower sheet is still mounted but has `display: none`, and the query skips hidden elements.
  expect(screen.queryByText(QUESTION)).toBeNull();
  await press('Continue');
  // Comparing the element itself, not just its text, shows that the sheet was never mounted anew.
  expect(screen.getByText(QUESTION) === question).toBe(true);
});

test('the error sheet with none beneath leaves no backdrop behind', async () => {
  act(() => openSheet('ErrorSheet'));
  // The error is opened twice on purpose: a single Continue must still clear everything.
  act(() => openSheet('ErrorSheet'));
  expect(isOpen()).toBe(true);
  await press('Continue');
  expect(isOpen()).toBe(false);
});

test('a sheet opens at its first size, whatever the last one chose', () => {
  // The index is set while no sheet is open, so a leftover LARGE would show if opening didn't
  // reset it.
  act(() => snapTo(SheetSnapPoints.LARGE));
  act(() => openSheet('GenericError'));
  expect(sheetState.getState().currentSnapPointIndex).toBe(SheetSnapPoints.SMALL);
});

test('a sheet that had grown is as large again after an error', async () => {
  openShareSheet();
  act(() => snapTo(SheetSnapPoints.MEDIUM));
  act(() => openSheet('ErrorSheet'));
  await press('Continue');
  expect(sheetState.getState().currentSnapPointIndex).toBe(SheetSnapPoints.MEDIUM);
});

// A share is taken of the room: 55% of 700 is 385. An index past the list falls on its last size,
// so LARGE of `[400, '100%']` is 700. Content of 420 lifts a size of 337 to 420, while 900 is cut
// to 700.
test.each<[sizes: Parameters<typeof heightOf>[0], SheetSnapPoints, needed: number, height: number]>(
  [
    [337, SheetSnapPoints.LARGE, 0, 337],
    [['55%', '100%'], SheetSnapPoints.SMALL, 0, 385],
    [[457, 602, '100%'], SheetSnapPoints.MEDIUM, 0, 602],
    [[400, '100%'], SheetSnapPoints.LARGE, 0, 700],
    [900, SheetSnapPoints.SMALL, 0, 700],
    [337, SheetSnapPoints.SMALL, 420, 420],
    [337, SheetSnapPoints.SMALL, 900, 700],
  ],
)('%j at size %i with %i points of content is %i high, of 700', (sizes, index, needed, height) => {
  expect(heightOf(sizes, index, 700, needed)).toBe(height);
});

// Checked by the compiler: a wrong name or param is refused.
void (() => {
  // @ts-expect-error
  openSheet('NoSuchSheet');
  // @ts-expect-error
  openSheet('ShareOrDownloadData');
  // @ts-expect-error
  openSheet('ShareOrDownloadData', { base64: '', fileToShareContent });
  // @ts-expect-error
  openSheet('GenericError', { base64Data: '' });
});

describe('sending a file', () => {
  // The iOS row uses 30 as well, the version at which the tests below find the download on
  // Android, so there the platform alone makes the difference.
  test.each([
    ['android', 29],
    ['ios', 30],
  ] as const)('%s %i offers no download', (system, version) => {
    runOn(system, version);
    openShareSheet();
    expect(screen.getByText('Share')).toBeVisible();
    expect(screen.queryByText(DOWNLOAD)).toBeNull();
  });

  test('a download is confirmed once it is written, and Close ends both sheets', async () => {
    runOn('android', 30);
    // The promise replaces `finish` with its own `resolve` as soon as it is built, so the test
    // decides when the save ends.
    let finish = (_isSaved: boolean) => {};
    jest.mocked(saveFile).mockReturnValue(new Promise((resolve) => (finish = resolve)));
    openShareSheet();
    // `void` drops the handler's result. If that were a promise waiting for the save, `act` would
    // wait for it too and never reach `finish`.
    await act(async () => void fireEvent.press(screen.getByText(DOWNLOAD)));
    expect(saveFile).toHaveBeenCalledWith({
      base64Data: 'YSxi',
      filename: 'usage',
      type: 'text/csv',
    });
    expect(screen.queryByText('File successfully downloaded')).toBeNull();
    await act(async () => finish(true));
    await press('Close');
    expect(isOpen()).toBe(false);
  });

  // Each row sets up its own mock before the sheet opens. A `saveFile` that resolves to false
  // means that nothing was saved, which is neither confirmed nor treated as an error.
  test.each([
    ['shared', 'Share', () => jest.mocked(shareFile).mockResolvedValue({})],
    [
      'dismissed',
      'Share',
      () => jest.mocked(shareFile).mockRejectedValue(new Error('User did not share')),
    ],
    ['left without a folder', DOWNLOAD, () => jest.mocked(saveFile).mockResolvedValue(false)],
  ])('%s, the sheet closes quietly', async (_, button, arrange) => {
    runOn('android', 30);
    arrange();
    openShareSheet();
    await press(button);
    expect(isOpen()).toBe(false);
    expect(SentryService.captureException).not.toHaveBeenCalled();
  });

  test.each(['Share', DOWNLOAD])('a failure of "%s" is reported and shown', async (button) => {
    runOn('android', 30);
    jest.spyOn(console, 'error').mockImplementation(() => {});
    // The message contains the text of a dismissed share but isn't equal to it, so matching on a
    // part of the message would wrongly hide this failure.
    const error = new Error('Disk full: User did not share');
    jest.mocked(shareFile).mockRejectedValue(error);
    jest.mocked(saveFile).mockRejectedValue(error);
    openShareSheet();
    await press(button);
    expect(SentryService.captureException).toHaveBeenCalledWith(error);
    expect(screen.getByText('Something went wrong')).toBeVisible();
    await press('Continue');
    // One Continue is enough, so the file sheet no longer lies beneath the error.
    expect(isOpen()).toBe(false);
  });
});
