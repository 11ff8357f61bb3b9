/*
 * Checks that `checkEnvChanged` signs out only on a change of side, and stores the current
 * environment, here `Unknown`, in every case.
 */
import { AuthService } from '@/shell/services/auth';
import { AppStorage, StorageKeys } from '@/shell/services/storage';
import { checkEnvChanged } from './environmentChange';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

const logOut = jest.spyOn(AuthService, 'logOut').mockResolvedValue();

// `Staging` and the empty string belong to neither side, so they never count as a change.
test.each([
  ['Prod', 1],
  ['Prerelease', 1],
  ['Integration', 0],
  ['Staging', 0],
  ['Unknown', 0],
  ['', 0],
])('a development build after one for "%s" signs out %i times', async (previous, times) => {
  logOut.mockClear();
  await AppStorage.set(StorageKeys.PREVIOUS_ENV, previous);
  await checkEnvChanged();
  expect(logOut).toHaveBeenCalledTimes(times);
  expect(await AppStorage.get(StorageKeys.PREVIOUS_ENV)).toBe('Unknown');
});
