/*
 * A pressable line of text with an optional icon in front.
 */
import { StyleSheet } from 'react-native';
import { Icon, type IconName, Text, Touchable } from '@/ui-kit';

type Props = { label: string; icon?: IconName; onPress: () => void };

export const Link = ({ label, icon, onPress }: Props) => (
  <Touchable onPress={onPress} hitSlop={10} dims style={styles.row}>
    {icon && <Icon name={icon} size={24} color="primaryText" />}
    <Text variant="primaryContentLink" color="primaryText" flexShrink={1}>
      {label}
    </Text>
  </Touchable>
);

/**
 * `alignSelf` keeps the pressable area as wide as its content, while `maxWidth` and the label's
 * `flexShrink` make a long label wrap instead of overflowing.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    minHeight: 24,
    maxWidth: '100%',
  },
});
