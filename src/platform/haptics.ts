import * as Haptics from 'expo-haptics';
import { Platform } from 'react-native';

// A device without a motor stays still.
const ignore = () => {};

export const haptics = {
  selection: (): void => void Haptics.selectionAsync().catch(ignore),
  error: (): void =>
    void Haptics.notificationAsync(Haptics.NotificationFeedbackType.Error).catch(ignore),
  warning: (): void =>
    void Haptics.notificationAsync(Haptics.NotificationFeedbackType.Warning).catch(ignore),
  /** A slider's step. On Android it follows the system's vibration setting, which the others ignore. */
  notch: (): void =>
    void (
      Platform.OS === 'android'
        ? Haptics.performAndroidHapticsAsync(Haptics.AndroidHaptics.Context_Click)
        : Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Medium)
    ).catch(ignore),
  impactMedium: (): void =>
    void Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Medium).catch(ignore),
  impact: (): void => void Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Light).catch(ignore),
};

/**
 * Marks that a home opens, or that a simulated one couldn't. Android's pattern is so short that it
 * is played twice.
 */
export function loginHapticResponse(): void {
  haptics.error();
  if (Platform.OS === 'android') setTimeout(haptics.error, 150);
}
