/*
 * Puts a status line with a colored dot under the label of an ArrowLinkListItem. One optional
 * string decides both the color and the text, and the remaining props go to the row unchanged.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';
import { ArrowLinkListItem, type ArrowLinkListItemProps } from './ArrowLinkListItem';

interface ConnectionListItemProps extends Omit<ArrowLinkListItemProps, 'children'> {
  /** The text for a connection that is up; without one the row says that it is down. */
  connection?: string;
}

export function ConnectionListItem({ connection, ...row }: ConnectionListItemProps) {
  // Truthiness decides here just as || does for the text below, so an empty string also gives the
  // red dot together with the disconnected text.
  const backgroundColor = connection ? PaletteTavelin.green200 : PaletteTavelin.red200;
  return (
    <ArrowLinkListItem {...row}>
      <View style={styles.line}>
        <View style={[styles.dot, { backgroundColor }]} />
        <Text numberOfLines={1} style={styles.status}>
          {connection || i18n.t('screens.PanelConnections.disconnectedState')}
        </Text>
      </View>
    </ArrowLinkListItem>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', columnGap: 8 },
  dot: { width: 7, height: 7, borderRadius: 3.5 },
  status: { ...TextStyles.body, flexShrink: 1, color: PaletteTavelin.gray600 },
});
