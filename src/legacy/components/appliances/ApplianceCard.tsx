/*
 * Lays out a list row on a shadowed card: an icon tile at the left, a name of up to two lines, and
 * the caller's mark at the right. The icon's props are gathered by the rest pattern and go to the
 * tile together. Whether the icon has its own press handler decides if the tile is handed to the
 * card as an overlay or drawn as part of its content.
 */
import type { ReactNode } from 'react';
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { i18n } from '@/texts/legacy';
import { Row } from '../Row';
import { Text } from '../Text';
import { PaletteTavelin, TextStyles } from '../theme';
import { ICON_TILE_WIDTH } from './constants';
import {
  type InteractableIconProps,
  InteractableIconWithGradient,
} from './InteractableIconWithGradient';
import { TouchableCardWithShadow } from './TouchableCardWithShadow';

export interface ApplianceCardProps extends InteractableIconProps {
  text?: string;
  width?: DimensionValue;
  height?: DimensionValue;
  /** The text is a name that the homeowner has typed. */
  isCustom?: boolean;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  onPressCard?: () => void;
  isTouchable?: boolean;
  /** Makes the card a checkbox for a screen reader. */
  isChecked?: boolean;
  /** Stands at the right end. */
  children?: ReactNode;
}

/** A row of a list to choose from: an icon tile, a name, and a mark. */
export function ApplianceCard({
  text = '',
  width = '100%',
  height = 64,
  isCustom,
  style,
  containerStyle,
  onPressCard,
  isTouchable = true,
  isChecked,
  children,
  testID,
  ...icon
}: ApplianceCardProps) {
  // Without an Icon this stays falsy, which leaves out both the tile and the extra padding of the
  // name. The test id is derived, so 'fridge' gives 'fridge-interactable-icon', and stays unset
  // when the card has none.
  const tile = icon.Icon && (
    <View style={styles.tile}>
      <InteractableIconWithGradient
        {...icon}
        label={i18n.t('common.spokenNames.changeIcon', { name: text })}
        testID={testID && `${testID}-interactable-icon`}
      />
    </View>
  );
  // The two conditions on onPressIcon exclude each other, so the tile is passed in one place only.
  return (
    <TouchableCardWithShadow
      height={height}
      width={width}
      shadowStyle={style}
      containerStyle={containerStyle}
      onPressButton={onPressCard}
      isTouchable={isTouchable}
      isChecked={isChecked}
      overlay={icon.onPressIcon && tile}
      testID={testID}
    >
      {!icon.onPressIcon && tile}
      <Row alignItems="center" justifyContent="space-between" style={styles.row}>
        <View style={[styles.name, !!tile && styles.besideTile]}>
          <Text
            adjustsFontSizeToFit={false}
            numberOfLines={2}
            style={[styles.text, isCustom && styles.custom]}
          >
            {text}
          </Text>
        </View>
        {children}
      </Row>
    </TouchableCardWithShadow>
  );
}

/**
 * The tile is positioned absolutely and takes no room in the row, so the name clears it by a
 * padding of the tile's width plus the usual 16.
 */
const styles = StyleSheet.create({
  tile: { position: 'absolute', top: 0, bottom: 0, left: 0 },
  row: { flex: 1 },
  name: { flex: 1, paddingLeft: 16 },
  besideTile: { paddingLeft: ICON_TILE_WIDTH + 16 },
  text: { ...TextStyles.body, color: PaletteTavelin.white100 },
  custom: { fontStyle: 'italic' },
});
