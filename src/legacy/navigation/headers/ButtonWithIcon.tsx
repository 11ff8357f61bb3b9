/*
 * Draws one icon as a pressable button whose label goes to screen readers and isn't shown as text.
 */
import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native';
import { CustomIcon, type IconKey } from '@/legacy/components/CustomIcon';

interface ButtonWithIconProps {
  onPress: () => void;
  iconKey: IconKey;
  label: string;
  size?: number;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/**
 * Widens the area that takes a press beyond the drawn button, further to the left than to the
 * right, because the icon alone is a small target.
 */
const touchMargin = { top: 30, right: 20, bottom: 30, left: 30 };

/** The hint and close buttons of the headers. */
export const ButtonWithIcon = ({
  onPress,
  iconKey,
  label,
  size = 20,
  containerStyle,
  testID,
}: ButtonWithIconProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    aria-label={label}
    hitSlop={touchMargin}
    onPress={onPress}
    style={containerStyle}
    testID={testID}
  >
    <CustomIcon iconKey={iconKey} size={size} style={{ marginTop: 5, marginRight: 20 }} />
  </TouchableOpacity>
);
