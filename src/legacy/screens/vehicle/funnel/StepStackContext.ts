import { createContext, use } from 'react';
import type { OptionsCache } from './options';
import type { PersonalizationSteps, Typed } from './steps';

/** What the owner has said about the vehicle so far. */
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
  /** Keeps the owner's choice in a step, and shows the next step, which depends on it. */
  goOn: (from: PersonalizationSteps, choice: Partial<Personalization>) => void;
  /** Whether the charger's circuit is named after the vehicle that was saved before. */
  isCircuitNamedAfterVehicle: boolean;
  /**
   * Saves the vehicle with these last details, and names the charger's circuit after it if
   * `namesCircuit` is set. Then clears the step's loading `flag`, and leaves the funnel if the step
   * is still in front.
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
