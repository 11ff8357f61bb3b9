/*
 * Shows a card that either invites the user to enrol appliances or lists how far each one has
 * come. Both forms depend on the qualified appliances in the store: with none, nothing is rendered
 * or reported, and otherwise `isEnrollmentStarted` picks the form. Both lead to the same list of
 * appliances, but each sends its own analytics event first. Whenever the screen gains focus, the
 * card also reports that it was shown and in which form.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  sendApplianceMonitoringFlowCardShowedAnalytics,
  sendEditAppliancesButtonPressedAnalytics,
  sendEnrollAppliancesButtonPressedAnalytics,
} from '@/legacy/components/appliance-monitoring/analytics';
import {
  isEnrollmentStarted,
  isExpectedApplianceState,
  sortEnrollmentAppliances,
} from '@/legacy/components/appliance-monitoring/enrollment';
import { openFAQs } from '@/legacy/components/appliance-monitoring/openFAQs';
import { ShieldLine } from '@/legacy/components/appliance-monitoring/ShieldLine';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { FlowCard } from '@/legacy/components/cards/FlowCard';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { ApplianceMonitoringState } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import { qualifiedAppliancesForMonitoringProgramSelector } from '@/store/selectors';
import type { Appliance } from '@/store/spaces';
import { buildTranslate } from '@/texts/legacy';

/**
 * Keys are relative to this section of the texts, such as `arrowLink` below.
 */
export const applianceMonitoringCardTexts = buildTranslate('screens.Flow.applianceMonitoringCard');

/**
 * `as const` keeps the three step names as literal types, so each built key is an exact one and
 * not just a string. The texts are looked up once, when the module loads, and not at each render.
 */
const benefits = (['step1', 'step2', 'step3'] as const).map((step) =>
  applianceMonitoringCardTexts(`noEnrollmentStarted.${step}`),
);

/**
 * The list is a screen nested in its own stack, so the stack is the target and the screen goes
 * along as a parameter.
 */
const openAppliances = () =>
  NavigationService.navigate(Routes.APPLIANCE_MONITORING_STACK, {
    screen: Routes.QUALIFIED_APPLIANCE_LIST,
  });

/**
 * Differs from `enrollAppliances` just in the event it sends, which tells the two entry points
 * apart in analytics.
 */
function editAppliances() {
  sendEditAppliancesButtonPressedAnalytics();
  openAppliances();
}

function enrollAppliances() {
  sendEnrollAppliancesButtonPressedAnalytics();
  openAppliances();
}

/** Invites to the appliance-monitoring programme, and then tells which appliances take part. */
export function ApplianceMonitoringFlowCard() {
  const appliances = useAppSelector(qualifiedAppliancesForMonitoringProgramSelector);
  // Decides three things together: the form of the card, whether the arrow link shows, and what is
  // reported.
  const enrollmentStarted = isEnrollmentStarted(appliances);

  // `useFocusEffect` runs its callback on focus, and again when the callback changes while the
  // screen is focused. Without `useCallback` it would be new at each render, and each render would
  // send the event. As it stands, a changed list or a started enrolment reports the card again.
  useFocusEffect(
    useCallback(() => {
      // The effect is registered even when the component returns null below, so it needs its own
      // check to avoid reporting a card that nobody sees.
      if (!appliances.length) return;
      sendApplianceMonitoringFlowCardShowedAnalytics({ enrollmentStarted });
    }, [appliances, enrollmentStarted]),
  );

  // Has to stay below the hooks, because React needs them to run in the same order at each render.
  if (!appliances.length) return null;
  // Before enrolment the arrow link is hidden and the button inside `Invitation` leads to the
  // list. Afterwards the link takes over, with the edit event in place of the enrol event.
  return (
    <FlowCard
      hasArrowLink={enrollmentStarted}
      isLinkTouchable
      arrowLinkMessage={applianceMonitoringCardTexts('arrowLink')}
      navigateTo={editAppliances}
      // Without the link at its end, the card needs a margin to the next card.
      containerStyle={!enrollmentStarted && { marginBottom: 30 }}
    >
      <ShieldLine />
      {enrollmentStarted ? (
        <EnrolledAppliances appliances={sortEnrollmentAppliances(appliances)} />
      ) : (
        <Invitation />
      )}
    </FlowCard>
  );
}

/**
 * Each benefit's text is also its React key, so the three texts have to differ from one another.
 */
function Invitation() {
  return (
    <>
      <Text role="heading" style={styles.title}>
        {applianceMonitoringCardTexts('cardTitleNotStarted')}
      </Text>
      <Text style={styles.subtitle}>
        {applianceMonitoringCardTexts('noEnrollmentStarted.subtitle')}
      </Text>
      <View style={styles.rows}>
        {benefits.map((benefit) => (
          <View key={benefit} style={styles.row}>
            <CustomIcon
              iconKey={CustomIconKey.ROUND_CHECK}
              size={16}
              color={PaletteTavelin.green100}
            />
            <Text style={styles.benefit}>{benefit}</Text>
          </View>
        ))}
      </View>
      <ButtonFlat
        text={applianceMonitoringCardTexts('enrollAppliancesButton')}
        color={PaletteTavelin.green100}
        textStyle={styles.buttonText}
        onPress={enrollAppliances}
      />
    </>
  );
}

/**
 * Expects the appliances in display order, since the parent sorts them. Rows are keyed by
 * `applianceId`, so a row keeps its identity when an appliance changes its place.
 */
function EnrolledAppliances({ appliances }: { appliances: readonly Appliance[] }) {
  return (
    <>
      <Text role="heading" style={styles.title}>
        {applianceMonitoringCardTexts('cardTitleStarted')}
      </Text>
      <View style={styles.rows}>
        {appliances.map((appliance) => (
          <ApplianceRow key={appliance.applianceId} appliance={appliance} />
        ))}
      </View>
      <Text role="heading" style={styles.next}>
        {applianceMonitoringCardTexts('whatsNext')}
      </Text>
      <Text role="link" onPress={openFAQs} style={styles.link}>
        {applianceMonitoringCardTexts('checkOutTheFAQs')}
      </Text>
    </>
  );
}

function ApplianceRow({ appliance }: { appliance: Appliance }) {
  // Only a completed enrolment gets the green check. An appliance in any other state gets the
  // three dots, so a new state would show as unfinished without a change here.
  const isEnrolled = isExpectedApplianceState(
    appliance,
    ApplianceMonitoringState.ENROLLMENT_COMPLETE,
  );
  return (
    <View style={styles.row}>
      <CustomIcon
        iconKey={isEnrolled ? CustomIconKey.CHECK : CustomIconKey.THREE_DOTS}
        size={16}
        color={isEnrolled ? PaletteTavelin.green100 : PaletteTavelin.gray1600}
      />
      <Text color={isEnrolled ? PaletteTavelin.gray600 : PaletteTavelin.gray1600}>
        {appliance.name}
      </Text>
    </View>
  );
}

/**
 * `title`, `rows` and `row` serve both forms of the card, so changing them alters the invitation
 * and the list of enrolled appliances alike.
 */
const styles = StyleSheet.create({
  title: {
    color: PaletteTavelin.white100,
    fontFamily: FontsTavelin.semiBold,
    fontSize: 30,
    lineHeight: 36,
  },
  subtitle: { marginTop: 17, color: PaletteTavelin.gray600, lineHeight: 20 },
  rows: { gap: 20, marginVertical: 24 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  benefit: { color: PaletteTavelin.white100 },
  buttonText: { color: PaletteTavelin.black1100, fontFamily: FontsTavelin.semiBold },
  next: { color: PaletteTavelin.white100, fontFamily: FontsTavelin.medium },
  link: { marginTop: 12, color: PaletteTavelin.gray600, textDecorationLine: 'underline' },
});
