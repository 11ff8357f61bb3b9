/*
 * Assembles the settings with which the trait client learns where to connect, how to get a token,
 * where errors go and which message types to subscribe to. The object is built when the module is
 * first imported, so the host and the debug flag are read once, at that moment. The token, the
 * error report and the `ablyEnabled` answer are functions instead, and so are worked out at each
 * call. Traits and metrics are listed apart, but the entries of both take the same form, with the
 * message type under the key `trait`, even for a metric.
 */
import { SentryService } from '@/core/crashReports';
import { emptyCallback } from '@/core/utilities';
import { ApiConnectivityTrait } from '@/messages/io/wexo/traits/api_connectivity/api_connectivity';
import {
  BackupSystemTrait,
  SolarInverterTrait,
  StateOfEnergyTrait,
  StateOfEnergyTrait_StateOfEnergyMetric,
  StateOfEnergyTrait_TimeRemainingEstimateMetric,
} from '@/messages/io/wexo/traits/backup/backup';
import {
  BranchControllerTrait,
  CircuitBreakerTrait,
  CircuitTrait,
  SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { ConnectivityTrait } from '@/messages/io/wexo/traits/connectivity/connectivity';
import { DeviceDescriptionTrait } from '@/messages/io/wexo/traits/devicedescription/devicedescription';
import { DriveTrait } from '@/messages/io/wexo/traits/drive/drive';
import { KindraOfferingTrait, KindraTrait } from '@/messages/io/wexo/traits/kindra/kindra';
import { ApplianceLoadManagementTrait } from '@/messages/io/wexo/traits/load_management/load_management';
import {
  MeterTrait,
  MeterTrait_EnergyMetric,
  MeterTrait_PowerMetric,
} from '@/messages/io/wexo/traits/metering/metering';
import { LugModuleTrait } from '@/messages/io/wexo/traits/modules/modules';
import {
  CellularTrait,
  CellularTrait_CellularMetric,
  EthernetTrait,
  WiFiTrait,
  WiFiTrait_WifiMetric,
} from '@/messages/io/wexo/traits/network/network';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { ControlPointTrait } from '@/messages/io/wexo/traits/power_load_manager/power_load_manager';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import { SoftwareUpdateTrait } from '@/messages/io/wexo/traits/software_update/software_update';
import { SiteTopologyTrait } from '@/messages/io/wexo/traits/topology/topology';
import { currentEnv, isDebugEnv } from '@/platform/environment';
import { AuthService } from '@/shell/services/auth';
import type { TraitServiceConfig } from '@/trait-client/gen3';

/** The traits that every resource is asked for, and those of their metrics that the app decodes. */
export const TRAIT_SERVICE_CONFIG: TraitServiceConfig = {
  enableDevLogging: isDebugEnv,
  breadcrumbLogger: emptyCallback,
  // The arrow function calls the method on SentryService itself, so `this` inside it is the
  // service. Handing over the bare method would lose that. It also looks the method up at each
  // call, so a replacement put on the service later is used.
  errorLogger: (error, extras) => SentryService.captureExceptionWithScope(error, extras),
  getToken: AuthService.getToken,
  host: currentEnv.MOBILE_FRONTEND_HOST,
  // A function and not a flag, so the answer could change between calls, though here it is the
  // same each time.
  ablyEnabled: () => true,
  subscribeTraitsWithCallbacks: [
    ApplianceLoadManagementTrait,
    BranchControllerTrait,
    CircuitBreakerTrait,
    CircuitTrait,
    ConnectivityTrait,
    DriveTrait,
    KindraTrait,
    MeterTrait,
    LugModuleTrait,
    PanelTrait,
    SiteTrait,
    DeviceDescriptionTrait,
    SiteTopologyTrait,
    SwitchLoadManagementTrait,
    ControlPointTrait,
    KindraOfferingTrait,
    BackupSystemTrait,
    StateOfEnergyTrait,
    SolarInverterTrait,
    SoftwareUpdateTrait,
    EthernetTrait,
    WiFiTrait,
    CellularTrait,
    ApiConnectivityTrait,
  ].map((trait) => ({ trait })),
  subscribeMetricsWithCallbacks: [
    MeterTrait_PowerMetric,
    MeterTrait_EnergyMetric,
    StateOfEnergyTrait_StateOfEnergyMetric,
    StateOfEnergyTrait_TimeRemainingEstimateMetric,
    CellularTrait_CellularMetric,
    WiFiTrait_WifiMetric,
  ].map((trait) => ({ trait })),
};
