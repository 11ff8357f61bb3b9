import { StyleSheet } from 'react-native';
import { formatMilliWattsToKW } from '@/gen3/state/formatters';
import { useTranslation } from '@/texts/gen3';
import { Text } from '@/ui-kit';
import { useHomeStateData } from '../state/homeStateData';
import type { FlowNode } from './useFlowState';

/** The power of a source or of the home: the only thing that a new reading redraws. */
export function LivePower({ node, testID }: { node: FlowNode; testID: string }) {
  const { t } = useTranslation();
  const power = useHomeStateData((data) => formatMilliWattsToKW(data[`${node}Power`]));
  const unit = t('common:kiloWattSymbol');
  return (
    <Text
      testID={`${testID}-live-power-text`}
      variant={node === 'home' ? 'header5' : 'header6'}
      fontWeight="500"
      color="neutral.050"
      numberOfLines={1}
      style={styles.figure}
    >
      {power?.replace(unit, '')}
      <Text variant="secondaryContentText" color="neutral.550">
        {unit}
      </Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  figure: { fontVariant: ['tabular-nums'] },
});
