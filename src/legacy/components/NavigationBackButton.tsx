/*
 * Draws a button that runs the caller's `onPress` or, without one, steps back through the
 * navigation service. `disabled` and the store's loading flag stop a press before it reaches the
 * handler. The handler then compares it with the last accepted press, kept in a ref, and drops a
 * quick repeat.
 */
import { useRef } from 'react';
import { Keyboard, type StyleProp, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { NavigationService } from '@/shell/services/navigation';
import { loadingSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { CustomIcon, CustomIconKey, type IconKey } from './CustomIcon';
import { Row } from './Row';
import { PaletteTavelin } from './theme';

interface NavigationBackButtonProps {
  /** Runs instead of the step back to the previous screen. */
  onPress?: () => void;
  /**
   * Names the colour of the icon, not of the background: white for `light`, black for `dark`.
   */
  variant?: 'light' | 'dark';
  size?: number;
  icon?: IconKey;
  /** What a screen reader calls it. */
  label?: string;
  disabled?: boolean;
  /** A loading flag of the app slice that disables the button while it is set. */
  disabledOnLoadingKey?: string;
  /**
   * Adds a large icon pulled up over the button. It takes no touches, so the button beneath it can
   * still be pressed.
   */
  showWexoIcon?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * In milliseconds, like the difference between two `performance.now()` readings.
 */
const PRESS_INTERVAL = 1000;
const touchMargin = { top: 20, right: 20, bottom: 20, left: 20 };

export function NavigationBackButton({
  onPress,
  variant = 'light',
  size = 15,
  icon = CustomIconKey.LEFT,
  label = i18n.t('common.buttons.back'),
  disabled = false,
  disabledOnLoadingKey,
  showWexoIcon = false,
  style,
}: NavigationBackButtonProps) {
  const loading = useSelector(loadingSelector(disabledOnLoadingKey));
  // A ref rather than state, because a second press must see the first one even if no render has
  // happened in between.
  const lastPress = useRef<{ action: typeof onPress; time: number }>(undefined);

  // A second press while this screen slides away would also close the one beneath it.
  const goBackOnce = () => {
    const time = performance.now();
    const last = lastPress.current;
    // Dropped presses don't extend the wait: of presses at 0, 600 and 1100 ms, the first and third
    // run. Actions are compared by identity, so a different `onPress` function runs at once.
    if (last && last.action === onPress && time - last.time < PRESS_INTERVAL) return;
    lastPress.current = { action: onPress, time };
    Keyboard.dismiss();
    if (onPress) onPress();
    else NavigationService.goBack();
  };

  return (
    <View style={[{ marginLeft: 16 }, style]}>
      <TouchableOpacity
        accessibilityRole="button"
        aria-label={label}
        disabled={disabled || !!loading}
        hitSlop={touchMargin}
        onPress={goBackOnce}
        testID="navigation-back-button"
      >
        <CustomIcon
          iconKey={icon}
          size={size}
          color={variant === 'light' ? PaletteTavelin.white100 : PaletteTavelin.black1000}
        />
      </TouchableOpacity>
      {showWexoIcon && (
        <Row justifyContent="center" style={{ marginTop: -60 }} pointerEvents="none">
          <CustomIcon iconKey={CustomIconKey.WEXO} size={100} color={PaletteTavelin.black200} />
        </Row>
      )}
    </View>
  );
}
