/*
 * Draws the home, solar and grid cards with the figures of the week. Each card takes its data from
 * a weekly hook and its link from one shared hook, which blocks presses until the first data load
 * has finished. A press sets the period in the store and then opens the card's own tab of the
 * statistics. The cards treat missing data differently: the home card stays but can't be pressed,
 * the solar card shows a placeholder, and the grid card isn't rendered.
 */
import { addCommaAndRoundStatic } from '@/core/utilities';
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { CardBars } from '@/legacy/components/cards/CardBars';
import { CardData } from '@/legacy/components/cards/CardData';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import {
  navigateToQuantifiedHome,
  TabsQuantifiedHome,
} from '@/legacy/navigation/statisticsNavigation';
import { setPeriodQuantifiedHome } from '@/store/app';
import { TimePeriods } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { finishedFirstDataLoadSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import {
  useGetBarsUsageData,
  useGetCarbonComparison,
  useGetFuelMixMeasures,
} from './useWeeklyStatistics';

/** How a card leads to its week in the statistics, as soon as there is something to see there. */
function useStatisticsLink(tab: TabsQuantifiedHome, arrowLinkMessage: string, hasContent = true) {
  const dispatch = useAppDispatch();
  const hasData = useAppSelector(finishedFirstDataLoadSelector);
  // Card and link share this one flag, so they become touchable together. With the data loaded but
  // no bars, for instance, `hasContent` is false and both stay blocked.
  const isTouchable = hasData && hasContent;
  const open = () => {
    // The period travels through the store and not as a navigation argument, so it is set before
    // the statistics open.
    dispatch(setPeriodQuantifiedHome(TimePeriods.WEEK));
    navigateToQuantifiedHome(tab);
  };
  const link = {
    hasArrowLink: true,
    arrowLinkMessage,
    isCardTouchable: isTouchable,
    isLinkTouchable: isTouchable,
  };
  return { open, link };
}

export function HomeStatistics() {
  const bars = useGetBarsUsageData();
  const { open, link } = useStatisticsLink(
    TabsQuantifiedHome.HOME,
    i18n.t('screens.Flow.homeStats.link'),
    bars.length > 0,
  );
  return (
    <CardBars
      {...link}
      title={i18n.t('screens.Flow.homeStats.title')}
      customTitle={{ marginBottom: 20 }}
      containerStyle={{ minHeight: 395 }}
      bars={bars}
      sort
      separator
      onPressButton={open}
    />
  );
}

/** As high as the figure that is coming. */
const figurePlaceholder = (
  <Skeleton
    key="placeholder"
    width={96}
    height={8}
    borderRadius={4}
    backgroundColor={PaletteTavelin.black200}
    highlightColor={PaletteTavelin.gray1900}
    containerStyle={{ height: 52, justifyContent: 'center' }}
  />
);

export function CarbonAvoided() {
  // Undefined until there is a comparison, and that alone brings up the placeholder. A 0 is a
  // number and is formatted like any other, while a value that is already text is shown as it is.
  const value = useGetCarbonComparison()?.week.value;
  const subtitle = i18n.t('screens.Flow.solarStats.subtitle');
  // No `hasContent` is passed, so this card can be pressed as soon as the first load has finished,
  // even while its placeholder still shows.
  const { open, link } = useStatisticsLink(
    TabsQuantifiedHome.SOLAR,
    i18n.t('screens.Flow.solarStats.link'),
  );
  return (
    <CardData
      {...link}
      title={i18n.t('screens.Flow.solarStats.title')}
      value={typeof value === 'number' ? addCommaAndRoundStatic(value) : value}
      valueStyle={{ fontSize: 40 }}
      iconKey={CustomIconKey.COAL}
      subtitle={value === undefined ? [figurePlaceholder, subtitle] : subtitle}
      subtitleStyle={TextStyles.labelLarge}
      navigateTo={open}
    />
  );
}

export function GridStatistics() {
  // The hooks run before the check of `hasFuelMix`, so their order stays the same whether or not
  // the card is rendered.
  const { fuelMixBars, hasFuelMix } = useGetFuelMixMeasures();
  const { open, link } = useStatisticsLink(
    TabsQuantifiedHome.GRID,
    i18n.t('screens.Flow.gridStats.link'),
  );
  // Renewable sources are put before the others. Unlike the home card, this one doesn't pass
  // `sort`, so the order of the array carries meaning.
  return (
    hasFuelMix && (
      <CardBars
        {...link}
        title={i18n.t('screens.Flow.gridStats.title')}
        subtitle={i18n.t('screens.Flow.gridStats.subtitle')}
        customSubtitle={{ ...TextStyles.caption, color: PaletteTavelin.gray600 }}
        bars={[...fuelMixBars.renewable, ...fuelMixBars.other]}
        onPressButton={open}
      />
    )
  );
}
