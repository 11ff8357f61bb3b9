import * as Haptics from 'expo-haptics';

// A device without a motor stays still.
const ignore = () => {};

export const haptics = {
  selection: (): void => void Haptics.selectionAsync().catch(ignore),
  error: (): void =>
    void Haptics.notificationAsync(Haptics.NotificationFeedbackType.Error).catch(ignore),
  warning: (): void =>
    void Haptics.notificationAsync(Haptics.NotificationFeedbackType.Warning).catch(ignore),
  impact: (): void => void Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Light).catch(ignore),
};
