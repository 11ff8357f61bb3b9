/*
 * Draws the card for the searched text and sends its presses to the screen's reducer. Text, icon
 * and picker state all come from the choice, so the card keeps nothing itself.
 */
import type { Dispatch, RefObject } from 'react';
import { Keyboard } from 'react-native';
import { SelectableApplianceCard } from '@/legacy/components/appliances';
import { type AppliancesIconKey, CustomIcon } from '@/legacy/components/CustomIcon';
import { PaletteTavelin } from '@/legacy/components/theme';
import { type ApplianceChoice, type ChoiceAction, hasName, isEnrolled } from './applianceChoice';

interface SearchCardProps {
  choice: ApplianceChoice;
  selectedCount: RefObject<number>;
  change: Dispatch<ChoiceAction>;
}

/** Offers the searched text as an appliance, so that the homeowner can add one that the list lacks. */
export function SearchCard({ choice, selectedCount, change }: SearchCardProps) {
  const { search, searchIcon, isPickerOpen } = choice;
  // Names are compared exactly: with "Toaster" selected, a search for "toaster" shows an
  // unselected card.
  const isSelected = hasName(choice.selection, search);
  const isLocked = isEnrolled(choice.saved, search);

  const toggle = () => {
    // isSelected is still the state before the press, so the keyboard closes when an appliance is
    // added and stays when one is removed.
    if (!isSelected) Keyboard.dismiss();
    change({ type: 'pressSearchCard' });
  };
  // Closing the picker this way also makes the reducer forget the entry that was being edited.
  const togglePicker = () => {
    Keyboard.dismiss();
    change({ type: 'showPicker', isOpen: !isPickerOpen });
  };

  return (
    <SelectableApplianceCard
      isCustom
      text={search}
      Icon={
        <CustomIcon
          iconKey={searchIcon as AppliancesIconKey}
          size={30}
          color={isPickerOpen ? PaletteTavelin.black500 : PaletteTavelin.white100}
        />
      }
      touchableIconOpen={isPickerOpen}
      initiallySelected={isSelected}
      applianceInEnrollmentProgram={isLocked}
      selectedAppliancesLengthRef={selectedCount}
      onPress={toggle}
      onPressIcon={togglePicker}
      style={isLocked && { opacity: 0.6 }}
      testID="circuits-appliances-search-selectable-appliance-card"
    />
  );
}
