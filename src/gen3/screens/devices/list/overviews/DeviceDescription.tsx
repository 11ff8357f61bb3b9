import { PanelOffline } from '@/gen3/components/PanelOffline';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import type { CarouselItemType } from '../carouselItems';
import { BackupSystemDescription } from './BackupSystemDescription';
import { DriveDescription } from './DriveDescription';
import { PanelDescription } from './PanelDescription';
import { SolarDescription } from './SolarDescription';

const DESCRIPTIONS = {
  panel: PanelDescription,
  drive: DriveDescription,
  battery: BackupSystemDescription,
  solar: SolarDescription,
};

export function DeviceDescription({
  itemType,
  resourceId,
}: {
  itemType: CarouselItemType;
  resourceId: string;
}) {
  const isLive = !useConnectionLoss();
  const Description = DESCRIPTIONS[itemType];
  return isLive ? <Description resourceId={resourceId} /> : <PanelOffline />;
}
