import type { ExternalTraitInfo, TraitInfo } from '@/messages/io/wexo/traits/common/common';

/** The panels are in the order of the topology, so a site's first panel is its first key. */
export interface SiteResource {
  name: string;
  panels: Record<string, PanelResources>;
}

export interface PanelResources {
  drives: Record<string, DriveResource>;
  backupSystems: Record<string, BackupSystemResource>;
  /** By the inverter's resource id; internal inverters share one entry under the site's. */
  solarSystems: Record<string, SolarSystemResource>;
}

export interface FeederCircuit {
  circuitBreaker: ExternalTraitInfo;
  circuit: ExternalTraitInfo;
}

/** A charger is recognised on a feeder circuit only. */
export type DriveResource = FeederCircuit;

export interface OnFeeders {
  connectionType: 'downstreamFeeder';
  circuitDetails: FeederCircuit[];
}

export interface OnFeedThroughLugs {
  connectionType: 'downstreamDirectFTL';
  lugModuleTraitInfo: ExternalTraitInfo;
}

/** In another maker's panel group: behind the panel's feed-through lugs, or right above the panel. */
export interface InPanelGroup {
  connectionType: 'downstreamNonWexoPanelGroup' | 'upstreamNonWexoPanelGroup';
}

export type ResourceConnectionType = (
  | OnFeeders
  | OnFeedThroughLugs
  | InPanelGroup
)['connectionType'];

export type DeviceResource<Device> = OnFeeders | ((OnFeedThroughLugs | InPanelGroup) & Device);

/** Whether an inverter's trait lives on the site's resource or on one of its own. */
export enum SolarType {
  INTERNAL = 'internal',
  EXTERNAL = 'external',
}

export type SolarInverter =
  | { type: SolarType.INTERNAL; solarInverterTraitInfo: TraitInfo }
  | { type: SolarType.EXTERNAL; solarInverterTraitInfo: ExternalTraitInfo };

export interface BackupSystem {
  backupSystemTraitInfo: ExternalTraitInfo;
}

export type BackupSystemResource = DeviceResource<BackupSystem>;

export type SolarSystemResource = DeviceResource<SolarInverter>;
