import { useNavigation } from '@react-navigation/native';
import type { UnknownAction } from '@reduxjs/toolkit';
import { useStore } from 'react-redux';
import { NavigationService } from '@/shell/services/navigation';
import type { RootState } from '@/store';
import { useAppSelector } from '@/store/hooks';
import { buildingIdSelector } from '@/store/selectors';

/**
 * For what a screen does after its request. If another screen is in front when the answer arrives,
 * `navigate` and `goBack` do nothing. `tell` still shows its notice if the same home is open.
 */
export function useOwnScreen() {
  const navigation = useNavigation();
  const store = useStore<RootState>();
  const home = useAppSelector(buildingIdSelector);
  const isInFront = () => navigation.isFocused();
  const navigate: typeof NavigationService.navigate = (...target) => {
    if (isInFront()) NavigationService.navigate(...target);
  };
  const goBack = () => {
    if (isInFront()) NavigationService.goBack();
  };
  const tell = (notice: UnknownAction) => {
    if (buildingIdSelector(store.getState()) === home) store.dispatch(notice);
  };
  return { isInFront, navigate, goBack, tell };
}
