/*
 * Shows the search field and the option rows that the make, model and version steps share.
 * useOptions takes the list from the funnel's cache or loads it, searchOptions narrows it as the
 * search changes, and a pressed row goes to onChoose. While a list loads or a choice is processed
 * a spinner shows, and a failed load brings a notice with a retry.
 */
import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { IconKey } from '@/legacy/components/CustomIcon';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { STEP_MARGIN } from '@/legacy/components/funnel/measures';
import { ReflectButton } from '@/legacy/components/funnel/ReflectButton';
import { SearchBar } from '@/legacy/components/SearchBar';
import {
  searchOptions,
  type VehicleFilter,
  type VehicleOption,
  type VehiclePersonalizationFields,
} from '../funnel/options';
import { useStepStackContext } from '../funnel/StepStackContext';
import { funnelTexts } from '../funnel/steps';
import { StepLoading } from './StepLoading';

interface OptionListProps extends VehicleFilter {
  field: VehiclePersonalizationFields;
  placeholder: string;
  /** Whether the list ends with "Other". */
  withOther?: boolean;
  /** The owner's last choice is still being processed. */
  isBusy?: boolean;
  /**
   * A step without pictures leaves it out, and its rows get no icon.
   */
  iconOf?: (option: string) => IconKey | undefined;
  onChoose: (option: VehicleOption) => void;
}

/** A list of makes, models or versions below its search field. */
export function OptionList({
  field,
  make,
  model,
  placeholder,
  withOther = false,
  isBusy = false,
  iconOf,
  onChoose,
}: OptionListProps) {
  const [search, setSearch] = useState('');
  const { options, isLoading, loadAgain } = useOptions(field, { make, model });
  // Empty while a choice is processed, so that no second one can be pressed. After a failure even
  // "Other" is missing, but a list that loaded empty still offers it if `withOther` is set.
  const rows = options && !isBusy ? searchOptions(options, search, withOther) : [];
  return (
    <View style={styles.step}>
      <SearchBar
        search={search}
        setSearch={setSearch}
        placeholder={placeholder}
        editable={!(isLoading && (isBusy || field === 'model'))}
      />
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.list}
        contentContainerStyle={styles.rows}
        testID={`car-${field}-selection-scroll-view`}
      >
        {(isLoading || isBusy) && (
          <StepLoading testID={`car-${field}-selection-loading-indicator`} />
        )}
        {!options && !isLoading && (
          <NotLoaded message={funnelTexts('notLoaded')} onTryAgain={loadAgain} />
        )}
        {rows.map((option) => (
          <ReflectButton
            key={option.field}
            text={option.field}
            iconKey={iconOf?.(option.field)}
            onPress={() => onChoose(option)}
            style={styles.row}
            textStyle={styles.text}
          />
        ))}
      </ScrollView>
    </View>
  );
}

/** After a failure, `options` is undefined and `isLoading` is false. */
function useOptions(field: VehiclePersonalizationFields, { make, model }: VehicleFilter) {
  const { options: cache } = useStepStackContext();
  // A list the cache knows is there on the first render. Otherwise isLoading starts as true, so
  // the notice of a failure does not flash up before the effect has started the load.
  const [list, setList] = useState(() => {
    const options = cache.known(field, { make, model });
    return { options, isLoading: !options };
  });
  // Memoised because the effect below depends on it: a new function on each render would load, set
  // the state and render again without end.
  const load = useCallback(() => {
    cache.load(field, { make, model }, { alerts: 'never' }).then(
      (options) => setList({ options, isLoading: false }),
      (error) => {
        console.warn(`The vehicle's ${field} options failed`, error);
        setList({ options: undefined, isLoading: false });
      },
    );
  }, [cache, field, make, model]);
  useEffect(load, [load]);
  const loadAgain = () => {
    // Swaps the notice for the spinner first. The failed load left nothing in the cache, so a new
    // request is sent.
    setList({ options: undefined, isLoading: true });
    load();
  };
  return { ...list, loadAgain };
}

const styles = StyleSheet.create({
  step: { flex: 1, marginTop: 20, marginHorizontal: STEP_MARGIN },
  list: { marginTop: 30 },
  rows: { paddingBottom: 20 },
  row: { marginVertical: 5 },
  text: { marginLeft: 10 },
});
