/*
 * Shows the energy history of one subject: a period selector, the window's date with its arrows,
 * the chart and, for some routes, a download button and the split by origin. The route gives the
 * subject and the options, and `useHistoryPages` gives the page to show and the functions to move
 * and refresh. The chart writes its cursor into a shared index and a held flag, and the date and
 * the origin bars read both, so the three always describe the same bar.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { PeriodSelector } from '@/legacy/components/cards/PeriodSelector';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin } from '@/legacy/components/theme';
import type { DiveDeeperVariants } from '@/legacy/navigation/historyNavigation';
import { PullToRefresh } from '@/platform/PullToRefresh';
import { useStatusBarStyle } from '@/shell/hooks';
import { TimePeriods } from '@/store/enums';
import { i18n } from '@/texts/legacy';
import { DateSelector, type DateSelectorProps } from './DateSelector';
import { DiveDeeperCardBars } from './DiveDeeperCardBars';
import { DiveDeeperSkeleton } from './DiveDeeperSkeleton';
import { DownloadButton } from './DownloadButton';
import { HistoryChart } from './HistoryChart';
import { getOriginBars } from './originBars';
import type { HistoryPage } from './pages';
import type { HistorySubject } from './queries';
import { styles } from './styles';
import { useHistoryPages } from './useHistoryPages';
import { type HistoryRoute, useHistoryRoute } from './useHistoryRoute';
import { DiveDeeperBarChartsTitle } from './variants';
import { createLabel } from './windows';

/** The energy of the home, one of its sources or a circuit, by day, week, month or year. */
export function DiveDeeper() {
  useStatusBarStyle('light-content');
  const { subject, ...route } = useHistoryRoute();
  // The key is made from the subject's contents, so a new but equal object doesn't start over. The
  // period isn't part of it: choosing another period keeps `History` mounted.
  if (!subject) return <DiveDeeperSkeleton {...route} />;
  // The `key` starts a new history for another subject, and drops late answers about the old one.
  return <History key={JSON.stringify(subject)} {...route} subject={subject} />;
}

function History({ subject, ...route }: HistoryRoute & { subject: HistorySubject }) {
  const { period, variant } = route;
  // `index` is the window asked for and `shown` the page on display with its own index. The two
  // differ while the asked window isn't the one on screen, and during that time the back arrow is
  // disabled.
  const { shown, index, anchorDistance, move, refresh, isRefreshing, isLoading } = useHistoryPages(
    subject,
    period,
  );
  // The index changes with each move of the finger, so it is a shared value and causes no render.
  // The held flag is state, as it changes only when the finger takes or releases the cursor.
  const cursorIndex = useSharedValue(0);
  const [isCursorHeld, setCursorHeld] = useState(false);

  // The skeleton is for the case with nothing to show yet. With a page at hand, loading leaves
  // that page in place.
  if (!shown && isLoading) return <DiveDeeperSkeleton {...route} />;
  // Nothing to show and nothing on its way. The period selector stays, so the user can try another
  // period as well as this one again.
  if (!shown) {
    return (
      <View style={[styles.screen, styles.content]} testID="dive-deeper-not-loaded">
        <PeriodSelector period={period} onChoose={route.setPeriod} />
        <NotLoaded message={i18n.t('screens.DiveDeeper.notLoaded')} onTryAgain={refresh} />
      </View>
    );
  }
  const { page } = shown;

  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
      overScrollMode="never"
      refreshControl={
        <PullToRefresh
          refreshing={isRefreshing}
          onRefresh={refresh}
          tintColor={PaletteTavelin.white100}
        />
      }
      testID="dive-deeper"
    >
      <PeriodSelector period={period} onChoose={route.setPeriod} />
      <Dates
        page={page}
        period={period}
        index={index}
        setIndex={move}
        backDisabled={shown.index !== index}
        dateTimeDiff={anchorDistance}
        deeperView={isCursorHeld}
        deeperViewIndex={cursorIndex}
      />
      <HistoryChart
        page={page}
        period={period}
        colors={route.colors}
        double={route.double}
        from={route.from}
        externalIndexPointer={cursorIndex}
        externalSetDeepView={setCursorHeld}
      />
      {route.showDataDownloadButton && (
        <DownloadButton subject={subject} period={period} shown={shown} />
      )}
      {route.showAreaBelow && (
        <Origins
          page={page}
          period={period}
          variant={variant}
          cursorIndex={cursorIndex}
          isCursorHeld={isCursorHeld}
        />
      )}
    </ScrollView>
  );
}

/**
 * `Dates` works out these two props itself from the page, so its caller can't pass them.
 */
type DatesProps = Omit<DateSelectorProps, 'label' | 'deeperViewLabels'> & { page: HistoryPage };

/**
 * Gives the date selector one label for the window and one for each bar that the cursor can walk
 * over.
 */
function Dates({ page: { date, graphData }, period, ...selector }: DatesProps) {
  // Today's bars come from `deeperView`, those of the other periods from `basic`. The labels must
  // come from the series the cursor walks over: index 3 reads the fourth label, so another series
  // would name the wrong time. Without data the list is empty and the window's label stays.
  const walked = period === TimePeriods.TODAY ? graphData.deeperView : graphData.basic;
  const labels = walked?.map(({ x }) => createLabel[period](x, true)) ?? [];
  return (
    <View style={styles.dateSelector}>
      <DateSelector
        {...selector}
        period={period}
        label={createLabel[period](date)}
        deeperViewLabels={labels}
      />
    </View>
  );
}

interface OriginsProps {
  page: HistoryPage;
  period: TimePeriods;
  variant: DiveDeeperVariants;
  /**
   * Handed on as a shared value and not as a number, so the bars can follow the cursor without
   * rendering this component again.
   */
  cursorIndex: SharedValue<number>;
  isCursorHeld: boolean;
}

/**
 * Splits the page's energy by origin under a heading that depends on the variant. The bars hold
 * both the window's split and that of each chart bar, so holding the cursor switches between them
 * without new data.
 */
function Origins({ page, period, variant, cursorIndex, isCursorHeld }: OriginsProps) {
  const isToday = period === TimePeriods.TODAY;
  const bars = getOriginBars(variant, page.aggregationData, page.graphData, isToday);
  return (
    <>
      <Text role="heading" style={styles.sectionTitle}>
        {DiveDeeperBarChartsTitle[variant]}
      </Text>
      <DiveDeeperCardBars
        bars={bars}
        animatedIndex={cursorIndex}
        deeperViewing={isCursorHeld}
        containerStyle={{ backgroundColor: 'transparent', padding: 0 }}
      />
    </>
  );
}
