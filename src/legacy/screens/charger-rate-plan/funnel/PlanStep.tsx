/*
 * Shows the rate plans that the utility step stored in the context, narrowed by a search text that
 * stays local to this screen. A choice requests the plan's details, and the funnel moves on once
 * those details yield an off-peak schedule; otherwise a modal offers a way out. `RatePlanSteps`
 * draws the list, deals with "Other" and reports the step as current, so this component handles
 * plans that have an id.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { I_DO_NOT_KNOW_OPTION } from '@/core/constants';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { STEP_MARGIN } from '@/legacy/components/funnel/measures';
import { SearchBar } from '@/legacy/components/SearchBar';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { mostUpstreamPanelIdSelector, utilityRatePlanSelector } from '@/store/selectors';
import { offPeakScheduleOf } from '../offPeakSchedule';
import {
  getFormattedRatePlans,
  getSavedPlanLabel,
  getSearchResult,
  hintText,
} from '../ratePlanNames';
import { CoSFunnelTexts } from '../texts';
import { useCoSFunnelContext } from './context';
import { getDetailsOfRatePlan, type RatePlanDetails } from './lookUps';
import { showIDontKnowModal, showNoRatePlanSupportedModal } from './modals';
import { RatePlanSteps } from './RatePlanSteps';
import { navigateToNextCoSFunnelScreen, StepScreens } from './steps';
import { useLookUp } from './useLookUp';

const { PLAN_STEP } = StepScreens;

/** The plans of the utility, with a search. Choosing one looks up its off-peak hours. */
export function PlanStep() {
  const { utilityRatePlans, currentPlan, hardwareId, fromSettings, setCoSFunnelData } =
    useCoSFunnelContext();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  // Marks the saved plan in the list as long as none is chosen here. The utility step sets
  // `currentPlan` to an empty string when the utility changes, and `||` lets that fall through to
  // the saved label, where `??` would not.
  const savedPlan = useAppSelector(utilityRatePlanSelector);
  const { isLoading, waitFor } = useLookUp('isPlanLoading');
  const [search, setSearch] = useState('');
  // Does nothing on focus and returns a cleanup that empties the search on blur, so the whole list
  // is back when the homeowner returns. The empty dependency list matters: with a new callback on
  // each render, the cleanup would run after each keystroke and wipe the text.
  useFocusEffect(useCallback(() => () => setSearch(''), []));

  const plans = getSearchResult(getFormattedRatePlans(utilityRatePlans), search);

  const choose = (planTariffId: string, name: string) => {
    const answer = waitFor<RatePlanDetails>({
      // The review step derives its schedule from these details with the same function, so a plan
      // without one is turned away here.
      isUsable: (details) => Boolean(offPeakScheduleOf(details)),
      onFound(utilityRatePlanDetails) {
        // Id, name and details go in as one update, before the navigation, so the review never
        // pairs the new name with the details of an earlier plan.
        setCoSFunnelData({ planTariffId, currentPlan: name, utilityRatePlanDetails });
        navigateToNextCoSFunnelScreen(PLAN_STEP);
      },
      onUnavailable: () => showNoRatePlanSupportedModal(PLAN_STEP, { hardwareId, fromSettings }),
    });
    getDetailsOfRatePlan(planTariffId, panelId, answer);
  };

  return (
    <>
      <SearchBar
        search={search}
        setSearch={setSearch}
        placeholder={CoSFunnelTexts('searchbarPlaceholder')}
        editable={!isLoading}
        customStyles={styles.search}
      />
      <RatePlanSteps
        currentStep={PLAN_STEP}
        options={plans.map(({ masterTariffId, name }) => ({ id: masterTariffId, name }))}
        chosen={currentPlan || getSavedPlanLabel(savedPlan ?? {})}
        onChoose={choose}
        isLoading={isLoading}
        header={<Hint />}
        footer={
          <TextOnlyButton
            text={I_DO_NOT_KNOW_OPTION}
            textStyle={styles.unknown}
            onPress={() => showIDontKnowModal({ hardwareId, fromSettings })}
          />
        }
      />
    </>
  );
}

const Hint = () => (
  <View style={styles.hint}>
    <CustomIcon iconKey={CustomIconKey.HINT} size={13} height={18} color={PaletteTavelin.gray600} />
    <Text style={styles.hintText}>{hintText}</Text>
  </View>
);

const styles = StyleSheet.create({
  search: { marginVertical: 10, marginHorizontal: STEP_MARGIN },
  hint: { flexDirection: 'row', gap: 8, paddingVertical: 6 },
  hintText: { ...TextStyles.paragraphSmall, flex: 1, color: PaletteTavelin.gray600 },
  unknown: { ...TextStyles.labelLarge, textAlign: 'center', color: PaletteTavelin.gray600 },
});
