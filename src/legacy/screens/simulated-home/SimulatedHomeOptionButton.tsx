/*
 * Draws the card of one simulated home: a round picture beside a title and a description, the
 * whole of it pressable. It keeps no state, so the parent says through `loading` and `disabled`
 * what the card shows. While loading, a ring is laid around the picture without moving anything
 * else.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { ProfilePic } from '@/legacy/components/ProfilePic';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import type { SimulatedHomeOption } from '@/legacy/navigation/simulatedHomes';
import { LoadingIndicator } from '@/ui-kit';

/**
 * The texts and the picture take their types from the option itself, so a change there reaches
 * this card.
 */
interface SimulatedHomeOptionButtonProps
  extends Pick<SimulatedHomeOption, 'avatarImage' | 'title' | 'description'> {
  onPress: () => void;
  /**
   * Fades the card and blocks it, for the case that another home is being opened.
   */
  disabled?: boolean;
  /**
   * Blocks presses too, but keeps the card at full opacity, so the home being opened stands out
   * from the faded ones.
   */
  loading?: boolean;
  testID?: string;
}

/**
 * Both flags are off by default, so a card given neither can be pressed.
 */
export function SimulatedHomeOptionButton({
  onPress,
  avatarImage,
  title,
  description,
  disabled = false,
  loading = false,
  testID,
}: SimulatedHomeOptionButtonProps) {
  // The texts don't grow with the system's font size, which keeps them in proportion to the fixed
  // picture.
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-busy={loading}
      disabled={disabled || loading}
      onPress={onPress}
      style={[styles.card, disabled && { opacity: 0.6 }]}
      testID={testID}
    >
      <View style={styles.picture}>
        <ProfilePic
          avatarImage={avatarImage}
          disabledBorder={loading}
          outerStyle={styles.outerCircle}
          innerStyle={styles.innerCircle}
          imageStyle={styles.image}
        />
        {loading && (
          <View style={styles.spinner}>
            <LoadingIndicator
              size={108}
              thickness={8}
              testID="simulated-home-option-button-loading-indicator"
            />
          </View>
        )}
      </View>
      <View style={styles.texts}>
        <Text allowFontScaling={false} style={styles.title}>
          {title}
        </Text>
        <Text allowFontScaling={false} style={styles.description}>
          {description}
        </Text>
      </View>
    </TouchableOpacity>
  );
}

/**
 * The sizes depend on each other. The spinner reaches 8 beyond the picture on each side, 92 + 2 *
 * 8 = 108, which is the `size` given to the indicator, and 8 is its `thickness`. The inner circle
 * is 0.8 of the outer one, 0.8 * 92 = 73.6, and each radius is half its width, 46 and 36.8.
 * Whoever changes the picture's size must change these too.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 127,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    marginBottom: 14,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.white100,
    boxShadow: 'inset 0 -1px 1px rgba(0, 0, 0, 0.06), 0 1px 4px rgba(0, 0, 0, 0.06)',
  },
  picture: { width: 92, height: 92 },
  outerCircle: { width: 92, height: 92, borderRadius: 46 },
  innerCircle: { width: 73.6, height: 73.6, borderRadius: 36.8 },
  image: { width: 73.6, height: 73.6 },
  spinner: { position: 'absolute', top: -8, right: -8, bottom: -8, left: -8 },
  texts: { flex: 1, gap: 4 },
  title: { ...TextStyles.labelLarge, color: PaletteTavelin.black500, lineHeight: 20 },
  description: { ...TextStyles.body, color: PaletteTavelin.gray1700, lineHeight: 19 },
});
