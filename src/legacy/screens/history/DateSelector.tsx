import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { type SharedValue, useDerivedValue } from 'react-native-reanimated';
import { CustomLinearGradient } from '@/legacy/components/CustomLinearGradient';
import { InsetShadow } from '@/legacy/components/InsetShadow';
import { drawing } from '@/legacy/components/pictures/drawing';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { LiveText } from '@/platform/LiveText';
import type { TimePeriods } from '@/store/enums';
import { buildTranslate } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { type ByPeriod, LookBackWindowsMap } from './windows';

const translate = buildTranslate('screens.DiveDeeper');

export interface DateSelectorProps {
  /** The name of the window that is shown. */
  label: string;
  period: TimePeriods;
  index: number;
  setIndex: (change: Partial<ByPeriod<number>>) => void;
  backDisabled: boolean;
  /** The index of the newest window that can be opened: 0 without an anchor. */
  dateTimeDiff: number;
  /** While the chart's cursor is held, the label is that of the bar under it. */
  deeperView: boolean;
  deeperViewIndex: SharedValue<number>;
  deeperViewLabels: readonly string[];
}

/** The window's name, between the arrows to the earlier and the later window. */
export function DateSelector({
  label,
  period,
  index,
  setIndex,
  backDisabled,
  dateTimeDiff,
  deeperView,
  deeperViewIndex,
  deeperViewLabels,
}: DateSelectorProps) {
  const text = useDerivedValue(() =>
    deeperView ? (deeperViewLabels[deeperViewIndex.get()] ?? label) : label,
  );
  return (
    <View style={styles.row}>
      <SelectorButton
        inverted
        name={translate(`earlier.${period}`)}
        hide={index + 1 >= LookBackWindowsMap[period]}
        disabled={backDisabled}
        onPress={() => setIndex({ [period]: index + 1 })}
      />
      <LiveText
        text={text}
        initialText={label}
        aria-live="polite"
        // A second line would push the chart down under the finger.
        numberOfLines={1}
        maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
        style={styles.label}
        testID="date-selector-label"
      />
      <SelectorButton
        name={translate(`later.${period}`)}
        hide={index <= dateTimeDiff}
        onPress={() => setIndex({ [period]: index - 1 })}
      />
    </View>
  );
}

interface SelectorButtonProps {
  name: string;
  onPress: () => void;
  /** Makes the button invisible, but keeps its place. */
  hide: boolean;
  /** Points to the left. */
  inverted?: boolean;
  disabled?: boolean;
}

const Arrow = drawing({ line: 'M14 10.5l5 5-5 5', grid: [32, 31] });
const button = { width: 32, height: 31, borderRadius: 16 };

function SelectorButton({ name, onPress, hide, inverted, disabled }: SelectorButtonProps) {
  return (
    <View aria-hidden={hide} style={hide ? styles.hidden : disabled && styles.disabled}>
      <TouchableOpacity
        accessibilityRole="button"
        aria-label={name}
        disabled={hide || disabled}
        hitSlop={12}
        onPress={onPress}
      >
        <InsetShadow
          {...button}
          xOffset={0}
          yOffset={1}
          lightShadow={PaletteTavelin.gray1500}
          enableOuterShadow
          enableInsetLightShadow
        >
          <CustomLinearGradient style={button}>
            <View style={[button, inverted && styles.turned]}>
              <Arrow />
            </View>
          </CustomLinearGradient>
        </InsetShadow>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: {
    ...TextStyles.bodyLarge,
    flex: 1,
    color: PaletteTavelin.white100,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
  hidden: { opacity: 0 },
  disabled: { opacity: 0.4 },
  turned: { transform: [{ rotate: '180deg' }] },
});
