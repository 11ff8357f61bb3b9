/*
 * Draws one short text as a floating banner that fades in and out above the bottom of the screen.
 */
import { StyleSheet } from 'react-native';
import Animated, { FadeInDown, FadeOut } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';

export function ToastBanner({ text }: { text: string }) {
  const { bottom } = useSafeAreaInsets();
  // The offset is added to the safe area, so an inset of 34 puts the banner 146 points up. The
  // `status` role lets screen readers announce it without moving the focus.
  return (
    <Animated.View
      role="status"
      entering={FadeInDown.duration(200)}
      exiting={FadeOut.duration(200)}
      style={[styles.toast, { bottom: bottom + 112 }]}
    >
      <Text style={styles.text}>{text}</Text>
    </Animated.View>
  );
}

/**
 * Without `pointerEvents: 'none'` the banner would take touches meant for the screen beneath.
 */
const styles = StyleSheet.create({
  toast: {
    position: 'absolute',
    alignSelf: 'center',
    maxWidth: '80%',
    paddingHorizontal: 20,
    paddingVertical: 12,
    borderRadius: 24,
    backgroundColor: PaletteTavelin.white400,
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.4)',
    pointerEvents: 'none',
  },
  text: { color: PaletteTavelin.black1000, fontFamily: FontsTavelin.medium, fontSize: 14 },
});
