import { useNavigation } from '@react-navigation/native';
import type { UnknownAction } from '@reduxjs/toolkit';
import { useStore } from 'react-redux';
import { NavigationService } from '@/shell/services/navigation';
import type { RootState } from '@/store';
import { useAppSelector } from '@/store/hooks';
import { buildingIdSelector } from '@/store/selectors';

/**
 * For what a screen does after its request. By the time of a late answer another one may be in front: then
 * nothing closes and nothing opens. The word that it was done still comes, as long as the home is open.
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
