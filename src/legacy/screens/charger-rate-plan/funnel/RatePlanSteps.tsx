/*
 * Draws the options of a list step, adds "Other" at the end and sorts each press into one of two
 * outcomes. A listed option goes to the caller's `onChoose`, which starts the look-up; "Other"
 * opens the modal that leads out of the funnel. While the caller reports loading, an indicator
 * takes the place of the list, its header and its footer.
 */
import type { ReactElement } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { OTHER_OPTION } from '@/core/constants';
import { STEP_MARGIN } from '@/legacy/components/funnel/measures';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { useCoSFunnelContext, useCurrentStep } from './context';
import { showNoRatePlanSupportedModal } from './modals';
import { RatePlanOptionButton } from './RatePlanOptionButton';
import type { ListStep } from './steps';

/**
 * The added "Other" has no id, so its name serves as the list key.
 */
type Option = { id?: string; name: string };

interface RatePlanStepsProps {
  currentStep: ListStep;
  options: Option[];
  /** The name of the option that is drawn as chosen. */
  chosen?: string | null;
  onChoose: (id: string, name: string) => void;
  isLoading: boolean;
  header?: ReactElement;
  footer?: ReactElement;
}

/** The list of the utility and plan steps. It ends in "Other", for what isn't listed. */
export function RatePlanSteps({
  currentStep,
  options,
  chosen,
  onChoose,
  isLoading,
  header,
  footer,
}: RatePlanStepsProps) {
  const { hardwareId, fromSettings } = useCoSFunnelContext();
  // Stays above the early return for loading, since hooks must run in the same order on each
  // render.
  useCurrentStep(currentStep);

  const choose = ({ id, name }: Option) => {
    // An option without an id can't be looked up, so it is treated like "Other". So is a listed
    // option that has an id but bears that same name.
    if (id && name !== OTHER_OPTION) onChoose(String(id), name);
    else showNoRatePlanSupportedModal(currentStep, { hardwareId, fromSettings });
  };

  if (isLoading) return <LoadingIndicator testID="rate-plan-steps-loading-indicator" />;
  return (
    <FlatList<Option>
      data={[...options, { name: OTHER_OPTION }]}
      keyExtractor={({ id, name }) => id ?? name}
      renderItem={({ item }) => (
        <RatePlanOptionButton
          text={item.name}
          selected={item.name === chosen}
          onPress={() => choose(item)}
          style={styles.option}
        />
      )}
      ListHeaderComponent={header}
      ListFooterComponent={footer}
      keyboardShouldPersistTaps="handled"
      automaticallyAdjustKeyboardInsets
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: STEP_MARGIN, paddingBottom: 24 },
  option: { marginTop: 10 },
});
