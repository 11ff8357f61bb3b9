/*
 * Shows a titled card with a wheel of hours and a Done button. It keeps no state: the wheel
 * reports the hour through one callback, and Done calls the other without a value, so the parent
 * has to remember the last hour reported.
 */
import { StyleSheet, View } from 'react-native';
import { PaletteTavelin } from '@/legacy/components/theme';
import { Button, TEXT_VARIANTS, Text } from '@/ui-kit';
import { TIME_OPTIONS_DATA_SOURCE } from './hours';
import { timeOfUseTexts } from './texts';
import { Wheel } from './Wheel';

/**
 * The values match the keys of the label lists. Both lists are cut from the same times, one
 * without the last and the other without the first, so row 20 reads 8 pm as a start and 9 pm as an
 * end.
 */
export enum TimePickerVariant {
  START_TIME = 'START_TIME',
  END_TIME = 'END_TIME',
}

/** On both wheels a row's index is its hour: one names the hour's start, the other its end. */
const labels: Record<TimePickerVariant, string[]> = {
  START_TIME: TIME_OPTIONS_DATA_SOURCE.slice(0, -1),
  END_TIME: TIME_OPTIONS_DATA_SOURCE.slice(1),
};

interface TimePickerProps {
  variant: TimePickerVariant;
  title: string;
  /**
   * Goes to the wheel as its initial row; since rows and hours share their numbers, an hour can be
   * passed as it is.
   */
  defaultSelectedIndex: number;
  onTimeChange: (hour: number) => void;
  /** Done was pressed. */
  handleOnPress: () => void;
}

export const TimePicker = ({
  variant,
  title,
  defaultSelectedIndex,
  onTimeChange,
  handleOnPress,
}: TimePickerProps) => (
  <View style={styles.card}>
    <Text role="heading" variant={TEXT_VARIANTS.HEADERS.H6} color="neutral.1000" textAlign="center">
      {title}
    </Text>
    <Wheel
      name={title}
      labels={labels[variant]}
      initialIndex={defaultSelectedIndex}
      onChange={onTimeChange}
    />
    <Button
      variant="primary"
      size="small"
      label={timeOfUseTexts('done')}
      onPress={handleOnPress}
      testID="done-button"
    />
  </View>
);

const styles = StyleSheet.create({
  card: {
    width: '60%',
    rowGap: 16,
    padding: 20,
    borderRadius: 16,
    backgroundColor: PaletteTavelin.white100,
  },
});
