/*
 * Draws one row of the appliance list and turns its two kinds of press into reducer actions. It
 * holds no state: what is selected or enrolled comes in from the screen.
 */
import type { Dispatch, RefObject } from 'react';
import { StyleSheet } from 'react-native';
import { kebabCase } from '@/core/utilities';
import { SelectableApplianceCard } from '@/legacy/components/appliances';
import { type AppliancesIconKey, CustomIcon } from '@/legacy/components/CustomIcon';
import type { ChoiceAction, Entry } from './applianceChoice';

interface ListItemProps {
  entry: Entry;
  isSelected: boolean;
  isEnrolled: boolean;
  selectedCount: RefObject<number>;
  change: Dispatch<ChoiceAction>;
}

/**
 * An entry's name is optional, so a missing one becomes an empty text. An enrolled row is dimmed
 * here, and the card is told of the enrolment separately.
 */
export const ListItem = ({
  entry,
  isSelected,
  isEnrolled,
  selectedCount,
  change,
}: ListItemProps) => (
  <SelectableApplianceCard
    text={entry.name ?? ''}
    Icon={<CustomIcon iconKey={entry.icon as AppliancesIconKey} size={30} />}
    initiallySelected={isSelected}
    applianceInEnrollmentProgram={isEnrolled}
    selectedAppliancesLengthRef={selectedCount}
    onPress={() => change({ type: 'pressRow', entry })}
    onPressIcon={() => change({ type: 'pressRowIcon', entry })}
    style={[styles.row, isEnrolled && styles.dimmed]}
    testID={`selectable-appliance-card-${kebabCase(entry.name ?? '')}`}
  />
);

const styles = StyleSheet.create({
  row: { marginBottom: 10 },
  dimmed: { opacity: 0.6 },
});
