/*
 * Draws a mark of fixed size that shows whether something is selected: the given icon when it is,
 * a plain filled circle when it isn't.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CustomIcon, CustomIconKey, type IconKey } from '../CustomIcon';
import { PaletteTavelin } from '../theme';

interface CheckCircleWithIconProps {
  isSelected?: boolean;
  icon?: IconKey;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Styles the circle alone, so it has no effect while the icon is shown.
   */
  notSelectedStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The mark of a card that can be selected. */
export const CheckCircleWithIcon = ({
  isSelected,
  icon = CustomIconKey.CHECK,
  containerStyle,
  notSelectedStyle,
  testID,
}: CheckCircleWithIconProps) => (
  <View style={[styles.column, containerStyle]} testID={testID}>
    {isSelected ? (
      <CustomIcon iconKey={icon} size={24} testID="custom-icon" />
    ) : (
      <View style={[styles.circle, notSelectedStyle]} />
    )}
  </View>
);

/**
 * The radius of 12 is half the side of 24, which makes the square a full circle.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  circle: { width: 24, height: 24, borderRadius: 12, backgroundColor: PaletteTavelin.gray2200 },
});
