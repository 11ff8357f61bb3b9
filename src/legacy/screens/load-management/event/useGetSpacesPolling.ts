import { useCircuitsPolling } from '@/legacy/components/circuitsPolling';
import { useAppSelector } from '@/store/hooks';
import { allPanelOrderedCircuitsPowerSelector } from '@/store/selectors';

const KINDRA_GET_SPACES_POLLING = 10_000;

/** The home's busiest circuits by their present power, kept fresh. */
export function useGetSpacesPolling() {
  useCircuitsPolling(KINDRA_GET_SPACES_POLLING);
  return useAppSelector(allPanelOrderedCircuitsPowerSelector);
}
