/*
 * Shows a centred loading indicator in a box of fixed height and hands the test ID on to it.
 */
import { StyleSheet, View } from 'react-native';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';

export const StepLoading = ({ testID }: { testID: string }) => (
  <View style={styles.box}>
    <LoadingIndicator size={35} testID={testID} />
  </View>
);

const styles = StyleSheet.create({
  box: { height: 100, alignItems: 'center', justifyContent: 'center' },
});
