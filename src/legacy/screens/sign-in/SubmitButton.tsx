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

/** The button of a form, whose place a spinner takes while the answer is awaited. */
export const SubmitButton = ({ loading, ...button }: SubmitButtonProps) => (
  <View style={styles.place}>
    {loading ? <LoadingIndicator /> : <GradientButtonFlat {...button} />}
  </View>
);

const styles = StyleSheet.create({ place: { height: COMPONENT_HEIGHT, marginTop: 20 } });
