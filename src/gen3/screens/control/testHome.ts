import { appState } from '@/gen3/state/appState';
import { clearTraits, linkTo, putBreaker, putMetric, putTrait } from '@/gen3/state/traits/testing';
import { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { TraitMetadata } from '@/messages/io/wexo/traits/common/common';
import {
  ControlFunctionSource,
  type ControllableApplianceState,
} from '@/messages/io/wexo/traits/common/load_management/load_management';
import { ApplianceLoadManagementTrait } from '@/messages/io/wexo/traits/load_management/load_management';
import { MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';

// For tests: the resources "site", "panel" and "charger".

export const CHARGER_TAB = 9;
const KINDRA = ControlFunctionSource.POWER_LOAD_MANAGER;

export function setUpHome(): void {
  const { siteState, panelState, banner } = appState.getState();
  const feeder = { traitInfo: linkTo(CHARGER_TAB) };
  const drives = { charger: { circuit: feeder, circuitBreaker: feeder } };
  const panelTraitInfo = { traitMetadata: TraitMetadata.create(), traitInstanceId: { id: 1 } };
  clearTraits();
  banner.resetBanners();
  siteState.setKnownSitesIds(['site']);
  siteState.setSiteResource('site', {
    name: 'Home',
    panels: { panel: { drives, backupSystems: {}, solarSystems: {} } },
  });
  panelState.setPanelState({
    panelResourceId: 'panel',
    panels: { panel: { serialNumber: '', panelName: 'Garage', panelTraitInfo } },
  });
  putLoad(CHARGER_TAB, 'Charger');
}

export function putLoad(
  tab: number,
  name: string,
  { pausedAt = 0, shedPolicy = ShedPolicy.IS_SHEDDABLE } = {},
): void {
  const reason = { oneofKind: 'controlFunctionSource', controlFunctionSource: KINDRA } as const;
  putBreaker('panel', tab, {
    circuit: { name },
    load: {
      config: { shedPolicy },
      disconnectReasons: pausedAt ? [{ reason }] : [],
      lastDisconnectMsec: { timeMsec: String(pausedAt) },
    },
  });
}

export function putCharger(applianceState: ControllableApplianceState, since: number): void {
  putTrait('charger', ApplianceLoadManagementTrait, {
    target: linkTo(1),
    applianceState,
    controlRequests: [{ source: KINDRA, controlType: applianceState }],
    lastThrottleMsec: { timeMsec: String(since) },
  });
}

/** At 240 volts. Below zero the breaker feeds in. */
export function putAmps(tab: number, amps: number): void {
  const single = {
    current: { currentRmsMilliamps: Math.abs(amps) * 1000 },
    power: { realPowerMilliwatts: amps * 240_000 },
  };
  putMetric(
    'panel',
    MeterTrait_PowerMetric,
    { measurements: { oneofKind: 'single', single } },
    tab,
  );
}
