/*
 * Draws a card that asks the homeowner to start listing what a circuit powers, with a text, a
 * picture and two buttons. The wide button calls addAppliance and the plain one below it calls
 * onPressDismiss. The picture is decoration and is hidden from screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { buildTranslate } from '@/texts/legacy';
import { EmptySpacesPicture } from './EmptySpacesPicture';

/**
 * The card keeps no state and doesn't hide itself after a press, so the parent has to stop
 * rendering it once it is dismissed.
 */
interface EmptySpacesProps {
  addAppliance: () => void;
  onPressDismiss: () => void;
}

const translate = buildTranslate('screens.CircuitDashboard');

/** Invites the homeowner to say what a circuit powers. */
export const EmptySpaces = ({ addAppliance, onPressDismiss }: EmptySpacesProps) => (
  <View style={styles.card} testID="circuit-dashboard-appliances-empty-spaces">
    <Text style={styles.title}>{translate('emptySpaceTitle')}</Text>
    <Text style={styles.subtitle}>{translate('emptySpaceSubtitle')}</Text>
    <View aria-hidden style={styles.picture}>
      <EmptySpacesPicture />
    </View>
    <WideButton
      text={translate('startListing')}
      onPress={addAppliance}
      testID="circuit-dashboard-appliances-empty-spaces-start-listing-button"
    />
    <TextOnlyButton
      text={translate('dismiss')}
      textColor={PaletteTavelin.gray600}
      onPress={onPressDismiss}
      style={styles.dismiss}
      testID="circuit-dashboard-appliances-empty-spaces-dismiss-button"
    />
  </View>
);

/**
 * The picture's height of 140 equals the height of the drawing's view box, so the drawing appears
 * at its own scale wherever there is room for its width of 302, and shrinks evenly where there is
 * less.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: 4,
    paddingTop: 20,
    paddingHorizontal: 20,
    borderRadius: 16,
    backgroundColor: PaletteTavelin.black500,
  },
  title: { ...TextStyles.titleSmall, color: PaletteTavelin.white100 },
  subtitle: { ...TextStyles.paragraph, marginTop: 8, color: PaletteTavelin.gray600 },
  picture: {
    height: 140,
    marginVertical: 20,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black800,
  },
  dismiss: { alignItems: 'center' },
});
