/*
 * Takes a step off the panel's onboarding list; an absent step changes nothing.
 */
import type { Panel } from './build';

export function finishStep(panel: Panel, step: string): void {
  panel.outstandingOnboarding = panel.outstandingOnboarding.filter((one) => one !== step);
}
