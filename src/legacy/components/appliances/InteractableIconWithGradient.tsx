/*
 * Draws a tile with a gradient behind a centred drawing, and makes it a button only if a press
 * handler is given. Without a handler the drawing sits in a plain view with the same style, so the
 * layout doesn't depend on which of the two is used.
 */
import { type ComponentType, isValidElement, type ReactElement } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CustomLinearGradient } from '../CustomLinearGradient';
import { PaletteTavelin } from '../theme';
import { APPLIANCE_CARD_BORDER_RADIUS, ICON_TILE_WIDTH } from './constants';

export interface InteractableIconProps {
  /** A drawing, or a component that draws one. */
  Icon?: ReactElement | ComponentType;
  onPressIcon?: () => void;
  startGradientColor?: string;
  endGradientColor?: string;
  /** Lights the tile up while its icon is being chosen. */
  touchableIconOpen?: boolean;
  /**
   * Set on the button alone, so a tile without `onPressIcon` can't be found by it.
   */
  testID?: string;
}

/** The tile at the left end of a card. */
export function InteractableIconWithGradient({
  Icon,
  onPressIcon,
  startGradientColor = PaletteTavelin.black100,
  endGradientColor = PaletteTavelin.black400,
  touchableIconOpen = false,
  label,
  testID,
}: InteractableIconProps & { label?: string }) {
  // Serves as both ends of the gradient while the tile is open, which gives an even fill and
  // overrides the caller's two colours.
  const { white100 } = PaletteTavelin;
  // An element is used as it is, while a component is rendered here. Without an `Icon` the tile
  // stays empty.
  const drawing = isValidElement(Icon) ? Icon : Icon && <Icon />;
  return (
    <CustomLinearGradient
      colors={touchableIconOpen ? [white100, white100] : [startGradientColor, endGradientColor]}
      style={styles.tile}
    >
      {onPressIcon ? (
        <TouchableOpacity
          accessibilityRole="button"
          aria-label={label}
          aria-expanded={touchableIconOpen}
          onPress={onPressIcon}
          style={styles.column}
          testID={testID}
        >
          {drawing}
        </TouchableOpacity>
      ) : (
        <View style={styles.column}>{drawing}</View>
      )}
    </CustomLinearGradient>
  );
}

const styles = StyleSheet.create({
  tile: {
    height: '100%',
    borderTopLeftRadius: APPLIANCE_CARD_BORDER_RADIUS,
    borderBottomLeftRadius: APPLIANCE_CARD_BORDER_RADIUS,
    boxShadow: '0 1px 2px rgba(0, 0, 0, 0.1)',
  },
  column: { flex: 1, width: ICON_TILE_WIDTH, alignItems: 'center', justifyContent: 'center' },
});
