/*
 * Renders the modal's wide button, whose text and action depend on the charge type. Three types
 * send the edited configuration, and the outage type leads to another screen. For the two-step
 * sunshine flow, the current step also decides whether the button is in view, and a shared value
 * moves it in or out. The button is disabled whenever it is hidden, sending or waiting for a
 * choice.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useFeatureFlagContext } from '@/core/featureFlags';
import { DEVICE_WIDTH } from '@/core/screenSize';
import { ModalHandler } from '@/shell/modals';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { ChargeType } from '@/store/chargeOptions';
import { TextStyles } from '../theme';
import { WideButton } from '../WideButton';
import { stepsWithoutWideButton } from './chargeConfig';
import { useWexoDriveChargeConfigContext } from './chargeConfigContext';
import { useWexoDriveChargeModalContext } from './chargeModalContext';
import { SECOND_SCREEN_MARGIN_LEFT, SLIDE } from './measures';
import { modalTexts } from './texts';
import { useSendConfiguration } from './useSendConfiguration';

/**
 * The margin is added because the button starts that far from the left edge; the device's width
 * alone would not cover it.
 */
const OUT_OF_VIEW = DEVICE_WIDTH + SECOND_SCREEN_MARGIN_LEFT;

const textKeys = {
  [ChargeType.DYNAMICALLY]: 'bySpeed.mainButtonText',
  [ChargeType.BY_SCHEDULE]: 'bySchedule.mainButton',
  [ChargeType.BY_SOLAR]: 'bySolar.mainButtonText',
  [ChargeType.OFF_GRID]: 'offGrid.mainButtonText',
} as const;

/** There is no charge mode for an outage: the circuit's backup priority decides about charging then. */
function navigateToBackupPriority() {
  // Closes the modal first, so that it does not stay open above the new screen.
  ModalHandler.close();
  NavigationService.navigate(Routes.BACKUP_PRIORITIES);
}

/**
 * Sends the edited configuration, or leads from the modal about outages to the backup priorities.
 * With two sunshine steps, the button slides in with the second.
 */
export function MainButton() {
  const { chargeType } = useWexoDriveChargeModalContext();
  const { chargeConfigStep, chargeConfiguration } = useWexoDriveChargeConfigContext();
  const { DRIVE_ON_SUNSHINE_ENABLED } = useFeatureFlagContext();
  // Called for the outage type as well, since hooks must run on each render; its `send` is simply
  // not used there.
  const [send, isSending] = useSendConfiguration();

  // With the feature flag on, sunshine charging has no steps here, so the button is neither hidden
  // nor held back by a missing choice.
  const hasSteps = chargeType === ChargeType.BY_SOLAR && !DRIVE_ON_SUNSHINE_ENABLED;
  const isHidden = hasSteps && stepsWithoutWideButton.includes(chargeConfigStep);
  // Null means that nothing has been chosen yet. False is a choice and enables the button.
  const lacksChoice = hasSteps && chargeConfiguration.fallbackOnGrid === null;

  // The argument counts on the first render only, which puts the button in its place without a
  // slide. Later changes go through the effect.
  const offset = useSharedValue(isHidden ? OUT_OF_VIEW : 0);
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  // On mount this animates to the value already held, so nothing moves until isHidden changes.
  useEffect(() => {
    offset.set(withTiming(isHidden ? OUT_OF_VIEW : 0, SLIDE));
  }, [offset, isHidden]);

  return (
    <Animated.View style={slide} aria-hidden={isHidden}>
      <WideButton
        text={modalTexts(textKeys[chargeType])}
        textStyle={TextStyles.labelLarge}
        containerStyle={styles.button}
        disabled={isSending || isHidden || lacksChoice}
        showLoadingSpinner
        loading={isSending}
        onPress={chargeType === ChargeType.OFF_GRID ? navigateToBackupPriority : send}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: { height: 56 },
});
