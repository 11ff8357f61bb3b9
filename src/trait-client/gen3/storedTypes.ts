/*
 * Gives the types of what is stored for each trait, with one map for states and one for metric
 * samples. Both are keyed by the constants from shared/keys, so a key is enough to find the type
 * of what is read with it. The imports and interfaces exist only for the compiler and leave
 * nothing at run time. A trait that also sends samples therefore needs an entry in each map, under
 * keys from two different sets.
 */
import type { ApiConnectivityTrait } from '@/messages/io/wexo/traits/api_connectivity/api_connectivity';
import type {
  BackupSystemTrait,
  SolarInverterTrait,
  StateOfEnergyTrait,
  StateOfEnergyTrait_StateOfEnergyMetric,
  StateOfEnergyTrait_TimeRemainingEstimateMetric,
} from '@/messages/io/wexo/traits/backup/backup';
import type {
  BranchControllerTrait,
  BranchControllerTrait_RelayHealthMetric,
  CircuitBreakerTrait,
  CircuitTrait,
  RemoteLoadTrait,
  SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { ConnectivityTrait } from '@/messages/io/wexo/traits/connectivity/connectivity';
import type { DeviceDescriptionTrait } from '@/messages/io/wexo/traits/devicedescription/devicedescription';
import type { DriveTrait } from '@/messages/io/wexo/traits/drive/drive';
import type {
  KindraOfferingTrait,
  KindraTrait,
  KindraTrait_ServiceUsageMetric,
} from '@/messages/io/wexo/traits/kindra/kindra';
import type { ApplianceLoadManagementTrait } from '@/messages/io/wexo/traits/load_management/load_management';
import type {
  MeterTrait,
  MeterTrait_AggregateStatsMetric,
  MeterTrait_EnergyMetric,
  MeterTrait_PowerMetric,
} from '@/messages/io/wexo/traits/metering/metering';
import type { LugModuleTrait } from '@/messages/io/wexo/traits/modules/modules';
import type {
  CellularTrait,
  CellularTrait_CellularMetric,
  EthernetTrait,
  EthernetTrait_EthernetMetric,
  WiFiTrait,
  WiFiTrait_WifiMetric,
} from '@/messages/io/wexo/traits/network/network';
import type { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import type { ControlPointTrait } from '@/messages/io/wexo/traits/power_load_manager/power_load_manager';
import type { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import type {
  SoftwareUpdateTrait,
  SoftwareUpdateTrait_SoftwareUpdateApplyProgressMetric,
  SoftwareUpdateTrait_SoftwareUpdateReceivingImageProgressMetric,
} from '@/messages/io/wexo/traits/software_update/software_update';
import type { SiteTopologyTrait } from '@/messages/io/wexo/traits/topology/topology';
import type { VelmarGroupTrait, VelmarUnitTrait } from '@/messages/io/wexo/traits/velmar/velmar';
import type { TraitMetadataKey, TraitMetricMetadataKey } from '../shared/keys';

/** What the state of each trait is; a trait that isn't here has no message in the app. */
export interface TraitStates {
  /**
   * The compiler can't tell whether a key stands beside its own message: two swapped entries would
   * be accepted here and give wrong types to whoever reads the states.
   */
  [TraitMetadataKey.DEVICE_DESCRIPTION]: DeviceDescriptionTrait;
  [TraitMetadataKey.SITE]: SiteTrait;
  /**
   * The simulator test finds the home's panel in this state, which is why it subscribes to the
   * site first.
   */
  [TraitMetadataKey.SITE_TOPOLOGY]: SiteTopologyTrait;
  /**
   * This entry is what lets code read state.name and state.activeFaults of a panel without a cast.
   */
  [TraitMetadataKey.PANEL]: PanelTrait;
  [TraitMetadataKey.KINDRA]: KindraTrait;
  [TraitMetadataKey.VELMAR_UNIT]: VelmarUnitTrait;
  [TraitMetadataKey.VELMAR_GROUP]: VelmarGroupTrait;
  [TraitMetadataKey.CONNECTIVITY]: ConnectivityTrait;
  /**
   * The three network traits have a state here and a metric of their own in TraitMetrics.
   */
  [TraitMetadataKey.CELLULAR]: CellularTrait;
  [TraitMetadataKey.ETHERNET]: EthernetTrait;
  [TraitMetadataKey.WIFI]: WiFiTrait;
  [TraitMetadataKey.LUG_MODULE]: LugModuleTrait;
  [TraitMetadataKey.BRANCH_CONTROLLER]: BranchControllerTrait;
  [TraitMetadataKey.CIRCUIT_BREAKER]: CircuitBreakerTrait;
  [TraitMetadataKey.CIRCUIT]: CircuitTrait;
  [TraitMetadataKey.REMOTE_LOAD]: RemoteLoadTrait;
  [TraitMetadataKey.METER]: MeterTrait;
  /**
   * This is the state of one instance, not of a whole panel: a resource can hold many switches,
   * each with its own switchState and config.
   */
  [TraitMetadataKey.SWITCH_LOAD_MANAGEMENT]: SwitchLoadManagementTrait;
  [TraitMetadataKey.APPLIANCE_LOAD_MANAGEMENT]: ApplianceLoadManagementTrait;
  [TraitMetadataKey.CONTROL_POINT]: ControlPointTrait;
  /**
   * A trait apart from KINDRA, although both messages come from the same module, so neither key
   * gives the other's state.
   */
  [TraitMetadataKey.KINDRA_OFFERING]: KindraOfferingTrait;
  [TraitMetadataKey.DRIVE]: DriveTrait;
  [TraitMetadataKey.BACKUP_SYSTEM]: BackupSystemTrait;
  [TraitMetadataKey.SOLAR_INVERTER]: SolarInverterTrait;
  [TraitMetadataKey.STATE_OF_ENERGY]: StateOfEnergyTrait;
  [TraitMetadataKey.SOFTWARE_UPDATE]: SoftwareUpdateTrait;
  [TraitMetadataKey.API_CONNECTIVITY]: ApiConnectivityTrait;
}

/** What a sample of each metric is. */
export interface TraitMetrics {
  /**
   * The message generator joins a nested message to its parent with an underscore, so the part
   * before it tells which trait a sample belongs to.
   */
  [TraitMetricMetadataKey.SERVICE_USAGE_METRIC]: KindraTrait_ServiceUsageMetric;
  [TraitMetricMetadataKey.CELLULAR_METRIC]: CellularTrait_CellularMetric;
  [TraitMetricMetadataKey.ETHERNET_METRIC]: EthernetTrait_EthernetMetric;
  [TraitMetricMetadataKey.WIFI_METRIC]: WiFiTrait_WifiMetric;
  [TraitMetricMetadataKey.RELAY_HEALTH_METRIC]: BranchControllerTrait_RelayHealthMetric;
  /**
   * The meter has several metrics, each under its own key, so code can subscribe to power alone,
   * as the simulator test does.
   */
  [TraitMetricMetadataKey.POWER_METRIC]: MeterTrait_PowerMetric;
  [TraitMetricMetadataKey.ENERGY_METRIC]: MeterTrait_EnergyMetric;
  [TraitMetricMetadataKey.AGGREGATE_STATS_METRIC]: MeterTrait_AggregateStatsMetric;
  [TraitMetricMetadataKey.STATE_OF_ENERGY_METRIC]: StateOfEnergyTrait_StateOfEnergyMetric;
  [TraitMetricMetadataKey.TIME_REMAINING_ESTIMATE_METRIC]: StateOfEnergyTrait_TimeRemainingEstimateMetric;
  /**
   * Receiving an image and applying it are reported as separate metrics, so progress in one says
   * nothing about the other.
   */
  [TraitMetricMetadataKey.SOFTWARE_UPDATE_RECEIVING_IMAGE_PROGRESS_METRIC]: SoftwareUpdateTrait_SoftwareUpdateReceivingImageProgressMetric;
  [TraitMetricMetadataKey.SOFTWARE_UPDATE_APPLY_PROGRESS_METRIC]: SoftwareUpdateTrait_SoftwareUpdateApplyProgressMetric;
}
