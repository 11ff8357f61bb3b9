/*
 * Lays out a full screen with a scrolling part above and buttons below. The backdrop is rendered
 * first, so what follows is drawn over it. Back arrow, title, subtitle and picture scroll together
 * when large text makes them too tall, while the buttons stay outside the ScrollView and remain in
 * view.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { ARROW_SIZE, STEP_MARGIN } from './measures';

interface WelcomeScreenProps {
  title: string;
  subtitle: string;
  /** Lies behind everything. */
  backdrop?: ReactNode;
  /**
   * Stands in the scrolling content, which grows to at least the height of the visible area. A
   * picture with flex: 1 therefore gets the space that the texts leave.
   */
  picture?: ReactNode;
  /** The buttons at the bottom. */
  children: ReactNode;
}

/** The screen before a funnel's first step: back arrow, large title, what it is about and a picture. */
export function WelcomeScreen({
  title,
  subtitle,
  backdrop,
  picture,
  children,
}: WelcomeScreenProps) {
  // The screen pads itself by the insets, with 40 more at the top and 32 at the bottom. A top
  // inset of 47 gives a padding of 87.
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top + 40, paddingBottom: bottom + 32 }]}>
      {backdrop}
      <ScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        <View style={styles.titleRow}>
          <NavigationBackButton variant="light" size={ARROW_SIZE} style={styles.back} />
          <Text role="heading" maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.title}>
            {title}
          </Text>
        </View>
        <Text style={styles.subtitle}>{subtitle}</Text>
        {picture}
      </ScrollView>
      <View style={styles.buttons}>{children}</View>
    </View>
  );
}

/** The title and the text below it begin at the right of the back arrow. */
const INDENT = 16 + ARROW_SIZE + 17;

/**
 * The subtitle's margin of 16 + 15 + 17 = 48 has to follow the arrow's size and the title row's
 * gap of 17. If one of them changes alone, the title and subtitle no longer line up.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  content: { flexGrow: 1 },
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
  buttons: { marginHorizontal: STEP_MARGIN },
});
