/*
 * Shows the notification preferences of the signed-in user. The outer component waits for a user
 * id; Categories then loads the categories and after them the user's preferences, and shows a
 * failure, a spinner or the rows. The loaded list lives in Categories, and each row writes its own
 * change back into it through setCategories.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { showGenericErrorAlert } from '@/shell/alerts';
import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { useAppSelector } from '@/store/hooks';
import { isKindraEnabledOnAnyPanelSelector, userIdSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import {
  applyClientOmitNotificationCategoriesConditions,
  type CategoryRow,
  getNotificationCategories,
  getNotificationsData,
} from './categories';
import { useDevicePermissionNotice } from './devicePermission';
import { NotificationCategory } from './NotificationCategory';

/** Which kinds of push notification the account gets. */
export function Notifications() {
  const userId = useAppSelector(userIdSelector);
  useDevicePermissionNotice();
  // The empty dependency list sends the event once each time the screen is mounted, not on each
  // render.
  useEffect(() => {
    AnalyticsService.trackEvent(
      AnalyticsObject.ANNOUNCEMENT_CAMPAIGN_GOAL,
      AnalyticsAction.ACHIEVED,
      { campaign: 'Opt In/Out Announcement' },
    );
  }, []);
  // Without a user id no categories are drawn or loaded, so the alert is what tells the user. It
  // is checked again when the id changes.
  useEffect(() => {
    if (!userId) showGenericErrorAlert();
  }, [userId]);

  // Categories loads by itself only when it is mounted. Its key makes a new user id mount a new
  // one, so the rows of one user are never kept for the next.
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.column}>
      <Text style={styles.subtitle}>{i18n.t('screens.Notifications.subtitle')}</Text>
      {!!userId && <Categories key={userId} userId={userId} />}
    </ScrollView>
  );
}

/** Opens no alert, since the screen itself says that loading has failed. */
const reportFailedLoad = (error: Error) =>
  console.warn('The notification preferences could not be loaded', error);

function Categories({ userId }: { userId: string }) {
  const isKindraEnabled = useAppSelector(isKindraEnabledOnAnyPanelSelector);
  // Undefined until both requests have answered, and again after a failed load.
  const [categories, setCategories] = useState<CategoryRow[]>();
  const [hasFailed, setFailed] = useState(false);
  const load = async () => {
    // Cleared before the requests, so that trying again replaces the failure message with the
    // spinner.
    setFailed(false);
    const all = await getNotificationCategories(reportFailedLoad);
    // The second request needs the categories, so it is skipped if the first failed, and rows is
    // then undefined too. An empty list is truthy and counts as loaded: no rows are shown, and no
    // failure.
    const rows = all && (await getNotificationsData(userId, all, reportFailedLoad));
    setCategories(rows);
    setFailed(!rows);
  };
  // Lets the effect below call load with an empty dependency list, though load is a new function
  // on each render.
  const loadAtFirst = useEffectEvent(load);
  useEffect(() => void loadAtFirst(), []);

  // Must come before the test for categories, which are undefined after a failure as well and
  // would leave the spinner turning.
  if (hasFailed) {
    return <NotLoaded message={i18n.t('screens.Notifications.notLoaded')} onTryAgain={load} />;
  }
  if (!categories) {
    return (
      <View style={styles.middle}>
        <LoadingIndicator size={48} testID="notifications-loading-indicator" />
      </View>
    );
  }
  // The filter runs at each render and not at loading, so the rows follow a change of
  // isKindraEnabled without a new request, and the state keeps the full list.
  return applyClientOmitNotificationCategoriesConditions(categories, { isKindraEnabled }).map(
    (category) => (
      <NotificationCategory
        key={category.slug}
        userId={userId}
        category={category}
        setCategories={setCategories}
      />
    ),
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { flexGrow: 1, gap: 12, paddingHorizontal: 24, paddingTop: 16, paddingBottom: 40 },
  subtitle: {
    ...TextStyles.paragraph,
    marginBottom: 12,
    color: PaletteTavelin.gray600,
    textAlign: 'center',
  },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
