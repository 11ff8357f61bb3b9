import { useNavigation } from '@react-navigation/native';
import { NavigationService } from '@/shell/services/navigation';

/**
 * For what a screen does after its request. By the time of a late answer another one may be in front;
 * then nothing closes and nothing opens.
 */
export function useOwnScreen() {
  const navigation = useNavigation();
  const isInFront = () => navigation.isFocused();
  const navigate: typeof NavigationService.navigate = (...target) => {
    if (isInFront()) NavigationService.navigate(...target);
  };
  const goBack = () => {
    if (isInFront()) NavigationService.goBack();
  };
  return { isInFront, navigate, goBack };
}
