/*
 * Shows the home's chargers in a carousel, with charge options, a statistics link and the time of
 * the last reading below. The route parameters hold the choice: a swipe writes an id into them,
 * useShownCharger turns that into an index and an id, and these flow back to the carousel and the
 * options. The count of vehicle updates and the function that opens the browser go into the error
 * banner hook. The callbacks it returns are handed to the browser component.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { ArrowLink } from '@/legacy/components/cards/ArrowLink';
import { WexoDriveChargeOptions } from '@/legacy/components/charge-modes/WexoDriveChargeOptions';
import {
  WexoDriveAvatar,
  type WexoDriveAvatarHandle,
} from '@/legacy/components/charger-avatar/WexoDriveAvatar';
import { useEmbeddedBrowser } from '@/legacy/components/EmbeddedBrowser';
import { PaletteTavelin } from '@/legacy/components/theme';
import { SmartcarBrowser } from '@/legacy/components/vehicle-connection/SmartcarBrowser';
import { navigateToCircuit } from '@/legacy/navigation/circuitNavigation';
import { TabsQuantifiedHome } from '@/legacy/navigation/statisticsNavigation';
import { useRouteParams } from '@/shell/hooks';
import { navigateTo } from '@/shell/navigateTo';
import type { AppScreenParams } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import type { RootState } from '@/store';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  availableWexoDrivesSelector,
  isMultiDriveSimulatedWexoHomeSelector,
  newWexoDriveBannerDataSelector,
} from '@/store/selectors';
import { addWexoDriveToBannerBlacklist } from '@/store/wexoDrive';
import { i18n } from '@/texts/legacy';
import { LastUpdated } from './LastUpdated';
import { useChargerUpdates } from './useChargerUpdates';
import { useSmartCarErrorBanner } from './useSmartCarErrorBanner';

/** The home's chargers, and the ways in which the one that is shown can charge. */
export function Drive() {
  const { hardwareId, index } = useShownCharger();
  const vehicleUpdates = useChargerUpdates();
  const [browser, { openBrowser }] = useEmbeddedBrowser();
  // Comes after the two hooks above because it takes their results. The growing count is what
  // brings a dismissed banner back while the error lasts.
  const repairAnswers = useSmartCarErrorBanner(hardwareId, openBrowser, vehicleUpdates);
  useDismissNewChargerBanner();
  return (
    <View style={styles.screen} testID="drive-page">
      <SmartcarBrowser ref={browser} {...repairAnswers} />
      <ScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        <Chargers index={index} />
        <View style={styles.options}>
          <WexoDriveChargeOptions hardwareId={hardwareId} />
          <StatisticsLink />
          <LastUpdated hardwareId={hardwareId} />
        </View>
      </ScrollView>
    </View>
  );
}

/** Only the route decides which charger is shown, so that picture and charge options always agree. */
function useShownCharger() {
  const { hardwareId: named, initialAvatarIndex = 0 } = useRouteParams(Routes.DRIVE);
  // Tries the charger named in the route, then the initial index if a charger exists there, then
  // the first. With two chargers, an unknown id and an initial index of 5, the result is 0.
  const index = useAppSelector((state) => {
    const chargers = availableWexoDrivesSelector(state) ?? [];
    const found = chargers.findIndex(({ hardwareId }) => hardwareId === named);
    if (found >= 0) return found;
    return chargers[initialAvatarIndex] ? initialAvatarIndex : 0;
  });
  // Index and id are selected separately because each is a plain value; an object built in a
  // selector would be new on each call and cause needless renders. With no chargers the id is '',
  // for which the banner hook shows nothing.
  const hardwareId = useAppSelector(
    (state) => availableWexoDrivesSelector(state)?.[index]?.hardwareId ?? '',
  );
  return { hardwareId, index };
}

/** Ends the home screen's banner about a new charger, which the user has now seen. */
function useDismissNewChargerBanner() {
  // Reads the store directly instead of subscribing, so the check happens when the screen mounts
  // and a later banner is not dismissed by it.
  const { dispatch, getState } = useStore<RootState>();
  useEffect(() => {
    const banner = newWexoDriveBannerDataSelector(getState());
    if (banner) dispatch(addWexoDriveToBannerBlacklist(banner.hardwareId));
  }, [dispatch, getState]);
}

/**
 * A finished swipe doesn't change the index here. It sets the route parameter, and the new index
 * then arrives from the parent. setParams merges, so an initial index stays in the route as the
 * fallback. A press on a charger without a spaceId does nothing.
 */
function Chargers({ index }: { index: number }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<StackNavigationProp<AppScreenParams, typeof Routes.DRIVE>>();
  const carousel = useRef<WexoDriveAvatarHandle>(null);
  // Runs on mount and on each change of index, so that the pagination also follows a charger that
  // was chosen through the route and not by a swipe.
  useEffect(() => carousel.current?.setPaginationIndex(index), [index]);
  return (
    <WexoDriveAvatar
      ref={carousel}
      avatarIndex={index}
      currentRoute={Routes.DRIVE}
      onEndSwipe={({ hardwareId }) => navigation.setParams({ hardwareId })}
      onPressHandler={({ spaceId }) =>
        spaceId && navigateToCircuit(dispatch, spaceId, { checkCharger: true })
      }
    />
  );
}

function StatisticsLink() {
  const hasStatistics = useAppSelector(isMultiDriveSimulatedWexoHomeSelector);
  if (!hasStatistics) return null;
  return (
    <ArrowLink
      text={i18n.t('screens.WexoDrive2_3_X.DriveScreen.statsLink')}
      isLinkTouchable
      navigateTo={navigateTo(Routes.QUANTIFIED_HOME, { active: TabsQuantifiedHome.DRIVE })}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  content: { paddingTop: 16, paddingBottom: 24 },
  options: { paddingHorizontal: 20 },
});
