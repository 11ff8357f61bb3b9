/*
 * Reads one flag from the store and shows either a small button of fixed size or nothing.
 */
import { PaletteTavelin } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { navigateToCalibrateBattery } from '@/legacy/navigation/batteryNavigation';
import { useAppSelector } from '@/store/hooks';
import { hasEnphaseStorageSelector } from '@/store/selectors';

/** Opens the screen to enter the battery's charge, which only one maker's batteries need. */
export function CalibrationButton() {
  // The check sits inside the component, so the cards can place the button without a condition.
  // Their layout has to work with nothing in its place.
  const isNeeded = useAppSelector(hasEnphaseStorageSelector);
  if (!isNeeded) return null;
  return (
    <WideButton
      text="Calibrate"
      onPress={navigateToCalibrateBattery}
      yOffset={0.4}
      colorAboveGradient={PaletteTavelin.black100}
      colorBelowGradient={PaletteTavelin.black400}
      containerStyle={{ width: 101, height: 31 }}
      testID="calibration-button"
    />
  );
}
