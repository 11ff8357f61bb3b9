import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { goToCoSModal } from '@/legacy/components/charge-modes/openWexoDriveModal';
import { useRatePlanDetails } from '@/legacy/components/charge-modes/useRatePlanDetails';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { DropdownOnTapEmitter } from '@/shell/dropdownTap';
import { useEventListener, useRouteParams } from '@/shell/hooks';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { DropdownOnTapActions } from '@/store/alert';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingIdSelector,
  loadingSelector,
  ratePlanMasterTariffIdSelector,
  utilityRatePlanSelector,
  zipcodeSelector,
} from '@/store/selectors';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { DetailRow } from './DetailRow';
import { offPeakScheduleOf } from './offPeakSchedule';
import { RecommendedSchedule } from './RecommendedSchedule';
import { sanitizeRatePlan } from './ratePlanNames';
import { showRemoveRatePlanModal } from './removeRatePlan';
import { RatePlanTexts } from './texts';

/** The home's rate plan, to be changed or removed. */
export function UtilityRatePlanSettings() {
  const { hardwareId, fromSettings } = useRouteParams(Routes.UTILITY_RATE_PLAN_SETTINGS);
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  const hasRatePlan = Boolean(useAppSelector(ratePlanMasterTariffIdSelector));
  const isLoading = useAppSelector(loadingSelector('updatingRatePlan'));

  const details = useRatePlanDetails({ showsFailure: true });
  useEventListener(DropdownOnTapEmitter, DropdownOnTapActions.GO_TO_COS_MODAL, () => {
    if (hardwareId) goToCoSModal(hardwareId);
  });

  const askToRemove = () => showRemoveRatePlanModal({ buildingId, hardwareId, dispatch });

  if (!hasRatePlan) return null;
  if (isLoading) return <LoadingIndicator testID="utility-rate-plan-loading-indicator" />;
  return (
    <SafeAreaView edges={['bottom']} style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        {details.hasFailed ? (
          <NotLoaded message={RatePlanTexts('notLoaded')} onTryAgain={details.load} />
        ) : (
          <SavedPlan />
        )}
        <View style={styles.buttons}>
          <WideButton
            text={RatePlanTexts('buttons.edit')}
            textStyle={TextStyles.labelLarge}
            containerStyle={styles.edit}
            onPress={navigateTo(Routes.COS_FUNNEL, { hardwareId, fromSettings })}
          />
          <TextOnlyButton
            text={RatePlanTexts('buttons.removeRatePlan')}
            textStyle={styles.remove}
            onPress={askToRemove}
          />
        </View>
      </ScrollView>
    </SafeAreaView>
  );
}

function SavedPlan() {
  const zipcode = useAppSelector(zipcodeSelector);
  const plan = useAppSelector(utilityRatePlanSelector);
  const schedule = offPeakScheduleOf(plan);
  const hasNoDetails = plan && !plan.company && !plan.code && !plan.name;
  return (
    <>
      <Text role="heading" style={styles.title}>
        {RatePlanTexts('setup')}
      </Text>
      <View style={styles.rows} testID="saved-rate-plan">
        <DetailRow label={RatePlanTexts('zipcode')} value={zipcode} isLoading={!plan} />
        <SectionSeparator />
        {hasNoDetails ? (
          <Text style={styles.noDetails}>{RatePlanTexts('noDetails')}</Text>
        ) : (
          <>
            <DetailRow label={RatePlanTexts('utility')} value={plan?.company} isLoading={!plan} />
            <SectionSeparator />
            <DetailRow
              label={RatePlanTexts('plan')}
              value={plan && `${plan.code ?? ''} (${sanitizeRatePlan(plan.name ?? '')})`}
              isLoading={!plan}
            />
          </>
        )}
      </View>
      {schedule && (
        <RecommendedSchedule
          startTime={schedule.fromHour}
          endTime={schedule.toHour}
          observeOnDays={schedule.observeOnDays}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, padding: 20, paddingBottom: 8 },
  title: { ...TextStyles.labelLarge, color: PaletteTavelin.white100 },
  rows: {
    marginTop: 12,
    marginBottom: 32,
    paddingVertical: 4,
    paddingHorizontal: 16,
    borderRadius: 10,
    backgroundColor: PaletteTavelin.black500,
  },
  noDetails: { ...TextStyles.paragraph, paddingVertical: 12, color: PaletteTavelin.gray600 },
  buttons: { marginTop: 'auto', paddingTop: 24 },
  edit: { height: 56 },
  remove: { ...TextStyles.labelLarge, textAlign: 'center', color: PaletteTavelin.gray600 },
});
