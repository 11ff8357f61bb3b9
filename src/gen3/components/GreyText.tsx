import { Text } from '@/ui-kit';

/** The darkest grey that can still be read on a sheet. */
export const GreyText = ({ text, testID }: { text: string; testID?: string }) => (
  <Text testID={testID} variant="primaryContentText" color="neutral.500" flexShrink={1}>
    {text}
  </Text>
);
