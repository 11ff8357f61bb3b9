import { StyleSheet, View } from 'react-native';
import { GradientButtonFlat } from '@/legacy/components/GradientButtonFlat';
import { LoadingIndicator } from '@/ui-kit';
import { COMPONENT_HEIGHT } from './constants';

interface SubmitButtonProps {
  text: string;
  loading: boolean;
  onPress: () => void;
  testID?: string;
}

/** The button that sends a form. A spinner takes its place until the answer comes. */
export const SubmitButton = ({ loading, ...button }: SubmitButtonProps) => (
  <View style={styles.place}>
    {loading ? <LoadingIndicator /> : <GradientButtonFlat {...button} />}
  </View>
);

const styles = StyleSheet.create({ place: { height: COMPONENT_HEIGHT, marginTop: 20 } });
