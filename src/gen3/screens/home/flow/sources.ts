import type { TargetDeviceType } from '@/gen3/navigation/routes';
import type { IconName } from '@/ui-kit/icons';

/** "drive" is the chargers. */
export type SourceType = 'solar' | 'grid' | 'battery' | 'drive';

/** Which way a corner lies from the centre: -1 is left, or up. */
export interface Corner {
  x: -1 | 1;
  y: -1 | 1;
}

interface SourceConfig {
  iconName: IconName;
  corner: Corner;
  /** What a press shows on the hardware tab. */
  device: TargetDeviceType;
  testID: string;
}

export const SOURCES_CONFIG: Record<SourceType, SourceConfig> = {
  solar: {
    iconName: 'solar',
    corner: { x: -1, y: -1 },
    device: 'solar',
    testID: 'energy-flow-diagram-solar-icon',
  },
  grid: {
    iconName: 'grid',
    corner: { x: 1, y: -1 },
    device: 'panel',
    testID: 'energy-flow-diagram-grid-icon',
  },
  battery: {
    iconName: 'homeBattery',
    corner: { x: -1, y: 1 },
    device: 'battery',
    testID: 'energy-flow-diagram-home-battery-icon',
  },
  drive: {
    iconName: 'car',
    corner: { x: 1, y: 1 },
    device: 'drive',
    testID: 'energy-flow-diagram-drive-icon',
  },
};

export const SOURCE_TYPES = Object.keys(SOURCES_CONFIG) as SourceType[];
