import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { useTheme } from '../theme';

export type TouchableProps = Omit<PressableProps, 'style'> & {
  /** Whether the element fades while it is pressed. */
  dims?: boolean;
  /** Needs the same rounded corners as the content: the ring that shows the focus follows them. */
  style?: StyleProp<ViewStyle>;
};

type KeyPress = { key: string; repeat: boolean; preventDefault: () => void };

// In a browser, the space bar presses buttons by itself, but not switches and check boxes.
const pressedBySpace = (press: () => void) => ({
  onKeyDown: (event: KeyPress) => {
    if (event.key !== ' ') return;
    event.preventDefault();
    if (!event.repeat) press();
  },
});

export const Touchable = ({
  dims,
  style,
  accessibilityRole = 'button',
  ...props
}: TouchableProps) => {
  const { colors, components } = useTheme();
  const outlineColor = colors[components.inputProperties.borderColor];
  const { disabled, onPress } = props;
  const isSwitch = ['switch', 'checkbox', 'radio', 'combobox'].includes(accessibilityRole);
  return (
    <Pressable
      accessibilityRole={accessibilityRole}
      style={({ pressed }) => [{ outlineColor }, style, dims && pressed && { opacity: 0.4 }]}
      {...(isSwitch && !disabled && pressedBySpace(() => onPress?.(null as never)))}
      {...props}
    />
  );
};
