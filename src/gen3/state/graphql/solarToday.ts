import type { GetSolarTodayQueryVariables } from '@/shell/graphql/generated/gen3';
import { GetSolarTodayDocument } from './documents';
import { useGraphQLQuery } from './queries';

const REFRESH_INTERVAL = 60_000;

/** From midnight in the home's own time zone. */
const today: GetSolarTodayQueryVariables['today'] = {
  duration: 'DAY',
  windowsBack: 0,
  resolution: 'CALENDAR',
  partialComparison: false,
  calendarWindows: true,
};

/** Where the day's solar energy has gone so far, in kilowatt-hours. The meters only tell all-time totals. */
export function useSolarToday(siteId: string, { isShown }: { isShown: boolean }) {
  const { data } = useGraphQLQuery({
    document: GetSolarTodayDocument,
    variables: { buildingId: siteId, today },
    queryOptions: {
      queryKey: ['site', 'solarToday'],
      enabled: isShown && siteId !== '',
      refetchInterval: REFRESH_INTERVAL,
    },
    showGenericErrorSheetOnError: false,
  });
  return data?.currentUser.building;
}
