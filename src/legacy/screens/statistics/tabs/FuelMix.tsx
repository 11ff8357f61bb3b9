/*
 * Adds the section on fuels to the grid's page: a bar for each fuel of the chosen period, and
 * below them a legend in two columns. The bars come from the store, while the legend's texts come
 * from the fixed lists in `infoGrid`.
 */
import { StyleSheet, View } from 'react-native';
import { getFuelSourceBars, infoGrid } from '@/legacy/components/cards/bars';
import { CardBars } from '@/legacy/components/cards/CardBars';
import { SectionTitle } from '@/legacy/components/cards/StatisticsPage';
import { styles as shared } from '@/legacy/components/cards/styles';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin } from '@/legacy/components/theme';
import type { TimePeriods } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import { aggregatedGridFuelMixSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';

/**
 * These are the texts of the grid's page, where this section's title follows the three in `Grid`.
 */
const translate = buildTranslate('screens.QuantifiedHome.Grid');

/** What the local grid made its energy from, and what each of those fuels is. */
export function FuelMix({ period }: { period: TimePeriods }) {
  const fuels = useAppSelector((state) => aggregatedGridFuelMixSelector(state)[`${period}Fuel`]);
  // Without a mix for this period the whole section is left out, its title included.
  if (!fuels) return null;
  // Renewable fuels come first in the bars as well as in the legend's columns.
  const { renewable, other } = getFuelSourceBars(fuels);
  return (
    <>
      <SectionTitle>{translate('titleFour')}</SectionTitle>
      <CardBars
        title={translate('subTitleGraphs')}
        customTitle={shared.textTitle}
        bars={[...renewable, ...other]}
      />
      <View style={[shared.gridInfoSection, styles.legend]}>
        <Legend fuels={infoGrid.renewable} />
        <Legend fuels={infoGrid.other} />
      </View>
    </>
  );
}

/**
 * The title serves as the key, so it must be unique within a column. An entry without a colour
 * gets the green.
 */
const Legend = ({ fuels }: { fuels: { title: string; subtitle: string; color?: string }[] }) => (
  <View style={[shared.gridInfoSubSection, styles.column]}>
    {fuels.map(({ title, subtitle, color = PaletteTavelin.green100 }) => (
      <View key={title}>
        <Text
          maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
          style={[shared.titleGridInfoOther, { color }]}
        >
          {title}
        </Text>
        <Text style={shared.textColumns}>{subtitle}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  legend: { marginVertical: 24, paddingLeft: 20, columnGap: 12 },
  column: { rowGap: 16 },
});
