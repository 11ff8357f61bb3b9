/*
 * Draws the card that stands in for the list of Areas while there are none: a heading, two
 * paragraphs, a picture and one button. It keeps no state; the parent supplies the button's text
 * and what a press does.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { buildTranslate } from '@/texts/legacy';
import { EmptyRoomsPicture } from './EmptyRoomsPicture';

/**
 * Half of this is the picture's height, 227, which is also the height of the drawing's view box.
 * Changing it rescales the drawing.
 */
const CARD_HEIGHT = 454;

const translate = buildTranslate('screens.Circuits.roomsSection');

/** Says what Areas are good for, while the home has none. */
export const EmptyRooms = ({
  buttonText,
  onPress,
}: {
  buttonText: string;
  onPress: () => void;
}) => (
  <View style={styles.card} testID="empty-rooms">
    <Text role="heading" style={styles.title}>
      {translate('noTagsTitle')}
    </Text>
    <Text style={styles.text}>{translate('noTagsDescription')}</Text>
    <Text style={styles.text}>{translate('noTagsSubDescription')}</Text>
    <View aria-hidden style={styles.picture}>
      <EmptyRoomsPicture />
    </View>
    <WideButton text={buttonText} onPress={onPress} />
  </View>
);

/**
 * The height is a minimum, so larger text makes the card grow instead of being cut off. Spare room
 * is spread between the children.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: CARD_HEIGHT,
    justifyContent: 'space-between',
    paddingVertical: 16,
    paddingHorizontal: 20,
    borderRadius: 16,
    backgroundColor: PaletteTavelin.black500,
  },
  title: { ...TextStyles.titleSmall, lineHeight: 24, color: PaletteTavelin.white100 },
  text: { ...TextStyles.paragraph, marginTop: 8, color: PaletteTavelin.gray600 },
  picture: { height: CARD_HEIGHT / 2 },
});
