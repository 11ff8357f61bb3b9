import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { CustomIcon, type IconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';

interface TextIconProps {
  children: ReactNode;
  style?: StyleProp<TextStyle>;
  iconKey: IconKey;
  iconSize: number;
  iconStyle?: StyleProp<ViewStyle>;
}

const GAP = 4;
/** The height of small letters, as a share of the font's size. */
const X_HEIGHT = 0.5;

/** A text whose icon follows its last word, however it wraps. */
export function TextIcon({ children, style, iconKey, iconSize, iconStyle }: TextIconProps) {
  const { fontSize = 14 } = StyleSheet.flatten(style) ?? {};
  // The box stands on the baseline and is as high as the small letters.
  const letterBox = { width: GAP + iconSize, height: fontSize * X_HEIGHT };
  const centred = { left: GAP, top: (letterBox.height - iconSize) / 2 };
  return (
    <Text adjustsFontSizeToFit={false} style={style}>
      {children}
      <View style={letterBox}>
        <CustomIcon iconKey={iconKey} size={iconSize} style={[styles.icon, centred, iconStyle]} />
      </View>
    </Text>
  );
}

const styles = StyleSheet.create({ icon: { position: 'absolute' } });
