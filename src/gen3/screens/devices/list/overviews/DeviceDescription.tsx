/*
 * Picks the overview that belongs to an item type and shows it only while the resource's data is
 * current. A charger reports a state besides its power, so it isn't treated as mere figures.
 */
import type { CarouselItemType } from '../carouselItems';
import { BackupSystemDescription } from './BackupSystemDescription';
import { DriveDescription } from './DriveDescription';
import { PanelDescription } from './PanelDescription';
import { SolarDescription } from './SolarDescription';
import { WhileHeard } from './WhileHeard';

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
  const Description = DESCRIPTIONS[itemType];
  return (
    <WhileHeard resourceId={resourceId} areFigures={itemType !== 'drive'}>
      <Description resourceId={resourceId} />
    </WhileHeard>
  );
}
