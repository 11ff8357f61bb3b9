import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

/** The system's own activity indicator, with a name for screen readers. */
export const Spinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator accessibilityLabel="Loading" {...props} />
);
