/*
 * Draws one preference row and carries out its change. A press saves the opposite preference,
 * counts it for analytics if it was saved, reads the preference again and puts the result into the
 * parent's list. The row keeps no copy of the preference, so the switch follows the category that
 * comes back down from that list.
 */
import type { Dispatch, SetStateAction } from 'react';
import { StyleSheet, View } from 'react-native';
import { emptyCallback } from '@/core/utilities';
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
  /**
   * The setter of the list that all rows share. The list is undefined until it has loaded, which
   * the update below passes through unchanged.
   */
  setCategories: Dispatch<SetStateAction<CategoryRow[] | undefined>>;
}

/** One kind of notification. Its switch moves only when the service has confirmed the new preference. */
export function NotificationCategory(props: NotificationCategoryProps) {
  const { userId, category, setCategories } = props;
  const { slug, title, description, optOutAllowed, notificationPreference } = category;

  const [switchOver, loading] = useBusyAction(async () => {
    // Gives undefined if the saving failed, so only saved changes are tracked.
    const preference = await setNotificationState(category, userId);
    if (preference) trackOptInOutUserInteractionEvent(slug, preference);
    // Reads the preference after a failure too: it may have been saved, and only the answer lost.
    const answer = await getNotificationsData(userId, [category], emptyCallback);
    // Used only if the second reading fails: the new preference if the saving was confirmed, the
    // old one otherwise. A row at OPT_IN whose change is saved but cannot be read again thus shows
    // OPT_OUT.
    const notificationPreference = preference ?? category.notificationPreference;
    // Only this category was asked for, so its row is the first and only one in the answer.
    const saved = answer?.[0] ?? { ...category, notificationPreference };
    // Changes only this row: the answer may be older than the last change of another row.
    setCategories((shown) => shown?.map((row) => (row.slug === slug ? saved : row)));
  });

  // A missing preference shows as off, like OPT_OUT. Where opting out is not allowed, the switch
  // is disabled and gets no handler either, whatever the preference is.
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
