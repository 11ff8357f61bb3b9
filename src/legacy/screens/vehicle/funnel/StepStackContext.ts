import { createContext, use } from 'react';
import type { OptionsCache } from './options';
import type { PersonalizationSteps, Typed } from './steps';

/** The vehicle as far as the owner has told it. */
export interface Personalization extends Typed {
  make: string;
  model: string;
  year: number | null;
  version: string | null;
}

export type SavingFlag = 'updatingDriveYearPersonalization' | 'updatingDriveVersionPersonalization';

export interface Funnel {
  hardwareId: string;
  personalization: Personalization;
  options: OptionsCache;
  /** Keeps what a step has found out, and shows the step that follows from it. */
  goOn: (from: PersonalizationSteps, choice: Partial<Personalization>) => void;
  /** Whether the charger's circuit bears the name of the vehicle that is saved so far. */
  isCircuitNamedAfterVehicle: boolean;
  /**
   * Saves the vehicle with these last details, and names the charger's circuit after it if it is to. Then
   * lowers the flag of the step that did, and leaves if that is still in front.
   */
  save: (
    details: Partial<Personalization>,
    options: { flag: SavingFlag; namesCircuit: boolean; isInFront: () => boolean },
  ) => void;
  /** Leaves for the screen that the funnel was opened for. */
  finish: () => void;
}

export const StepStackContext = createContext<Funnel | undefined>(undefined);

export function useStepStackContext(): Funnel {
  const funnel = use(StepStackContext);
  if (!funnel) throw new Error('A step stands outside the personalization funnel');
  return funnel;
}
