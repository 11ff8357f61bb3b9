import { StyleSheet } from 'react-native';
import { Text } from './Text';
import { FontsTavelin, PaletteTavelin } from './theme';

/** The large title at the top of a screen's content. */
export const Header = ({ title }: { title: string }) => (
  <Text role="heading" allowFontScaling={false} style={styles.title}>
    {title}
  </Text>
);

const styles = StyleSheet.create({
  title: {
    marginTop: 24,
    marginBottom: 12,
    color: PaletteTavelin.white100,
    fontFamily: FontsTavelin.semiBold,
    fontSize: 28,
    lineHeight: 34,
  },
});
