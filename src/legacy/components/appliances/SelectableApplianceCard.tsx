/*
 * Wraps a card with a selection kept in its own state, and decides at each press whether the press
 * counts. Presses on the card and on its icon take the same route through `press`, which either
 * explains the refusal, ignores the press or runs the action.
 */
import { type RefObject, useState } from 'react';
import { showDropdown } from '@/store/alert';
import { useAppDispatch } from '@/store/hooks';
import { buildTranslate } from '@/texts/legacy';
import { ApplianceCard, type ApplianceCardProps } from './ApplianceCard';
import { CheckCircleWithIcon } from './CheckCircleWithIcon';
import { MAX_APPLIANCES } from './constants';

const translate = buildTranslate('screens.AppliancesDashboard');

/**
 * Built once when the module loads, so its texts are translated then and not at each press.
 */
export const showEnrolledApplianceDropdown = showDropdown({
  type: 'info',
  title: translate('disabledByEnrollmentModalTitle'),
  message: translate('disabledByEnrollmentModalSubtitle'),
});

/** Once `MAX_APPLIANCES` are selected, no more can be added, but selected ones can still be deselected. */
export const isSelectionEnabled = (isSelected: boolean, count: number): boolean =>
  isSelected || count < MAX_APPLIANCES;

interface SelectableApplianceCardProps
  extends Omit<ApplianceCardProps, 'onPressCard' | 'isChecked' | 'children'> {
  onPress?: () => void;
  initiallySelected?: boolean;
  /** How many appliances are selected. The card reads it only at a press, so a new count redraws no card. */
  selectedAppliancesLengthRef?: RefObject<number>;
  applianceInEnrollmentProgram?: boolean;
}

export function SelectableApplianceCard({
  onPress,
  onPressIcon,
  initiallySelected = false,
  selectedAppliancesLengthRef,
  applianceInEnrollmentProgram = false,
  ...card
}: SelectableApplianceCardProps) {
  const dispatch = useAppDispatch();
  const [isSelected, setIsSelected] = useState(initiallySelected);
  // Holds the last `initiallySelected` seen. When the prop changes, it replaces the user's
  // selection during the render, and updating `given` as well is what keeps this from looping.
  const [given, setGiven] = useState(initiallySelected);
  if (given !== initiallySelected) {
    setGiven(initiallySelected);
    setIsSelected(initiallySelected);
  }

  const press = (action?: () => void) => {
    // Enrollment is checked first, so such a card explains itself even when the circuit is full.
    // Without a ref the count is taken as 0, and the limit refuses nothing.
    if (applianceInEnrollmentProgram) dispatch(showEnrolledApplianceDropdown);
    else if (isSelectionEnabled(isSelected, selectedAppliancesLengthRef?.current ?? 0)) action?.();
  };
  const flip = () => {
    setIsSelected(!isSelected);
    // The parent gets no argument, so it has to work out the new state by itself.
    onPress?.();
  };

  return (
    <ApplianceCard
      {...card}
      isChecked={isSelected}
      onPressCard={() => press(flip)}
      onPressIcon={() => press(onPressIcon)}
    >
      {!applianceInEnrollmentProgram && (
        <CheckCircleWithIcon isSelected={isSelected} testID="selectable-appliance-card-icon" />
      )}
    </ApplianceCard>
  );
}
