/*
 * Fills a battery screen with a single loading indicator while its data is on the way.
 */
import { View } from 'react-native';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { page } from './styles';

export function LoadingScreen() {
  return (
    <View style={page.screen}>
      <LoadingIndicator size={48} color={['neutral.000']} testID="battery-loading-indicator" />
    </View>
  );
}
