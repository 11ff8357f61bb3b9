import { StyleSheet } from 'react-native';
import { hapticFeedback } from '@/gen3/state/utilities';
import { Icon, Touchable } from '@/ui-kit';

export type MoveDirection = 'left' | 'right';

export const BUCKET_ITEM_ARROW_ICON_SIZE = 24;

interface Props {
  testID: string;
  label: string;
  bucketId: string;
  move: MoveDirection;
  onPress: (bucketId: string, direction: MoveDirection) => void;
}

export const BucketPositionControl = ({ testID, label, bucketId, move, onPress }: Props) => (
  <Touchable
    dims
    // The test id names the side on which the item's content lies, not the direction of the move.
    testID={`${testID}-bucket-position-control-${move === 'left' ? 'right' : 'left'}`}
    accessibilityLabel={label}
    style={styles.target}
    onPress={() => {
      onPress(bucketId, move);
      hapticFeedback();
    }}
  >
    <Icon
      testID="bucket-positioning-icon"
      name={move === 'left' ? 'arrowBack' : 'arrowForward'}
      size={BUCKET_ITEM_ARROW_ICON_SIZE}
      color="neutral.000"
    />
  </Touchable>
);

const styles = StyleSheet.create({
  // Padding in place of a hit slop, which a browser ignores.
  target: { padding: 10, margin: -10, borderRadius: 10, zIndex: 1 },
});
