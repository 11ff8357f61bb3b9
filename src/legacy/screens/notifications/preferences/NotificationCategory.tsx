import { StyleSheet, View } from 'react-native';
import { ButtonSwitch } from '@/legacy/components/ButtonSwitch';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useBusyAction } from '@/shell/hooks';
import { NotificationPreference } from '@/store/schemaEnums';
import {
  type CategoryRow,
  getNotificationsData,
  setNotificationState,
  trackOptInOutUserInteractionEvent,
} from './categories';

interface NotificationCategoryProps {
  userId: string;
  category: CategoryRow;
  categories: readonly CategoryRow[];
  setCategories: (categories: CategoryRow[]) => void;
}

/** One kind of notification. Its switch moves only when the server tells the new preference. */
export function NotificationCategory(props: NotificationCategoryProps) {
  const { userId, category, categories, setCategories } = props;
  const { slug, title, description, optOutAllowed, notificationPreference } = category;

  const [switchOver, loading] = useBusyAction(async () => {
    const preference = await setNotificationState(category, userId);
    if (!preference) return;
    trackOptInOutUserInteractionEvent(slug, preference);
    const rows = await getNotificationsData(userId, categories);
    if (rows) setCategories(rows);
  });

  return (
    <View style={styles.card}>
      <View style={styles.words}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.description}>{description}</Text>
      </View>
      <ButtonSwitch
        name={title ?? undefined}
        active={notificationPreference === NotificationPreference.OPT_IN}
        offColor={PaletteTavelin.red100}
        disabled={!optOutAllowed}
        loading={loading}
        onSwitch={optOutAllowed ? () => switchOver() : undefined}
        testID={`notification-category-${slug}`}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 20,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
  },
  words: { flex: 1, gap: 4 },
  title: { ...TextStyles.labelLarge, color: PaletteTavelin.white100 },
  description: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
});
