/*
 * Stands in for the history with placeholder boxes laid out in the screen's own styles, above them
 * a period selector that already works. The component keeps no state: the period and its setter
 * come from the parent, so a choice made here outlives this view. Two flags decide whether the
 * download button and the lower section get a placeholder too.
 */
import { View } from 'react-native';
import { PeriodSelector } from '@/legacy/components/cards/PeriodSelector';
import { Text } from '@/legacy/components/Text';
import type { DiveDeeperVariants } from '@/legacy/navigation/historyNavigation';
import type { TimePeriods } from '@/store/enums';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import { DATA_DOWNLOAD_BUTTON_HEIGHT, DATA_DOWNLOAD_BUTTON_WIDTH, styles } from './styles';
import { DiveDeeperBarChartsTitle } from './variants';

interface DiveDeeperSkeletonProps {
  period: TimePeriods;
  setPeriod: (period: TimePeriods) => void;
  /**
   * Only picks the title over the lower placeholder, so it has no effect while `showAreaBelow` is
   * false.
   */
  variant: DiveDeeperVariants;
  showDataDownloadButton: boolean;
  showAreaBelow: boolean;
}

/** The shape of the history while it loads. */
export function DiveDeeperSkeleton({
  period,
  setPeriod,
  variant,
  showDataDownloadButton,
  showAreaBelow,
}: DiveDeeperSkeletonProps) {
  // A plain View doesn't scroll, so `overflow: 'hidden'` cuts off the boxes that reach beyond a
  // small screen.
  return (
    <View
      aria-busy
      style={[styles.screen, styles.content, { overflow: 'hidden' }]}
      testID="dive-deeper-skeleton"
    >
      <PeriodSelector period={period} onChoose={setPeriod} />
      <Skeleton width="100%" height={35} borderRadius={12} containerStyle={styles.dateSelector} />
      <Skeleton width="100%" height={270} borderRadius={16} containerStyle={{ marginBottom: 35 }} />
      {showDataDownloadButton && (
        <Skeleton
          width={DATA_DOWNLOAD_BUTTON_WIDTH}
          height={DATA_DOWNLOAD_BUTTON_HEIGHT}
          borderRadius={12}
          containerStyle={styles.download}
          testID="dive-deeper-skeleton-data-download-button-skeleton"
        />
      )}
      {showAreaBelow && (
        <>
          <Text style={styles.sectionTitle}>{DiveDeeperBarChartsTitle[variant]}</Text>
          <Skeleton
            width="100%"
            height={270}
            borderRadius={16}
            testID="dive-deeper-skeleton-bars-skeleton"
          />
        </>
      )}
    </View>
  );
}
