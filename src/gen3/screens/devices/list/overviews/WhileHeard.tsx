import type { PropsWithChildren } from 'react';
import { PanelOffline } from '@/gen3/components/PanelOffline';
import {
  useAreFiguresLive,
  useConnectionLoss,
  useLossToTell,
} from '@/gen3/state/useConnectionLoss';
import { OverviewSkeleton } from './OverviewSkeleton';

type Props = PropsWithChildren<{
  resourceId: string;
  /** Whether the children show only figures. Unlike states, they stay through a short loss of connection. */
  areFigures?: boolean;
}>;

/** Shows what a panel or device reports, as long as that is known to be current. */
export function WhileHeard({ resourceId, areFigures = false, children }: Props) {
  const isHeard = !useConnectionLoss(resourceId);
  const areFiguresLive = useAreFiguresLive();
  const isLive = areFigures ? areFiguresLive : isHeard;
  const isLost = useLossToTell(resourceId) !== undefined;
  if (isLost) return <PanelOffline panelId={resourceId} />;
  return isLive ? children : <OverviewSkeleton />;
}
