/*
 * Lays out the live power diagram: the status sentence, a row of solar, grid and battery, the
 * panel and, below it, the home. PanelSources reads nothing from the store itself. Its parts
 * select their own values, so a poll that changes the solar figure redraws the solar tile and
 * leaves its neighbours alone. A source hands one measurement to both its SourceButton, which
 * prints it, and its FlowLine, which takes the speed of the light from it. Whether light runs,
 * which way and in which colours comes from the flow figures through flowAnimations.
 */
import { memo, type ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { useIsChargeUnknown } from '@/legacy/components/cards/useIsChargeUnknown';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import {
  navigateToQuantifiedHome,
  TabsQuantifiedHome,
} from '@/legacy/navigation/statisticsNavigation';
import { useAppSelector } from '@/store/hooks';
import { PanelState } from '@/store/onboarding';
import {
  buildingHasSolarSelector,
  buildingHasStorageSelector,
  buildingNameSelector,
  finishedFirstDataLoadSelector,
  isMostUpstreamPanelOffGridSelector,
  isNotificationBannerDisplayedSelector,
  mostUpstreamPanelStateSelector,
  multiPanelsLengthSelector,
  remainingBatteryPercentageSelector,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import { getPanelStatusText } from '../panelStatus';
import { ANIMATED_TEXT_HEIGHT, AnimatedText } from './AnimatedText';
import { FlowLine } from './FlowLine';
import {
  getBatteryAnimation,
  getGridAnimation,
  getHomeAnimation,
  getSolarAnimation,
} from './flowAnimations';
import { flowLines } from './flowLines';
import { PanelPicture } from './PanelPicture';
import { SourceButton, SpecialIconKeys } from './SourceButton';

const colors = {
  solar: { activeColor: PaletteTavelin.yellow100 },
  grid: { activeColor: PaletteTavelin.purple100 },
  battery: { activeColor: PaletteTavelin.blue800 },
  home: { activeColor: PaletteTavelin.blue700 },
};

/**
 * The colour tells whether the source is active, not whether power flows. An active source at rest
 * keeps its own colour, which FlowLine then draws fainter because it gets no animation.
 */
const lineColor = ({ activeColor }: { activeColor: string }, isActive: boolean): string =>
  isActive ? activeColor : PaletteTavelin.gray1600;

/** Where the home's power comes from and where it goes, live. */
export const PanelSources = memo(function PanelSources({
  style,
}: {
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <View style={[styles.card, style]}>
      <StatusLine />
      <View style={styles.sources}>
        <SolarSource />
        <GridSource />
        <BatterySource />
      </View>
      <Panel />
      <HomeSource />
    </View>
  );
});

function StatusLine() {
  const finishedFirstDataLoad = useAppSelector(finishedFirstDataLoadSelector);
  // Applies once the first data is there. The whole block is then left out, height included, and
  // the diagram moves up.
  const isHidden = useAppSelector(isNotificationBannerDisplayedSelector);
  // The sentence is built inside the selector, so the component renders again when the words
  // change and not at each new reading. A building without a name gets no sentence.
  const text = useAppSelector((state) => {
    const { solar, grid, battery, buildingConnection } = state.building;
    return buildingNameSelector(state)
      ? getPanelStatusText(solar, grid, battery, buildingConnection)
      : '';
  });
  // The placeholder sits in a box of the same height as the sentence, so nothing jumps when the
  // first data arrives.
  if (!finishedFirstDataLoad) {
    return (
      <View style={styles.status}>
        <Skeleton width={192} height={8} borderRadius={4} />
      </View>
    );
  }
  // Without a sentence its place stays empty, so that the diagram below doesn't move.
  return (
    !isHidden && <View style={styles.status}>{text !== '' && <AnimatedText text={text} />}</View>
  );
}

function SolarSource() {
  const hasSolar = useAppSelector(buildingHasSolarSelector);
  const measurement = useAppSelector((state) => state.building.solar?.latestMeasurement);
  // The result is one of the shared constants in flowAnimations or undefined. Equal choices are
  // therefore the same object, and neither the selector nor the memoized FlowLine sees a change.
  // At 4200 W, light runs towards the panel at 62 points per second: the square root of 0.42 is
  // about 0.65, which gives 14 + 48 after rounding to steps of 8.
  const animation = useAppSelector((state) => getSolarAnimation(state.building.solar, hasSolar));
  return (
    <View>
      <SourceButton
        tabsQuantifiedHome={TabsQuantifiedHome.SOLAR}
        icon={CustomIconKey.SOLAR}
        measurement={measurement}
        active={hasSolar}
        colors={colors.solar}
      />
      <View style={styles.solarLine}>
        <FlowLine
          line={flowLines.solar}
          color={lineColor(colors.solar, hasSolar)}
          animation={animation}
          watts={measurement?.value ?? 0}
        />
      </View>
    </View>
  );
}

/**
 * The grid's tile has three looks. On the grid with a reading it shows its power, islanded it
 * shows the word for off, and otherwise it has no figure once the first data has loaded.
 */
function GridSource() {
  const panelState = useAppSelector(mostUpstreamPanelStateSelector);
  const measurement = useAppSelector((state) => state.building.grid?.latestMeasurement);
  // Being off the grid wins over the flow figures, so a reading left from before an outage lights
  // nothing.
  const animation = useAppSelector((state) =>
    getGridAnimation(state.building.grid, isMostUpstreamPanelOffGridSelector(state)),
  );
  // Tests that a reading exists, not that it is above zero: the measurement is an object, so 0 W
  // still counts as active.
  const isActive = Boolean(measurement) && panelState === PanelState.ON_GRID;
  return (
    <View>
      <SourceButton
        tabsQuantifiedHome={TabsQuantifiedHome.GRID}
        icon={CustomIconKey.GRID}
        measurement={measurement}
        active={isActive}
        forceOff={panelState === PanelState.ISLANDED}
        colors={colors.grid}
      />
      <FlowLine
        line={flowLines.grid}
        color={lineColor(colors.grid, isActive)}
        animation={animation}
        watts={measurement?.value ?? 0}
      />
    </View>
  );
}

function BatterySource() {
  const hasStorage = useAppSelector(buildingHasStorageSelector);
  // This figure may be negative, such as -1500. Both the button and the line's speed use its
  // absolute value, and the direction comes from the separate charging and discharging figures
  // instead.
  const measurement = useAppSelector((state) => state.building.battery?.latestMeasurementPower);
  const percentage = useAppSelector(remainingBatteryPercentageSelector);
  // An unknown charge takes away the percentage and empties the gauge, but the tile stays active
  // and goes on showing its power.
  const isChargeUnknown = useIsChargeUnknown();
  const animation = useAppSelector((state) =>
    getBatteryAnimation(state.building.battery, hasStorage),
  );
  return (
    <View>
      <SourceButton
        tabsQuantifiedHome={TabsQuantifiedHome.BATTERY}
        icon={SpecialIconKeys.BATTERY}
        measurement={measurement}
        batteryPercentage={percentage}
        noBatteryEstimation={isChargeUnknown}
        active={hasStorage}
        colors={colors.battery}
      />
      <View style={styles.batteryLine}>
        <FlowLine
          line={flowLines.battery}
          color={lineColor(colors.battery, hasStorage)}
          animation={animation}
          watts={measurement?.value ?? 0}
        />
      </View>
    </View>
  );
}

/**
 * No selector says whether there is a home, so having a reading is what makes this tile active.
 * The line comes before the button here because the home sits below the panel, and 'source' in its
 * animation means towards the home.
 */
function HomeSource() {
  const measurement = useAppSelector(
    (state) => state.building.buildingConnection?.latestMeasurement,
  );
  const animation = useAppSelector((state) => getHomeAnimation(state.building.buildingConnection));
  return (
    <View style={styles.home}>
      <FlowLine
        line={flowLines.home}
        color={lineColor(colors.home, Boolean(measurement))}
        animation={animation}
        watts={measurement?.value ?? 0}
      />
      <SourceButton
        tabsQuantifiedHome={TabsQuantifiedHome.HOME}
        icon={CustomIconKey.HOME}
        measurement={measurement}
        active={Boolean(measurement)}
        colors={colors.home}
      />
    </View>
  );
}

function Panel() {
  const finishedFirstDataLoad = useAppSelector(finishedFirstDataLoadSelector);
  // The count is shown from two panels up; a single panel has no badge.
  const panels = useAppSelector(multiPanelsLengthSelector);
  return (
    <View style={styles.panel}>
      <Pressable
        role="button"
        disabled={!finishedFirstDataLoad}
        onPress={() => navigateToQuantifiedHome()}
        aria-label={i18n.t('screens.Flow.homeStats.link')}
        testID="panel-picture"
      >
        <PanelPicture />
        {panels > 1 && <PanelCount>{i18n.t('screens.Flow.xPanels', { panels })}</PanelCount>}
      </Pressable>
    </View>
  );
}

const PanelCount = ({ children }: { children: ReactNode }) => (
  <View style={styles.badge}>
    <Text style={styles.badgeText}>{children}</Text>
  </View>
);

/**
 * The row of sources is at least 300 wide because it holds three buttons of 100. The offsets of
 * the solar and battery lines shift the drawing towards the middle without changing the layout
 * around it. The badge hangs half over the picture's right edge (30 wide, 15 outside) and is
 * centred on its height of 200: 75 + 50 / 2 = 100.
 */
const styles = StyleSheet.create({
  card: { width: '100%' },
  status: {
    height: ANIMATED_TEXT_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 6,
  },
  sources: {
    flexDirection: 'row',
    width: '100%',
    minWidth: 300,
    maxWidth: 340,
    alignSelf: 'center',
    justifyContent: 'space-between',
    marginTop: 10,
  },
  solarLine: { left: 35 },
  batteryLine: { left: -32 },
  // The area is higher than the picture, so the lines have to reach into it to meet the picture.
  panel: { height: 210, marginVertical: -5, alignItems: 'center', justifyContent: 'center' },
  home: { alignSelf: 'center' },
  badge: {
    position: 'absolute',
    top: 75,
    right: -15,
    width: 30,
    height: 50,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PaletteTavelin.black100,
  },
  badgeText: { color: PaletteTavelin.white100, fontFamily: FontsTavelin.medium },
});
