/*
 * Closes the settings list with a short text and a link to the always-on circuits. Without unsaved
 * changes the link navigates at once. Otherwise the homeowner first chooses between saving and
 * discarding, and each choice carries the navigation with it.
 */
import { StyleSheet, View } from 'react-native';
import { ArrowLink } from '@/legacy/components/cards/ArrowLink';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate } from '@/texts/legacy';
import { LOOKING_FOR_SOMETHING_HEIGHT, SIDE_MARGIN } from './constants';
import { getUnsavedChangesModal } from './modals';

const translate = buildTranslate('screens.KindraSettings.lookingForSomething');

interface LookingForSomethingProps {
  unsavedChanges: boolean;
  /**
   * Must call `onComplete` when the save is done, as the link's navigation depends on it.
   */
  saveManagedBreakersCallback: (onComplete: () => void) => void;
  dontSaveCallback: () => void;
}

/**
 * Kept outside the component because it needs no props and serves three paths: no changes, after a
 * save, and after a discard.
 */
const openAlwaysOnCircuits = () => NavigationService.navigate(Routes.ALWAYS_ON_CIRCUITS);

export function LookingForSomethingSection({
  unsavedChanges,
  saveManagedBreakersCallback,
  dontSaveCallback,
}: LookingForSomethingProps) {
  function onPressLookingForSomething() {
    if (!unsavedChanges) return openAlwaysOnCircuits();
    // The first callback saves, the second discards. Saving hands the navigation over instead of
    // navigating right after the call, which would not wait for the save.
    getUnsavedChangesModal(
      () => saveManagedBreakersCallback(openAlwaysOnCircuits),
      () => {
        // The draft is dropped before the screen changes, so the order left behind isn't still
        // marked as unsaved.
        dontSaveCallback();
        openAlwaysOnCircuits();
      },
    );
  }

  return (
    <View style={styles.section}>
      <SectionSeparator />
      <Text role="heading" style={styles.question}>
        {translate('firstText')}
      </Text>
      <Text style={styles.answer}>{translate('secondText')}</Text>
      <ArrowLink
        text={translate('link')}
        isLinkTouchable
        navigateTo={onPressLookingForSomething}
        arrowSize={20}
        justifyContent="flex-start"
        testID="lookingForSomething-arrowLink"
      />
    </View>
  );
}

/**
 * The minimum height includes the padding: of 265, 15 + 112 = 127 is padding, which leaves 138 for
 * the content before the section grows.
 */
const styles = StyleSheet.create({
  section: {
    minHeight: LOOKING_FOR_SOMETHING_HEIGHT,
    paddingTop: 15,
    // The save button may float over the end of the list.
    paddingBottom: 112,
    paddingHorizontal: SIDE_MARGIN,
  },
  question: { ...TextStyles.labelLarge, marginTop: 24, color: PaletteTavelin.white100 },
  answer: {
    ...TextStyles.paragraph,
    marginTop: 8,
    marginBottom: 16,
    color: PaletteTavelin.gray600,
  },
});
