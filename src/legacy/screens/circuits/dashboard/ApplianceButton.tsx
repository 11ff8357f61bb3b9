/*
 * Draws a wide, pressable tile with an inset shadow that holds an icon and, if there is one, a
 * name. It keeps no state and leaves the meaning of a press to the parent.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { InsetShadow } from '@/legacy/components/InsetShadow';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

interface ApplianceButtonProps {
  /**
   * A finished element such as `<CustomIcon />`, not a component, despite the capital letter. It
   * is rendered as it stands.
   */
  Icon: ReactNode;
  /**
   * Null, undefined and an empty string all leave the icon alone in the tile.
   */
  name?: string | null;
  onPress: () => void;
  disabled?: boolean;
  testID?: string;
}

/**
 * Shared by the shadow and the row inside it. If the two differed, the row's corners would no
 * longer follow the shadow's edge.
 */
const RADIUS = 9;

export const ApplianceButton = ({
  Icon,
  name,
  onPress,
  disabled = false,
  testID,
}: ApplianceButtonProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    activeOpacity={0.7}
    disabled={disabled}
    onPress={onPress}
    style={styles.button}
    testID={testID}
  >
    <InsetShadow
      height="100%"
      width="100%"
      xOffset={0}
      yOffset={1}
      borderRadius={RADIUS}
      enableInsetLightShadow
    >
      <Row alignItems="center" style={styles.row}>
        {Icon}
        {!!name && (
          <Text adjustsFontSizeToFit={false} numberOfLines={1} style={styles.name}>
            {name}
          </Text>
        )}
      </Row>
    </InsetShadow>
  </TouchableOpacity>
);

/**
 * The height is fixed, so the name is held to one line and to 80% of the row's width, and a longer
 * one is cut off.
 */
const styles = StyleSheet.create({
  button: { width: '100%', height: 63 },
  row: {
    flex: 1,
    paddingHorizontal: 20,
    borderRadius: RADIUS,
    backgroundColor: PaletteTavelin.black200,
  },
  name: {
    ...TextStyles.bodyLarge,
    maxWidth: '80%',
    marginLeft: 20,
    color: PaletteTavelin.white100,
  },
});
