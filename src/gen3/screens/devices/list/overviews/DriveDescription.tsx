/*
 * Shows what a charger is doing and its power. The drive's traits give the title, and the panel
 * breaker that feeds it gives the power, so the breaker is looked up first.
 */
import { useEffect } from 'react';
import { useAppState } from '@/gen3/state/appState';
import { driveDetailsSelector } from '@/gen3/state/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useTranslation } from '@/texts/gen3';
import { driveDescriptionDataSelector } from './driveDescriptionData';
import { Headline, Lines } from './Lines';
import { OverviewSkeleton } from './OverviewSkeleton';
import { WhileHeard } from './WhileHeard';

export function DriveDescription({ resourceId }: { resourceId: string }) {
  const { t } = useTranslation();
  const feeder = useAppState(driveDetailsSelector(resourceId))?.circuitBreaker;
  // No data and data without a title both end in the skeleton.
  const { title, livePowerKw, invalidMode } =
    useTraitData(driveDescriptionDataSelector(resourceId, feeder)) ?? {};

  useEffect(() => {
    // Compared with `undefined` because mode 0 must be reported too. As an effect on the mode
    // alone, it doesn't warn again at each new power reading.
    if (invalidMode === undefined) return;
    console.warn(`Got invalid device mode for WEXO Drive ${invalidMode}`);
  }, [invalidMode]);

  return (
    // The panel meters the charger's power, so this depends on the panel's connection.
    <WhileHeard resourceId={feeder?.resourceId?.id ?? ''}>
      {title ? (
        <Lines>
          <Headline title={t(`deviceList.driveOverview.title.${title}`)} power={livePowerKw} />
        </Lines>
      ) : (
        <OverviewSkeleton />
      )}
    </WhileHeard>
  );
}
