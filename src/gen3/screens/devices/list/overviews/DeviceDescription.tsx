import { PanelOffline } from '@/gen3/components/PanelOffline';
import { useAppState } from '@/gen3/state/appState';
import { panelIdSelector } from '@/gen3/state/selectors';
import { resourceConnectivitySelector } from '@/gen3/state/traits/networkSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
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

/** All devices are heard through the panel, which counts as connected until it is known not to be. */
function usePanelConnectivityStatus(): boolean {
  const panelId = useAppState(panelIdSelector);
  return useTraitData((data) => resourceConnectivitySelector(panelId)(data)?.isConnected ?? true);
}

export function DeviceDescription({
  itemType,
  resourceId,
}: {
  itemType: CarouselItemType;
  resourceId: string;
}) {
  const isConnected = usePanelConnectivityStatus();
  const Description = DESCRIPTIONS[itemType];
  if (!isConnected) return <PanelOffline />;
  return <Description resourceId={resourceId} />;
}
