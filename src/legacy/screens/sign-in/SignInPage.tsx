/*
 * Provides the scrolling frame that forms put their fields into as `children`. It takes care of
 * the safe area, the status bar style, the back arrow and the logo, and moves the content when the
 * keyboard opens.
 */
import type { PropsWithChildren } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useKeyboardAnimation, useStatusBarStyle } from '@/shell/hooks';

interface SignInPageProps extends PropsWithChildren {
  hideBackButton?: boolean;
  /** The page rises by the keyboard's height plus this offset. */
  keyboardOffset?: number;
}

/** The light page of the forms around the sign-in: back arrow, logo and content. */
export function SignInPage({
  hideBackButton = false,
  keyboardOffset = 0,
  children,
}: SignInPageProps) {
  const { top, bottom } = useSafeAreaInsets();
  // A negative offset makes the content rise by less than the keyboard's height: a keyboard of 336
  // with an offset of -156 gives 180. Only the logo and the children move, since the bar with the
  // arrow lies outside the animated view.
  const aboveKeyboard = useKeyboardAnimation(keyboardOffset);
  useStatusBarStyle('dark-content');
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.column, { paddingTop: top, paddingBottom: bottom + 24 }]}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
    >
      <View style={styles.bar}>
        {!hideBackButton && <NavigationBackButton variant="dark" style={styles.back} />}
      </View>
      <Animated.View style={[styles.content, aboveKeyboard]}>
        <View style={styles.logo}>
          <CustomIcon
            iconKey={CustomIconKey.WEXO}
            color={PaletteTavelin.black1000}
            width={164}
            height={28}
          />
        </View>
        {children}
      </Animated.View>
    </ScrollView>
  );
}

/**
 * `bar` keeps its height of 56 even when the arrow is hidden, so the logo sits at the same place
 * on pages with and without it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: PaletteTavelin.white300 },
  column: { flexGrow: 1, paddingHorizontal: 24 },
  bar: { height: 56, justifyContent: 'center' },
  back: { marginLeft: 0, alignSelf: 'flex-start' },
  content: { flexGrow: 1 },
  logo: { alignItems: 'center', marginTop: 24, marginBottom: 48 },
});
