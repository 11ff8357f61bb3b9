/*
 * Shows two figures about an event side by side, with a note below them. With a recap they are the
 * number of managed breakers and the event's duration; without one they are an expected yearly
 * frequency and average duration, worked out from the panel's details. The presence of the recap
 * also picks the labels, units and note. A figure that isn't known yet shows as a placeholder bar.
 */
import { StyleSheet, View } from 'react-native';
import { AnimatedNumber } from '@/legacy/components/cards/AnimatedNumber';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { page } from '../page';
import { Bar } from './Bar';
import { getEventFrequencyAndAvgDuration } from './figures';
import { eventDetailsTexts as texts } from './texts';

interface EventDetailsProps {
  isLoading: boolean;
  ongoingEventDetails: { breakerFeeding?: number; numberOfDipoles: number };
  recapEventDetails?: { managedBreakersCount: number; eventDuration?: number };
}

interface Metrics {
  leftMetric?: number;
  rightMetric?: number;
}

/**
 * A recap takes precedence over the expected figures, even if its duration is still undefined;
 * then only the right figure shows a bar. Without a recap or breakerFeeding the empty result
 * leaves both figures as bars.
 */
function metricsOf({ ongoingEventDetails, recapEventDetails: recap }: EventDetailsProps): Metrics {
  if (recap) return { leftMetric: recap.managedBreakersCount, rightMetric: recap.eventDuration };
  const { breakerFeeding, numberOfDipoles } = ongoingEventDetails;
  if (breakerFeeding === undefined) return {};
  const expected = getEventFrequencyAndAvgDuration({ breakerFeeding, numberOfDipoles });
  return { leftMetric: expected.frequency, rightMetric: expected.avgDuration };
}

/** The event's figures once its recap has come; until then, those usual in homes like this one. */
export function EventDetails(details: EventDetailsProps) {
  const isRecapScreen = details.recapEventDetails !== undefined;
  return (
    <View style={page.section}>
      <View style={styles.block} testID="kindra-event-details">
        {details.isLoading ? (
          <Bar width={213} />
        ) : (
          <>
            <EventDurationAndOtherInfo isRecapScreen={isRecapScreen} {...metricsOf(details)} />
            <Text style={page.note}>{texts(isRecapScreen ? 'recap' : 'info')}</Text>
          </>
        )}
      </View>
    </View>
  );
}

/**
 * The plural is used only above 1. A duration of 0 is displayed as less than 1, so it takes the
 * singular, just as 1 does.
 */
const EventDurationAndOtherInfo = ({
  isRecapScreen,
  leftMetric,
  rightMetric,
}: Metrics & { isRecapScreen: boolean }) => (
  <View style={styles.figures}>
    <AnimatedNumberWithDescription
      measure={leftMetric}
      unit={isRecapScreen ? undefined : texts('perYear')}
      description={texts(isRecapScreen ? 'breakersManaged' : 'eventFrequency')}
    />
    <AnimatedNumberWithDescription
      measure={rightMetric}
      unit={texts((rightMetric ?? 0) > 1 ? 'minutes' : 'minute')}
      description={texts(isRecapScreen ? 'recapDuration' : 'averageDuration')}
    />
  </View>
);

interface FigureProps {
  /** A zero stands for less than one. */
  measure?: number;
  unit?: string;
  description: string;
}

/**
 * Undefined and zero differ here: undefined shows a bar, while 0 is replaced by 1 with '<' before
 * it. A duration of 0 thus reads as <1 minute, and one of 12 as 12 minutes.
 */
const AnimatedNumberWithDescription = ({ measure, unit, description }: FigureProps) => (
  <View style={styles.figure}>
    <View style={styles.line}>
      {measure === undefined ? (
        <Bar width={95} />
      ) : (
        <AnimatedNumber
          inline
          measure={measure || 1}
          beforeMeasureText={measure ? undefined : '<'}
          unit={unit}
          measureStyle={styles.number}
          unitStyle={TextStyles.body}
        />
      )}
    </View>
    <Text style={styles.description}>{description}</Text>
  </View>
);

/**
 * The minimum heights hold the space of the finished figures, so the page doesn't move when a bar
 * of height 8 gives way to a number.
 */
const styles = StyleSheet.create({
  block: { minHeight: 94, alignItems: 'center', justifyContent: 'center', gap: 16 },
  figures: { flexDirection: 'row', alignSelf: 'stretch' },
  figure: { flex: 1, alignItems: 'center' },
  line: { minHeight: 40, justifyContent: 'center' },
  number: { fontSize: 30 },
  description: { ...TextStyles.paragraph, color: PaletteTavelin.white100, textAlign: 'center' },
});
