/*
 * Closes the enrolment flow with a thank-you, the next steps, a link to the FAQs and a button that
 * leaves the flow. It reads nothing from the shared enrolment context. Its texts, steps and button
 * are module constants, so the only thing that happens on mounting is one analytics event.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { sendApplianceMonitoringEnteredAnalytics } from '@/legacy/components/appliance-monitoring/analytics';
import { openFAQs } from '@/legacy/components/appliance-monitoring/openFAQs';
import { ShieldLine } from '@/legacy/components/appliance-monitoring/ShieldLine';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { exitEnrollment } from '@/legacy/navigation/applianceMonitoringNavigation';
import { Routes } from '@/shell/routes';
import { buildTranslate } from '@/texts/legacy';
import { ApplianceMonitoringScreenWrapper } from './ApplianceMonitoringScreenWrapper';

const texts = buildTranslate('screens.ApplianceMonitoring.ThanksForEnrollingAppliances');

/**
 * Looked up once, when the module loads, so the rendered list gets the same array each time.
 */
const nextSteps = [texts('firstStep'), texts('secondStep')];

const onPressFinishButton = () => exitEnrollment(Routes.THANKS_FOR_ENROLLING_APPLIANCES);

/**
 * Kept outside the component so that the wrapper receives the same object at every render.
 */
const mainButtonProps = { text: texts('done'), onPress: onPressFinishButton };

export function ThanksForEnrollingAppliances() {
  // The empty dependency list ties the event to mounting: another render doesn't send it again.
  useEffect(() => {
    sendApplianceMonitoringEnteredAnalytics(Routes.THANKS_FOR_ENROLLING_APPLIANCES);
  }, []);

  // The FAQ link is a `Text` inside the sentence's `Text`, so it flows and wraps with the words
  // after it. As a sibling in a `View` it would be a block of its own.
  return (
    <ApplianceMonitoringScreenWrapper mainButtonProps={mainButtonProps}>
      <View>
        <ShieldLine />
        <Text role="heading" style={styles.title}>
          {texts('title')}
        </Text>
        <Text role="heading" style={styles.next}>
          {texts('whatHappensNext')}
        </Text>
        <NextStepsList steps={nextSteps} />
        <Text style={styles.sentence}>
          <Text role="link" onPress={openFAQs} style={styles.link}>
            {texts('visitOurFAQs')}
          </Text>
          {texts('toLearnMore')}
        </Text>
      </View>
    </ApplianceMonitoringScreenWrapper>
  );
}

/**
 * Each step's wording is also its key, so two steps must not read the same.
 */
const NextStepsList = ({ steps }: { steps: readonly string[] }) => (
  <View style={styles.steps}>
    {steps.map((step) => (
      <View key={step} style={styles.step}>
        <CustomIcon
          iconKey={CustomIconKey.CHECK}
          size={18}
          color={PaletteTavelin.green100}
          style={styles.check}
        />
        <Text style={[styles.sentence, styles.stepText]}>{step}</Text>
      </View>
    ))}
  </View>
);

/**
 * `stepText` takes the width left beside the icon, which makes a long step wrap there instead of
 * running past the edge. The icon is aligned to the top and lowered by 2, so it stays by the first
 * line of a step that wraps.
 */
const styles = StyleSheet.create({
  title: { ...TextStyles.screenTitle, color: PaletteTavelin.white100 },
  next: { ...TextStyles.titleSmall, marginTop: 40, color: PaletteTavelin.white100 },
  steps: { gap: 20, marginTop: 20, marginBottom: 32 },
  step: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  check: { marginTop: 2 },
  stepText: { flex: 1 },
  sentence: { ...TextStyles.paragraphLarge, color: PaletteTavelin.gray600 },
  link: {
    ...TextStyles.paragraphLarge,
    color: PaletteTavelin.white100,
    textDecorationLine: 'underline',
  },
});
