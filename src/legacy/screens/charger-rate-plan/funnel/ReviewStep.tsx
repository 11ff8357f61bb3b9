/*
 * Sums up the zip code, utility and plan held in the context, with the schedule derived from the
 * plan's details, and offers to save them. Pressing a choice leads back to its step, where it can
 * be changed. Saving is left to `useSaveRatePlan`, whose second value swaps the whole screen for a
 * loading indicator while it is true.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { STEP_MARGIN } from '@/legacy/components/funnel/measures';
import { ReflectButton } from '@/legacy/components/funnel/ReflectButton';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { offPeakScheduleOf } from '../offPeakSchedule';
import { RecommendedSchedule } from '../RecommendedSchedule';
import { ReviewTexts } from '../texts';
import { useCoSFunnelContext, useCurrentStep, useReturnToStep } from './context';
import { StepScreens } from './steps';
import { useSaveRatePlan } from './useSaveRatePlan';

const { ZIPCODE_STEP, UTILITY_STEP, PLAN_STEP, REVIEW_STEP } = StepScreens;

/** The three choices and the schedule that follows from them, to be saved. */
export function ReviewStep() {
  const { currentZipcode, currentUtility, currentPlan, utilityRatePlanDetails } =
    useCoSFunnelContext();
  // Derived on each render rather than stored, so it follows the details in the context. If they
  // yield no schedule, the recommendation is left out and the rest of the screen still shows.
  const schedule = offPeakScheduleOf(utilityRatePlanDetails);
  const [save, isSaving] = useSaveRatePlan();
  // Comes before the return for saving, because a hook skipped on some renders would break React's
  // order of hooks.
  useCurrentStep(REVIEW_STEP);

  if (isSaving) return <LoadingIndicator testID="review-step-loading-indicator" />;
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>
          {ReviewTexts('title')}
        </Text>
        <Choice step={ZIPCODE_STEP} label={ReviewTexts('zipcode')} value={currentZipcode} />
        <Choice step={UTILITY_STEP} label={ReviewTexts('utility')} value={currentUtility} />
        <Choice step={PLAN_STEP} label={ReviewTexts('ratePlan')} value={currentPlan} />
        <SectionSeparator style={styles.separator} />
        {schedule && (
          <RecommendedSchedule
            startTime={schedule.fromHour}
            endTime={schedule.toHour}
            observeOnDays={schedule.observeOnDays}
          />
        )}
      </ScrollView>
      <View style={styles.footer}>
        <WideButton
          text={ReviewTexts('saveButton')}
          textStyle={TextStyles.labelLarge}
          containerStyle={styles.save}
          onPress={save}
        />
      </View>
    </>
  );
}

/**
 * A row with the step's label and the answer given there. Going back through it lowers the loading
 * flags but clears none of the answers, so the homeowner finds the earlier choices still marked. A
 * later choice is cleared when the utility itself changes, not by the visit.
 */
function Choice({ step, label, value }: { step: StepScreens; label: string; value?: string }) {
  const returnTo = useReturnToStep();
  return (
    <ReflectButton
      text={label}
      rightText={value}
      onPress={() => returnTo(step)}
      style={styles.choice}
      textStyle={styles.label}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: 16, paddingHorizontal: STEP_MARGIN },
  title: { ...TextStyles.labelLarge, marginBottom: 2, color: PaletteTavelin.white100 },
  choice: { marginTop: 10 },
  label: { color: PaletteTavelin.gray600 },
  separator: { marginVertical: 24 },
  footer: { paddingHorizontal: STEP_MARGIN, paddingBottom: 24 },
  save: { height: 56 },
});
