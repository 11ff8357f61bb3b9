/*
 * Draws a card that acts as a checkbox, with an optional icon on the left and a check mark or an
 * empty circle on the right. It keeps no state: the caller passes in what is selected or open and
 * hears of presses through `onPress` and `onPressIcon`. `InsetShadow` sets the outer size, and the
 * pressable face fills it.
 */
import type { ComponentType } from 'react';
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { CustomIcon, CustomIconKey } from './CustomIcon';
import { CustomLinearGradient } from './CustomLinearGradient';
import { InsetShadow } from './InsetShadow';
import { onSpaceBar } from './spaceBar';
import { Text } from './Text';
import { PaletteTavelin, TextStyles } from './theme';

interface SelectionCardProps {
  /**
   * Also the spoken name of the icon's button, when there is one.
   */
  text?: string;
  subtitle?: string;
  onPress?: () => void;
  width?: DimensionValue;
  height?: DimensionValue;
  /**
   * Rendered without props, so it has to bring its own size and colour.
   */
  Icon?: ComponentType;
  /** Makes the icon a button of its own. */
  touchableIcon?: boolean;
  /**
   * Changes just the colour of the icon block and the expanded state that a screen reader hears;
   * what opens is up to the caller.
   */
  touchableIconOpen?: boolean;
  /**
   * Used only with both `Icon` and `touchableIcon`. The inner button takes the touch, so pressing
   * the icon doesn't choose the card.
   */
  onPressIcon?: () => void;
  isSelected?: boolean;
  /**
   * Stops presses and the space bar on the card's face. The button around the icon isn't given
   * this flag.
   */
  disabled?: boolean;
  /** The card looks disabled but takes presses, so that the screen can say why it can't be chosen. */
  showAsDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function SelectionCard({
  text = '',
  subtitle = '',
  onPress,
  width = '100%',
  height = 64,
  Icon,
  touchableIcon = false,
  touchableIconOpen = false,
  onPressIcon,
  isSelected = false,
  disabled = false,
  showAsDisabled = false,
  style,
  testID,
}: SelectionCardProps) {
  // Affects colours only. The touchable and the space bar handler look at `disabled` alone, which
  // is why a card with `showAsDisabled` still answers.
  const dimmed = disabled || showAsDisabled;
  // The open block uses white twice, which gives a flat surface from the same gradient component.
  // `as const` keeps the pairs as tuples instead of arrays of unknown length.
  const iconBlockColors = touchableIconOpen
    ? ([PaletteTavelin.white100, PaletteTavelin.white100] as const)
    : ([PaletteTavelin.black100, PaletteTavelin.black400] as const);

  // The spoken label joins the parts that aren't empty: `Kitchen` and `lights` give `Kitchen,
  // lights`, while an empty subtitle leaves `Kitchen` without a trailing comma. `onPress` follows
  // the spread of `onSpaceBar`, so it wins should both set that prop.
  return (
    <InsetShadow
      height={height}
      width={width}
      borderRadius={10}
      xOffset={0}
      yOffset={1}
      enableOuterShadow
      enableInsetLightShadow
      lightShadow={PaletteTavelin.gray2000}
      style={style}
    >
      <TouchableOpacity
        accessibilityRole="checkbox"
        aria-checked={isSelected}
        aria-label={[text, subtitle].filter(Boolean).join(', ')}
        activeOpacity={0.7}
        disabled={disabled}
        {...onSpaceBar(disabled ? undefined : onPress)}
        onPress={onPress}
        testID={testID}
        style={[
          styles.face,
          { backgroundColor: dimmed ? PaletteTavelin.black500 : PaletteTavelin.black200 },
        ]}
      >
        <View style={styles.left}>
          {Icon &&
            (touchableIcon ? (
              <CustomLinearGradient colors={iconBlockColors} style={styles.iconBlock}>
                <TouchableOpacity
                  accessibilityRole="button"
                  aria-expanded={touchableIconOpen}
                  aria-label={text}
                  onPress={onPressIcon}
                  testID="selectionCardIconPress"
                  style={styles.iconButton}
                >
                  <Icon />
                </TouchableOpacity>
              </CustomLinearGradient>
            ) : (
              <Icon />
            ))}
          <View style={styles.texts}>
            <Text
              numberOfLines={1}
              ellipsizeMode="tail"
              adjustsFontSizeToFit={false}
              maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
              testID="text"
              style={[
                styles.name,
                { color: dimmed ? PaletteTavelin.gray600 : PaletteTavelin.white100 },
                touchableIcon && { fontStyle: 'italic' },
              ]}
            >
              {text}
            </Text>
            {!!subtitle && (
              <Text numberOfLines={1} testID="subtitle" style={styles.subtitle}>
                {subtitle}
              </Text>
            )}
          </View>
        </View>
        <View style={styles.right}>
          {isSelected ? (
            <CustomIcon iconKey={CustomIconKey.CHECK} size={24} testID="selectionCardIcon" />
          ) : (
            <View style={styles.circle} />
          )}
        </View>
      </TouchableOpacity>
    </InsetShadow>
  );
}

/**
 * The two sides share the width as 82% and 18%, so the long texts can't push the mark out. The
 * circle is as large as the check icon, 24, so choosing a card moves nothing. The icon block
 * repeats the face's radius of 10 on its left corners to follow the card's outline.
 */
const styles = StyleSheet.create({
  face: { flex: 1, flexDirection: 'row', borderRadius: 10 },
  left: { width: '82%', flexDirection: 'row', alignItems: 'center' },
  right: { width: '18%', alignItems: 'center', justifyContent: 'center' },
  iconBlock: {
    height: '100%',
    borderTopLeftRadius: 10,
    borderBottomLeftRadius: 10,
    boxShadow: '1px 0 2px rgba(0, 0, 0, 0.3)',
  },
  iconButton: { flex: 1, width: 56, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, justifyContent: 'center', paddingLeft: 16 },
  name: { ...TextStyles.body, maxWidth: '85%' },
  subtitle: { ...TextStyles.body, color: PaletteTavelin.gray600, textTransform: 'capitalize' },
  circle: { width: 24, height: 24, borderRadius: 12, backgroundColor: PaletteTavelin.gray2200 },
});
