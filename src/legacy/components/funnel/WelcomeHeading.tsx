import { StyleSheet, View } from 'react-native';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { ARROW_SIZE, STEP_MARGIN } from './measures';

/** Opens the screen in front of a funnel: the way back, a large title and what it is about. */
export const WelcomeHeading = ({ title, subtitle }: { title: string; subtitle: string }) => (
  <>
    <View style={styles.titleRow}>
      <NavigationBackButton variant="light" size={ARROW_SIZE} style={styles.back} />
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
    </View>
    <Text style={styles.subtitle}>{subtitle}</Text>
  </>
);

/** The title and the text below it begin at the right of the back arrow. */
const INDENT = 16 + ARROW_SIZE + 17;

const styles = StyleSheet.create({
  titleRow: { flexDirection: 'row', columnGap: 17, paddingRight: STEP_MARGIN },
  back: { marginTop: 10 },
  title: {
    flexShrink: 1,
    fontFamily: FontsTavelin.semiBold,
    fontSize: 28,
    lineHeight: 34,
    color: PaletteTavelin.white100,
  },
  subtitle: {
    ...TextStyles.paragraph,
    marginTop: 16,
    marginHorizontal: INDENT,
    color: PaletteTavelin.white100,
  },
});
