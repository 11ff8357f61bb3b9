import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { Text } from '../Text';
import { PaletteTavelin, TextStyles } from '../theme';

export interface InformationCardProps {
  text: string;
  disabled?: boolean;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** One fact about the home's equipment. */
export function InformationCard({
  text,
  disabled = false,
  onPress,
  containerStyle,
  testID,
}: InformationCardProps) {
  const Box = disabled ? View : TouchableOpacity;
  return (
    <Box
      {...(!disabled && { role: 'button', onPress })}
      style={[styles.card, containerStyle]}
      testID={testID}
    >
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </Box>
  );
}

interface InformationCardGroupProps {
  cards: InformationCardProps[];
  groupTitle?: string;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

export function InformationCardGroup({
  cards,
  groupTitle,
  containerStyle,
  titleStyle,
}: InformationCardGroupProps) {
  return (
    <View style={containerStyle}>
      {!!groupTitle && (
        <Text role="heading" style={[styles.title, titleStyle]}>
          {groupTitle}
        </Text>
      )}
      {cards.map((card) => (
        <InformationCard key={card.text} {...card} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { ...TextStyles.label, marginBottom: 12, color: PaletteTavelin.white100 },
  card: {
    height: 72,
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
  },
  text: { ...TextStyles.body, color: PaletteTavelin.white100 },
});
