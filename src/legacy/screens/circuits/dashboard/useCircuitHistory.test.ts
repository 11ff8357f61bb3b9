import { act, renderHook } from '@testing-library/react-native';
import { GET_SPACE, GET_WEXO_DRIVE_STATS } from '@/legacy/api/spaceStatistics';
import { makeRequest } from '@/shell/graphql/request';
import { useCircuitHistory } from './useCircuitHistory';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/core/crashReports');
jest.mock('@/shell/graphql/request', () => ({ makeRequest: jest.fn() }));
jest.mock('@/store/hooks', () => ({ useAppSelector: () => 'home' }));

test.each([
  ['its history', GET_SPACE],
  ['what it charged', GET_WEXO_DRIVE_STATS],
])('a charger stops waiting when %s fails, and asks again', async (_, failing) => {
  let asked = 0;
  (makeRequest as jest.Mock).mockImplementation(async ({ document, onError }) => {
    await Promise.resolve();
    if (document === failing && ++asked === 1) onError(new Error('Unavailable'));
  });
  const { result } = renderHook(() => useCircuitHistory('panel', 'charger', true));
  await act(async () => {});
  expect(result.current.hasFailed).toBe(true);

  await act(async () => result.current.loadAgain());
  expect(asked).toBe(2);
  expect(result.current.hasFailed).toBe(false);
});
