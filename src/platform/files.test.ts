import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform, Share } from 'react-native';
import { saveFile, shareFile } from './files';

jest.mock('expo-sharing', () => ({ shareAsync: jest.fn() }));

const csv = {
  title: 'Share',
  url: 'data:text/csv;base64,YSxi',
  type: 'text/csv',
  filename: 'usage',
};
const toSave = { base64Data: 'YSxi', type: 'text/csv', filename: 'usage' };

afterEach(() => jest.restoreAllMocks());

test.each([
  ['usage', 'usage.csv'],
  ['usage.csv', 'usage.csv'],
  ['../A/C', '..-A-C.csv'],
])('Android shares "%s" as the file %s', async (filename, name) => {
  jest.replaceProperty(Platform, 'OS', 'android');
  await shareFile({ ...csv, filename });
  const file = new File(Paths.cache, name);
  expect(await file.text()).toBe('a,b');
  expect(shareAsync).toHaveBeenLastCalledWith(file.uri, {
    mimeType: 'text/csv',
    dialogTitle: 'Share',
  });
});

test('iOS tells what the user chose, or that they did not', async () => {
  jest
    .spyOn(Share, 'share')
    .mockResolvedValueOnce({ action: 'sharedAction', activityType: 'SaveToFiles' })
    .mockResolvedValueOnce({ action: 'dismissedAction' });
  expect(await shareFile(csv)).toEqual({ message: 'SaveToFiles' });
  await expect(shareFile(csv)).rejects.toThrow(/^User did not share$/);
});

test('a file goes into the folder that was picked; picking none is no failure', async () => {
  jest
    .spyOn(Directory, 'pickDirectoryAsync')
    .mockResolvedValueOnce(Paths.document)
    .mockRejectedValueOnce({ code: 'ERR_PICKER_CANCELLED' })
    .mockRejectedValueOnce(new Error('No picker'));
  expect(await saveFile(toSave)).toBe(true);
  expect(await new File(Paths.document, 'usage.csv').text()).toBe('a,b');
  expect(await saveFile(toSave)).toBe(false);
  await expect(saveFile(toSave)).rejects.toThrow('No picker');
});
