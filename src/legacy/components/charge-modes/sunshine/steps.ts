/*
 * Builds the content of both questions from the current configuration and the callbacks it is
 * given, without keeping any state. An answer to the first question stores a mode and starts the
 * slide to the second. An answer to the second only stores a boolean, which shows as selected when
 * the function is next called with it.
 */
import type { Drawing } from '@/legacy/components/pictures/drawing';
import type { ChargeMode } from '@/store/chargeConfigurations';
import { EVSE_CHARGE_MODE } from '@/store/enums';
import type { ChargeConfigStep } from '../chargeConfig';
import { GridIcon, HomeIcon, NoGridIcon, VehicleIcon } from '../icons';
import { bySolarModalTexts as translate } from '../texts';

export interface StepOption {
  icon: Drawing;
  title: string;
  subtitle?: string;
  /** Undefined for an option that leads to the next question, since it doesn't stay selected. */
  selected?: boolean;
  /** A caution below the option. */
  info?: string;
  onPress: () => void;
}

export type StepContent = { title: string; optionButtons: StepOption[] };

interface Choices {
  chargeMode?: ChargeMode;
  /**
   * Null means that no answer is given yet, so neither option is selected.
   */
  fallbackOnGrid: boolean | null;
  setPriorityStep: (chargeMode: ChargeMode) => void;
  setGridUsageStep: (fallbackOnGrid: boolean) => void;
  chargeWithSunshineAnimation: (isFront: boolean) => void;
}

/** Two questions: does home or vehicle get the solar power first, and does the grid add what is missing? */
export function getStepsContentProps({
  chargeMode,
  fallbackOnGrid,
  setPriorityStep,
  setGridUsageStep,
  chargeWithSunshineAnimation,
}: Choices): Record<ChargeConfigStep, StepContent> {
  // Every other mode, and a missing one, counts as home first.
  const isVehicleFirst = chargeMode === EVSE_CHARGE_MODE.SOURCE_SOLAR;
  // Returns the press handler for one mode. It stores the mode and moves the step before it starts
  // the slide, so the second question is already being updated when it comes into view.
  const prioritize = (mode: ChargeMode) => () => {
    setPriorityStep(mode);
    chargeWithSunshineAnimation(true);
  };
  // The keys are the step names by which the caller looks up each question, and the return type
  // demands an entry for every step.
  return {
    PRIORITIZATION_STEP: {
      title: translate('prioritizationStep.title'),
      optionButtons: [
        {
          icon: VehicleIcon,
          title: translate('prioritizationStep.firstOption.title'),
          subtitle: translate('prioritizationStep.firstOption.description'),
          onPress: prioritize(EVSE_CHARGE_MODE.SOURCE_SOLAR),
        },
        {
          icon: HomeIcon,
          title: translate('prioritizationStep.secondOption.title'),
          subtitle: translate('prioritizationStep.secondOption.description'),
          onPress: prioritize(EVSE_CHARGE_MODE.SOURCE_EXCESS_SOLAR),
        },
      ],
    },
    GRID_USAGE_STEP: {
      title: isVehicleFirst
        ? translate('gridUsageStep.titleVehiclePrioritized')
        : translate('gridUsageStep.titleHomePrioritized'),
      optionButtons: [
        {
          icon: GridIcon,
          title: translate('gridUsageStep.firstOption.title'),
          subtitle: isVehicleFirst ? undefined : translate('gridUsageStep.firstOption.description'),
          selected: fallbackOnGrid === true,
          // There is no animation here, so the user stays on this question and can still change
          // the answer.
          onPress: () => setGridUsageStep(true),
        },
        {
          icon: NoGridIcon,
          title: translate('gridUsageStep.secondOption.title'),
          subtitle: isVehicleFirst
            ? undefined
            : translate('gridUsageStep.secondOption.description'),
          selected: fallbackOnGrid === false,
          info: fallbackOnGrid === false ? translate('gridUsageStep.info') : undefined,
          // Once false is stored, the caution appears below this option. It tests for false
          // exactly, so it doesn't show while the answer is null.
          onPress: () => setGridUsageStep(false),
        },
      ],
    },
  };
}
