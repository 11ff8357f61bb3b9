/*
 * Fills the app state and the traits with a small home that tests can vary. `setUpHome` wipes
 * earlier traits and builds the site, its panels and the charger's breaker, so it has to run
 * before the other helpers. After that, `putLoad`, `putCharger` and `putAmps` add or replace
 * single reports, as a panel or charger would send them.
 */
import { appState } from '@/gen3/state/appState';
import { clearTraits, linkTo, putBreaker, putMetric, putTrait } from '@/gen3/state/traits/testing';
import { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import {
  ControlFunctionSource,
  type ControllableApplianceState,
  ManualControlSource,
} from '@/messages/io/wexo/traits/common/load_management/load_management';
import { ApplianceLoadManagementTrait } from '@/messages/io/wexo/traits/load_management/load_management';
import { MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';

// For tests: the resources "site", "panel" and "charger", and "guest" for a second panel.

export const CHARGER_TAB = 9;
const KINDRA = ControlFunctionSource.POWER_LOAD_MANAGER;

export function setUpHome({ hasGuestPanel = false } = {}): void {
  const { siteState, banner } = appState.getState();
  // The charger names the same link as its circuit and its breaker, so it hangs on the load that
  // is put at `CHARGER_TAB` below.
  const feeder = { resourceId: { id: 'panel' }, traitInfo: linkTo(CHARGER_TAB) };
  const drives = { charger: { circuit: feeder, circuitBreaker: feeder } };
  // Clearing comes before any `putTrait`, or it would remove what was just set up.
  clearTraits();
  banner.resetBanners();
  siteState.setKnownSitesIds(['site']);
  siteState.setSiteResource('site', {
    name: 'Home',
    panels: {
      panel: { drives, backupSystems: {}, solarSystems: {} },
      ...(hasGuestPanel && { guest: { drives: {}, backupSystems: {}, solarSystems: {} } }),
    },
  });
  putTrait('site', SiteTrait);
  putTrait('panel', PanelTrait, { name: 'Garage' });
  if (hasGuestPanel) putTrait('guest', PanelTrait, { name: 'Guest house' });
  putLoad(CHARGER_TAB, 'Charger');
}

export function putLoad(
  tab: number,
  name: string,
  {
    pausedAt = 0,
    isTurnedOff = false,
    shedPolicy = ShedPolicy.IS_SHEDDABLE,
    panelId = 'panel',
  } = {},
): void {
  // The two reasons can hold a breaker together. With `pausedAt` 1000 and `isTurnedOff`, the
  // switch is open, both reasons are listed and the last disconnect is "1000". A `pausedAt` of 0
  // means not paused, so a breaker that is only turned off reports the time "0".
  const kindra = { oneofKind: 'controlFunctionSource', controlFunctionSource: KINDRA } as const;
  const homeowner = {
    oneofKind: 'manualControlSource',
    manualControlSource: ManualControlSource.HOME_APP,
  } as const;
  putBreaker(panelId, tab, {
    circuit: { name },
    load: {
      config: { shedPolicy },
      switchState: pausedAt || isTurnedOff ? SwitchState.OPEN : SwitchState.CLOSED,
      disconnectReasons: [
        ...(pausedAt ? [{ reason: kindra }] : []),
        ...(isTurnedOff ? [{ reason: homeowner }] : []),
      ],
      lastDisconnectMsec: { timeMsec: String(pausedAt) },
    },
  });
}

/**
 * `applianceState` is used both as the charger's state and as the control that is asked of it, so
 * the two agree.
 */
export function putCharger(applianceState: ControllableApplianceState, since: number): void {
  putTrait('charger', ApplianceLoadManagementTrait, {
    target: linkTo(1),
    applianceState,
    controlRequests: [{ source: KINDRA, controlType: applianceState }],
    lastThrottleMsec: { timeMsec: String(since) },
  });
}

/** A reading at 240 volts. Below zero amps the breaker feeds power into the panel. */
export function putAmps(tab: number, amps: number, panelId = 'panel'): void {
  // The current has no sign, so the direction shows in the power alone: -5 amps become 5000
  // milliamps and -1,200,000 milliwatts, which is -1200 watts.
  const single = {
    current: { currentRmsMilliamps: Math.abs(amps) * 1000 },
    power: { realPowerMilliwatts: amps * 240_000 },
  };
  putMetric(
    panelId,
    MeterTrait_PowerMetric,
    { measurements: { oneofKind: 'single', single } },
    tab,
  );
}
