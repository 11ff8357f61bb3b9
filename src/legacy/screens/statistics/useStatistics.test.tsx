/*
 * Checks that `useStatistics` drops an answer whose subject is no longer the current one. The
 * mocked requests use the store's rate plan as their subject and stay open until the test answers
 * them, the newer plan's first.
 */
import { act } from '@testing-library/react-native';
import { showAtHome } from '@/legacy/components/testing';
import { TabsQuantifiedHome } from '@/legacy/navigation/statisticsNavigation';
import { setBuildingData } from '@/store/building';
import { TimePeriods } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import { useStatistics } from './useStatistics';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

/**
 * Resolvers of the open requests, by plan. The `mock` prefix is needed, since Jest lifts the
 * factories above the imports and lets them use only outer variables named so.
 */
const mockAnswers = new Map<unknown, (figures: object) => void>();
const mockPlan = () => useAppSelector(({ building }) => building.utilityRatePlan);
jest.mock('./useStatisticsRequests', () => ({
  useStatisticsRequests() {
    const plan = mockPlan();
    return {
      subject: plan,
      getFigures: () => new Promise((answer) => mockAnswers.set(plan, answer)),
      getCircuits: async () => true,
    };
  },
}));

let shown: object;

function Screen() {
  shown = useStatistics(TabsQuantifiedHome.HOME, TimePeriods.TODAY, async () => true);
  return null;
}

test('figures by an earlier rate plan that come late take the place of no newer ones', async () => {
  const { store } = showAtHome(<Screen />, setBuildingData({ utilityRatePlan: 'old' }));
  act(() => void store.dispatch(setBuildingData({ utilityRatePlan: 'new' })));
  // After 'new' the screen is ready; 'old' then resolves too and must leave `charts` at 'new'.
  for (const plan of ['new', 'old']) {
    await act(async () => mockAnswers.get(plan)?.({ charts: plan }));
    expect(shown).toMatchObject({ status: 'ready', charts: 'new' });
  }
});
