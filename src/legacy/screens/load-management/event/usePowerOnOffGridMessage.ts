/*
 * Chooses the texts about the limit in force from a feature flag and two limits in the store. An
 * active backup limit goes before one of the main breaker. With the flag off, or with neither
 * active, the result is an empty object.
 */
import { LDFlags } from '@/core/featureFlags';
import { milliampsToAmp, milliampsToKilowatt } from '@/core/utilities';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import {
  specificPanelBackupServiceLimitSelector,
  specificPanelMainBreakerServiceLimitSelector,
} from '@/store/selectors';
import { kindraPanelIdSelector } from '../kindraPanel';
import { affectedCircuitsTexts } from './texts';

/** Texts that say within which limit load management keeps the home. */
export function usePowerOnOffGridMessage(): { header?: string; body?: string } {
  const { EMS_FOR_BACKUP_ENABLED } = useLaunchDarklyFlags([LDFlags.EMS_FOR_BACKUP_ENABLED]);
  const panelId = useAppSelector(kindraPanelIdSelector());
  const backup = useAppSelector(specificPanelBackupServiceLimitSelector(panelId));
  const mainBreaker = useAppSelector(specificPanelMainBreakerServiceLimitSelector(panelId));

  // Stays below the selectors, because hooks must run on each render.
  if (!EMS_FOR_BACKUP_ENABLED) return {};
  if (backup?.isActive) {
    // The backup limit is told in kilowatts, that of the main breaker in amps. A missing value
    // counts as 0 and still gives a text.
    const limit = milliampsToKilowatt(backup.currentLimitMilliamps ?? 0);
    return {
      header: affectedCircuitsTexts('offGridServiceLimitTitle'),
      body: affectedCircuitsTexts('offGridServiceLimitBody', { limit }),
    };
  }
  if (mainBreaker?.isActive) {
    const limit = milliampsToAmp(mainBreaker.currentLimitMilliamps ?? 0);
    // There is no header in this case, so a caller has to cope with a body alone.
    return { body: affectedCircuitsTexts('onGridServiceLimitBody', { limit }) };
  }
  return {};
}
