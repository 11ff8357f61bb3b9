/*
 * Lets the user pick a brand and type a model for the selected appliance, then saves the
 * enrolment. Brand, model and custom brand live in the monitoring context, which the screen, its
 * options and its hooks share. After a successful save a flag is set, and the return to the list
 * follows from it once the screen has focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { OTHER_OPTION } from '@/core/constants';
import {
  sendApplianceMonitoringBrandSetAnalytics,
  sendApplianceMonitoringCustomBrandSetAnalytics,
  sendApplianceMonitoringEnteredAnalytics,
  sendApplianceMonitoringFlowCompletedAnalytics,
  sendApplianceMonitoringModelSetAnalytics,
} from '@/legacy/components/appliance-monitoring/analytics';
import { isExpectedApplianceState } from '@/legacy/components/appliance-monitoring/enrollment';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { useLatestCallback } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { ApplianceMonitoringState } from '@/store/enums';
import { buildTranslate } from '@/texts/legacy';
import {
  ApplianceMonitoringScreenWrapper,
  applianceMonitoringCommonTexts,
} from './ApplianceMonitoringScreenWrapper';
import { DropdownOptionSelector } from './DropdownOptionSelector';
import { useApplianceMonitoringContext } from './state/ApplianceMonitoringProvider';
import type { QualifiedAppliance } from './state/reducer';
import { addApplianceBrandAndModel } from './state/submission';
import { useApplianceName } from './useApplianceName';

/**
 * Takes the place of the wrapper's default of 64.
 */
const KEYBOARD_AWARE_SCROLL_VIEW_EXTRA_HEIGHT = 250;

const brandAndModelSelectionTexts = buildTranslate(
  'screens.ApplianceMonitoring.brandAndModelSelection',
);

/** The last step of an appliance's enrolment, which saves it. */
export function ApplianceBrandModelSelection() {
  const {
    selectedAppliance,
    brandOptions,
    formData,
    brand,
    model,
    customBrand,
    onSaveProgramEnrollmentData,
  } = useApplianceMonitoringContext();
  const name = useApplianceName();
  // Stays true after a successful save, so the form doesn't show again before the list opens. Only
  // a failure brings it back.
  const [isSaving, setIsSaving] = useState(false);
  const [isSaved, setIsSaved] = useState(false);
  useSavedBrand();
  useReturnToList(isSaved);
  useEffect(() => {
    // Waits for the brands, so the event isn't sent with an empty list.
    if (!brandOptions.length) return;
    sendApplianceMonitoringEnteredAnalytics(Routes.APPLIANCE_BRAND_MODEL_SELECTION, {
      brands: brandOptions,
    });
  }, [brandOptions]);

  const onPressContinue = () => {
    if (!selectedAppliance) return;
    setIsSaving(true);
    onSaveProgramEnrollmentData(
      () => {
        sendApplianceMonitoringFlowCompletedAnalytics({ formData, brand, model, customBrand });
        // Navigating from here would pull a user out of another tab, so the flag leaves it to
        // useReturnToList.
        setIsSaved(true);
      },
      () => setIsSaving(false),
    );
  };

  // The model may stay empty, but a brand is required, and the "other" option needs its own text
  // as well. While saving, the wrapper shows a spinner in place of the form and its button, so the
  // button can't be pressed twice.
  return (
    <ApplianceMonitoringScreenWrapper
      title={brandAndModelSelectionTexts('title', { name })}
      isLoading={isSaving}
      keyboardOffset={KEYBOARD_AWARE_SCROLL_VIEW_EXTRA_HEIGHT}
      mainButtonProps={{
        text: applianceMonitoringCommonTexts('continue'),
        disabled: !brand || (brand === OTHER_OPTION && !customBrand),
        onPress: onPressContinue,
      }}
    >
      <View role="radiogroup" style={styles.brands}>
        {brandOptions.map((option) => (
          <BrandOption key={option} option={option} />
        ))}
      </View>
    </ApplianceMonitoringScreenWrapper>
  );
}

/**
 * All options read the same model from the context, so a text typed under one brand isn't kept
 * apart for it.
 */
function BrandOption({ option }: { option: string }) {
  const { brand, model, customBrand, setBrand, setModel, setCustomBrand } =
    useApplianceMonitoringContext();
  const onPressDropdown = () => {
    // Sends the option, because brand still holds the previous choice in this render.
    sendApplianceMonitoringBrandSetAnalytics({ brand: option });
    setBrand(option);
  };

  return (
    <DropdownOptionSelector title={option} isSelected={option === brand} onPress={onPressDropdown}>
      {option === OTHER_OPTION && (
        <FormTextInput
          labelAboveContent={brandAndModelSelectionTexts('brandLabel')}
          value={customBrand}
          returnKeyType="next"
          onChangeText={setCustomBrand}
          onSubmitEditing={() => {
            // Sent when the text is submitted from the keyboard, not at each letter.
            sendApplianceMonitoringCustomBrandSetAnalytics({ customBrand });
            Keyboard.dismiss();
          }}
        />
      )}
      <FormTextInput
        labelAboveContent={brandAndModelSelectionTexts('modelLabel')}
        value={model}
        returnKeyType="done"
        onChangeText={setModel}
        onSubmitEditing={() => {
          sendApplianceMonitoringModelSetAnalytics({ model });
          Keyboard.dismiss();
        }}
      />
    </DropdownOptionSelector>
  );
}

/** Opens the list once the appliance is saved. A user who is in another tab by then gets there on return. */
function useReturnToList(isSaved: boolean) {
  const { setSelectedAppliance } = useApplianceMonitoringContext();
  const returnToList = useLatestCallback(() => {
    // Called without an appliance, this clears the selection before the list opens.
    setSelectedAppliance();
    NavigationService.navigate(Routes.QUALIFIED_APPLIANCE_LIST);
  });
  // Runs when the screen gains focus, and also when isSaved changes while it has it. That covers
  // both a user who waited here and one who comes back later.
  useFocusEffect(
    useCallback(() => {
      if (isSaved) returnToList();
    }, [isSaved, returnToList]),
  );
}

/** Fills in an enrolled appliance's brand, but keeps one that was chosen before going back to the form. */
function useSavedBrand() {
  const { selectedAppliance, brand, brandOptions, setBrandAndModel } =
    useApplianceMonitoringContext();
  // As an effect event it sees the current brand without making the effect depend on it. A change
  // of brand therefore doesn't start the prefill again; a change of the selected appliance does.
  const prefill = useEffectEvent((appliance: QualifiedAppliance) => {
    const isEnrolled = isExpectedApplianceState(
      appliance,
      ApplianceMonitoringState.ENROLLMENT_COMPLETE,
    );
    if (isEnrolled && !brand) addApplianceBrandAndModel(appliance, brandOptions, setBrandAndModel);
  });
  // A layout effect runs before the screen is painted, so the fields needn't appear empty first.
  useLayoutEffect(() => {
    if (selectedAppliance) prefill(selectedAppliance);
  }, [selectedAppliance]);
}

const styles = StyleSheet.create({
  brands: { gap: 12 },
});
