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
  /** Figures alone, which outlast a short doubt. */
  areFigures?: boolean;
}>;

/** What a panel or device tells of itself, for as long as it is known to hold. */
export function WhileHeard({ resourceId, areFigures = false, children }: Props) {
  const isHeard = !useConnectionLoss(resourceId);
  const areFiguresLive = useAreFiguresLive();
  const isLive = areFigures ? areFiguresLive : isHeard;
  const isLost = useLossToTell(resourceId) !== undefined;
  if (isLost) return <PanelOffline panelId={resourceId} />;
  return isLive ? children : <OverviewSkeleton />;
}
