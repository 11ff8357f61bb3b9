/*
 * Lays out the main screen of a home as one scrolling list, with the chat's browser beside it.
 * Selectors from the store decide which cards appear, and the first data load decides whether
 * parts show placeholders or real content. Hooks without a result attach the screen's behaviour,
 * such as the status bar, the back button, scrolling to the top and the updates. The name and the
 * battery cards are components of their own that read the store themselves.
 */
import { useDeferredValue, useRef } from 'react';
import { Platform, type ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { SafeAreaView } from 'react-native-safe-area-context';
import { LDFlags } from '@/core/featureFlags';
import { BatteryBackup } from '@/legacy/components/cards/BatteryBackup';
import { BatteryDetailsCard } from '@/legacy/components/cards/BatteryDetailsCard';
import { OrderedSpacesCard } from '@/legacy/components/cards/OrderedSpacesCard';
import { EmbeddedBrowser } from '@/legacy/components/EmbeddedBrowser';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useDemoModeOnScroll } from '@/legacy/navigation/demoModeBannerContext';
import { DROPLET_HEIGHT } from '@/legacy/navigation/droplet';
import { useBackHandler, useLaunchDarklyFlags, useStatusBarStyle } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import {
  buildingHasSolarSelector,
  buildingHasStorageSelector,
  buildingHasWexoDriveSelector,
  buildingNameSelector,
  finishedFirstDataLoadSelector,
  isDemoModeSelector,
  remainingTotalBatteryTimeSelector,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import { ApplianceMonitoringFlowCard } from './appliance-monitoring/ApplianceMonitoringFlowCard';
import { useWexoChat } from './assistant-chat/useWexoChat';
import { WexoChatLaunchBanner } from './assistant-chat/WexoChatLaunchBanner';
import { WexoChatWebViewHeader } from './assistant-chat/WexoChatWebViewHeader';
import { FlowNotificationBanner } from './banners/FlowNotificationBanner';
import { PanelSources } from './power-flow/PanelSources';
import { CarbonAvoided, GridStatistics, HomeStatistics } from './StatisticsCards';
import { useHomeUpdates } from './useHomeUpdates';
import { useScrollToTopFlow } from './useScrollToTopFlow';
import { WexoDriveFlowCard } from './WexoDriveFlowCard';

/**
 * The distance above the first item outside demo mode; Flow adds the height of the droplet to it
 * in demo mode.
 */
export const MAIN_CONTAINER_PADDING_TOP = 30;

/** The home right now: where its power comes from, what uses it, and how long the battery would last. */
export function Flow() {
  // Shared by the list and useScrollToTopFlow. It is typed as the plain ScrollView, which is why
  // it needs a cast where the animated one takes it.
  const list = useRef<ScrollView>(null);
  const onScroll = useDemoModeOnScroll();
  const isDemoMode = useAppSelector(isDemoModeSelector);
  // In demo mode the content starts lower by DROPLET_HEIGHT, which leaves room for the banner over
  // the list.
  const paddingTop = MAIN_CONTAINER_PADDING_TOP + (isDemoMode ? DROPLET_HEIGHT : 0);

  // Until it is true, the notification banner is left out and the list itself can take the
  // keyboard focus.
  const finishedFirstDataLoad = useAppSelector(finishedFirstDataLoadSelector);
  // The live figures come first. What lies further down may follow a moment later.
  const hasWexoDrive = useDeferredValue(useAppSelector(buildingHasWexoDriveSelector));
  // When a selector's answer changes, React first renders with the old one and then again, at
  // lower priority, with the new one. If storage turns from false to true, the battery cards are
  // thus missing from the first of these renders and mounted by the second. On the very first
  // render there is no older value, so the current one is used at once.
  const hasStorage = useDeferredValue(useAppSelector(buildingHasStorageSelector));
  const hasSolar = useDeferredValue(useAppSelector(buildingHasSolarSelector));
  // With the flag off the card isn't mounted at all, so none of its hooks run.
  const { ENABLE_APPLIANCE_MONITORING_BETA_PROGRAM } = useLaunchDarklyFlags([
    LDFlags.ENABLE_APPLIANCE_MONITORING_BETA_PROGRAM,
  ]);
  // The ref and openWexoChat come from the same hook, so the browser below has to receive this
  // very ref for the banner's press to reach it.
  const { showWexoChatBanner, wexoChatWebViewRef, openWexoChat } = useWexoChat();

  useStatusBarStyle('light-content');
  // True on Android alone; iOS has no system back button to handle.
  useBackHandler(Platform.OS === 'android');
  useScrollToTopFlow(list);
  useHomeUpdates();

  // The browser is a sibling of the list, so it doesn't scroll along. It is rendered whether or
  // not the banner shows, which keeps its ref attached. In the list, the statistics of the home
  // and the grid appear for every home, while the cards for the charger, the battery and the
  // avoided carbon depend on the equipment.
  return (
    <SafeAreaView edges={['top']} style={styles.screen}>
      <Animated.ScrollView
        ref={list as never}
        onScroll={onScroll}
        scrollEventThrottle={16}
        bounces={false}
        overScrollMode="never"
        // Lets the keyboard scroll the list while nothing in it can be focused.
        tabIndex={finishedFirstDataLoad ? undefined : 0}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingTop }]}
      >
        {showWexoChatBanner && (
          <View style={styles.chat}>
            <WexoChatLaunchBanner
              label={i18n.t('screens.Flow.wexoChat.title')}
              showArrowIcon
              onPress={openWexoChat}
            />
          </View>
        )}
        <HomeName />
        {finishedFirstDataLoad && <FlowNotificationBanner />}
        <PanelSources />
        <View style={styles.cards}>
          <OrderedSpacesCard />
          {ENABLE_APPLIANCE_MONITORING_BETA_PROGRAM && <ApplianceMonitoringFlowCard />}
          {hasWexoDrive && <WexoDriveFlowCard />}
          {hasStorage && <BatteryCards />}
          <HomeStatistics />
          {hasSolar && <CarbonAvoided />}
          <GridStatistics />
        </View>
      </Animated.ScrollView>
      <EmbeddedBrowser
        ref={wexoChatWebViewRef}
        name={i18n.t('screens.Flow.wexoChat.title')}
        header={WexoChatWebViewHeader}
        containerStyle={{ backgroundColor: PaletteTavelin.black1100 }}
        keepsInside
      />
    </SafeAreaView>
  );
}

/**
 * The placeholder takes as much height as the name, so nothing below jumps when the data arrives:
 * 8 above, 8 for the bar and 20 below make 36, just like a line of 24 with a margin of 12. A name
 * that needed a second line would break this, hence the limit to one.
 */
function HomeName() {
  const finishedFirstDataLoad = useAppSelector(finishedFirstDataLoadSelector);
  const name = useAppSelector(buildingNameSelector);
  return finishedFirstDataLoad ? (
    <Text role="heading" numberOfLines={1} style={styles.name}>
      {name}
    </Text>
  ) : (
    <Skeleton width={192} height={8} borderRadius={4} containerStyle={styles.namePlaceholder} />
  );
}

/**
 * As a separate component it subscribes to the remaining battery time just while it is mounted, so
 * homes without storage don't, and a new time re-renders these two cards instead of the whole
 * screen.
 */
function BatteryCards() {
  const finishedFirstDataLoad = useAppSelector(finishedFirstDataLoadSelector);
  const { totalTimeRemaining, lowPriorityTimeRemaining } = useAppSelector(
    remainingTotalBatteryTimeSelector,
  );
  // The backup card is drawn before the first load has finished, but neither it nor its link
  // reacts to touch until then.
  return (
    <>
      <BatteryDetailsCard showTitle isCardTouchable hasArrowLink />
      <BatteryBackup
        title={i18n.t('screens.Flow.howMuchBackup')}
        highPriorityTime={totalTimeRemaining}
        lowPriorityTime={lowPriorityTimeRemaining}
        isCardTouchable={finishedFirstDataLoad}
        isLinkTouchable={finishedFirstDataLoad}
      />
    </>
  );
}

/**
 * The sizes of name and namePlaceholder belong together; change one and the other has to follow.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  content: { paddingHorizontal: 20, paddingBottom: 30 },
  chat: { marginBottom: 36 },
  cards: { marginTop: 20 },
  name: {
    ...TextStyles.titleSmall,
    color: PaletteTavelin.white100,
    lineHeight: 24,
    textAlign: 'center',
    marginBottom: 12,
  },
  namePlaceholder: { alignSelf: 'center', marginTop: 8, marginBottom: 20 },
});
