/*
 * Builds on Card and overrides its look through the props that Card spreads last. The explicit
 * `backgroundColor={undefined}` is needed for this: left out, Card's own fill for the active state
 * would show.
 */
import { Card } from '../card/Card';
import { Icon } from '../icons';
import { Text } from '../primitives';
import {
  HORIZONTAL_GAP,
  NAVIGATION_CARD_BORDER_WIDTH,
  NAVIGATION_CARD_HEIGHT,
  NAVIGATION_CARD_ICON_SIZE,
  NAVIGATION_CARD_PADDING_END,
  NAVIGATION_CARD_PADDING_START,
} from './constants';

/**
 * `onPress` is required, so the card always acts as a button. The ids of the label and the icon
 * are derived from `testID`.
 */
type Props = { label: string; onPress: () => void; testID: string; marginBottom?: number };

/** An outlined row that leads from one sheet to the next. */
export const NavigationCard = ({ label, onPress, testID, marginBottom = 0 }: Props) => (
  <Card
    testID={testID}
    onPress={onPress}
    height={NAVIGATION_CARD_HEIGHT}
    paddingStart={NAVIGATION_CARD_PADDING_START}
    paddingEnd={NAVIGATION_CARD_PADDING_END}
    borderWidth={NAVIGATION_CARD_BORDER_WIDTH}
    borderColor="neutral.750"
    backgroundColor={undefined}
    gap={HORIZONTAL_GAP}
    marginBottom={marginBottom}
  >
    <Text testID={`${testID}-label`} variant="button" color="primaryText" flexShrink={1}>
      {label}
    </Text>
    <Icon
      testID={`${testID}-right-icon`}
      name="circleProgress"
      size={NAVIGATION_CARD_ICON_SIZE}
      color="system.informational"
    />
  </Card>
);
