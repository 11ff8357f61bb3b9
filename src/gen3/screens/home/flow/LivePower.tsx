/*
 * Shows one node's power as a number and its unit in two text styles. The outer component looks up
 * the translated unit and hands it down; the inner one formats the reading from the home state and
 * cuts that unit out of the text.
 */
import { StyleSheet } from 'react-native';
import { formatMilliWattsToKW } from '@/gen3/state/formatters';
import { useTranslation } from '@/texts/gen3';
import { Box, Text } from '@/ui-kit';
import { useHomeStateData } from '../state/homeStateData';
import type { FlowNode } from './useFlowState';

/** The power of a source or of the home. */
export function LivePower({ node, testID }: { node: FlowNode; testID: string }) {
  const { t } = useTranslation();
  const unit = t('common:kiloWattSymbol');
  return (
    <Box testID={`${testID}-live-power-text`} flexDirection="row" alignItems="baseline" gap={2}>
      <Figure node={node} unit={unit} />
      <Text variant="secondaryContentText" color="neutral.550">
        {unit}
      </Text>
    </Box>
  );
}

/** The only thing that a new reading redraws. */
function Figure({ node, unit }: { node: FlowNode; unit: string }) {
  // Selects the formatted text, not the raw milliwatts, so readings that format alike yield equal
  // strings. An undefined text renders as nothing.
  const power = useHomeStateData((data) => formatMilliWattsToKW(data[`${node}Power`]));
  return (
    <Text
      variant={node === 'home' ? 'header5' : 'header6'}
      fontWeight="500"
      color="neutral.050"
      numberOfLines={1}
      style={styles.figure}
    >
      {power?.replace(unit, '')}
    </Text>
  );
}

/**
 * Digits of equal width keep the figure from jittering as they change.
 */
const styles = StyleSheet.create({
  figure: { fontVariant: ['tabular-nums'] },
});
