import type { PropsWithChildren } from 'react';
import { PanelOffline } from '@/gen3/components/PanelOffline';
import { useConnectionLoss, useLossToTell } from '@/gen3/state/useConnectionLoss';
import { OverviewSkeleton } from './OverviewSkeleton';

/** What a panel or device tells of itself, for as long as it is known to hold. */
export function WhileHeard({ resourceId, children }: PropsWithChildren<{ resourceId: string }>) {
  const isLive = !useConnectionLoss(resourceId);
  const isLost = useLossToTell(resourceId) !== undefined;
  if (isLost) return <PanelOffline panelId={resourceId} />;
  return isLive ? children : <OverviewSkeleton />;
}
