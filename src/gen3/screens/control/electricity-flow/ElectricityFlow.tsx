/*
 * Draws a bordered card that sets a panel's currents against its setpoint: a title, the setpoint,
 * a chart, and a legend that wraps below it. ElectricityFlow passes its data to Chart and builds
 * the legend from the same data, taking the dot colours of the top breakers from rankBreakers.
 * LegendColumn lays out one titled group and LegendElement one row in it. Nothing here keeps
 * state, so each render follows from the props, the texts and the window's font scale.
 */
import type { PropsWithChildren } from 'react';
import { useWindowDimensions } from 'react-native';
import { useTranslation } from '@/texts/gen3';
import { Box, type ColorToken, Text } from '@/ui-kit';
import { Chart } from './Chart';
import {
  type ElectricityFlowBreaker,
  type ElectricityFlowData,
  EVERYTHING_ELSE_COLOR,
  rankBreakers,
} from './flowData';

/**
 * Once the columns wrap, this is the vertical space between them as well.
 */
const GAP_BETWEEN_TOP_THREE_AND_PAUSED_BREAKERS = 10;
/**
 * Also separates the dot from the label, because the gap applies between all children of the row.
 */
const GAP_BETWEEN_LABEL_AND_AMPERAGE = 8;
const LEAST_COLUMN_WIDTH = 110;

type Props = { data: ElectricityFlowData; panelName: string; isKindraActive: boolean };

/** The current that a panel carries, against the setpoint that Kindra keeps it under. */
export function ElectricityFlow({ data, panelName, isKindraActive }: Props) {
  // The paused column needs both isKindraActive and a pausedBreakers list. An empty list still
  // passes that test and gives a column with a title and no rows.
  const { t } = useTranslation();
  return (
    <Box
      backgroundColor="neutral.900"
      borderColor="mint.400"
      borderWidth={1}
      borderRadius={10}
      padding={20}
      gap={10}
    >
      <Box gap={4}>
        <Text variant="header6" color="primaryText">
          {isKindraActive ? t('kindra.electricityFlow.activeEvent', { panelName }) : panelName}
        </Text>
        <Text variant="finePrint" color="secondaryText">
          {t('kindra.electricityFlow.setpoint', { setpoint: data.setpoint })}
        </Text>
      </Box>
      <Chart data={data} isKindraActive={isKindraActive} />
      <Box flexDirection="row" flexWrap="wrap" gap={GAP_BETWEEN_TOP_THREE_AND_PAUSED_BREAKERS}>
        <LegendColumn title={t('kindra.electricityFlow.top3Breakers')}>
          {rankBreakers(data.topBreakers).map(({ place, ...breaker }) => (
            <LegendElement key={place} {...breaker} />
          ))}
          <LegendElement
            color={EVERYTHING_ELSE_COLOR}
            label={t('kindra.electricityFlow.everythingElse')}
            amperage={data.remainingAmperage}
          />
        </LegendColumn>
        {isKindraActive && data.pausedBreakers && (
          <LegendColumn title={t('kindra.electricityFlow.pausedBreakers')}>
            {data.pausedBreakers.map((breaker, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: two breakers may have one name.
              <LegendElement key={place} {...breaker} />
            ))}
          </LegendColumn>
        )}
      </Box>
    </Box>
  );
}

/** In large type the two columns stand one below the other. */
function LegendColumn({ title, children }: PropsWithChildren<{ title: string }>) {
  // The least width grows with the reader's type size. At a font scale of 2 a column needs 220, so
  // two columns and the gap of 10 need 450, and in a narrower card the second one wraps.
  const { fontScale } = useWindowDimensions();
  return (
    <Box flex={1} minWidth={LEAST_COLUMN_WIDTH * fontScale}>
      <Text variant="finePrint" color="primaryText">
        {title}
      </Text>
      {children}
    </Box>
  );
}

/** Without a colour it has no dot: a paused breaker has no place in the bar. */
export function LegendElement({
  color,
  label,
  amperage,
}: ElectricityFlowBreaker & { color?: ColorToken }) {
  // A long label shrinks and is cut to one line, while the amperage keeps its full width. The row
  // is a single accessible element, so a screen reader takes label and amperage together.
  const { t } = useTranslation();
  return (
    <Box accessible flexDirection="row" alignItems="center" gap={GAP_BETWEEN_LABEL_AND_AMPERAGE}>
      {color && <Box width={10} height={10} borderRadius={5} backgroundColor={color} />}
      <Text variant="finePrint" color="neutral.500" numberOfLines={1} flexShrink={1}>
        {label}
      </Text>
      <Text variant="finePrint" color="neutral.500" style={{ fontVariant: ['tabular-nums'] }}>
        {t('kindra.electricityFlow.legendBreakerAmpValue', { ampLoadValue: amperage })}
      </Text>
    </Box>
  );
}
