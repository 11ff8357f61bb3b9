/*
 * Shows two clocks side by side, one for the high and one for the low priority times. The
 * predictions come from the store, and the selected charge decides which set of them is used. Both
 * clocks share one set of props and differ only in time, colour and text.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getPredictionValues } from '@/core/utilities';
import { Clock } from '@/legacy/components/cards/Clock';
import { useIsChargeUnknown } from '@/legacy/components/cards/useIsChargeUnknown';
import { TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { batteryPredictionSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { BucketData } from '../bucketData';
import { Charge } from './charge';

interface PredictionClocksProps {
  selectedCharge: Charge;
  containerStyle?: StyleProp<ViewStyle>;
}

const translate = buildTranslate('common.backupPriorities');

/** How long the circuits of the first two columns stay on. */
export function PredictionClocks({ selectedCharge, containerStyle }: PredictionClocksProps) {
  const predictions = useAppSelector(batteryPredictionSelector);
  // The flag is true for CURRENT_CHARGE and false for FULL_CHARGE. Before any prediction has
  // arrived, an empty object stands in, so the call still gets something to read.
  const times = getPredictionValues(predictions ?? {}, selectedCharge === Charge.CURRENT_CHARGE);
  // useIsChargeUnknown is a hook, so this object has to be built on every render and can't move
  // behind a condition. Both clocks show their loading state together.
  const clock = {
    numbersFontSize: 26,
    timeCharactersFontSize: 18,
    animatedTime: true,
    loadingData: useIsChargeUnknown(),
    containerStyle: styles.clock,
    textStyle: TextStyles.body,
  };
  return (
    <View style={[styles.row, containerStyle]} testID="prediction-clocks">
      <Clock
        {...clock}
        totalTime={times.highPriorityTimeValues}
        timeColor={BucketData.HIGH.headerColor}
        text={translate('mustHave.subtitle')}
      />
      <Clock
        {...clock}
        totalTime={times.lowPriorityTimeValues}
        timeColor={BucketData.LOW.headerColor}
        text={translate('niceHave.subtitle')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-evenly' },
  clock: { width: 160, alignItems: 'center' },
});
