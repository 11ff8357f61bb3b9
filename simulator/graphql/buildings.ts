/*
 * Builds the answer for one home. Address, tariff and the flags for installed equipment are read
 * as soon as `buildingFields` runs; panels, solar, battery, grid, fuel mix and notifications are
 * functions that do their work when called. The helpers below derive what the home doesn't store
 * in that form: a common monitoring state, a rate plan split by kind, and a fuel mix scaled to the
 * time elapsed.
 */
import { spanOf, type TimeWindow } from '../home/windows';
import type { Home, RatePlan } from '../homes/build';
import { assistantLink } from '../services/assistant';
import { batteryOf } from './battery';
import type { Context } from './context';
import { notificationsOf } from './notifications';
import { buildingConnectionOf, gridOf, solarOf } from './panels';

export function buildingFields(home: Home) {
  const { definition } = home;
  return {
    buildingId: home.id,
    name: home.name,
    streetLine: home.street,
    secondaryLine: null,
    city: home.city,
    state: home.state,
    zipcode: home.zipcode,
    accepted: home.accepted,
    utilityRatePlan: home.tariffId,
    buildingUtilityRatePlan: home.ratePlan && ratePlanOf(home.ratePlan),
    // Needs the context as well as the home, because the link is built on the address under which
    // the caller reached the simulator.
    assistantLink: (_: unknown, { origin }: Context) =>
      definition.hasAssistant ? assistantLink(origin, home) : null,
    hasWexoDrive: home.chargers.length > 0,
    hasSolar: Boolean(definition.solar),
    hasStorage: Boolean(definition.battery),
    applianceMonitoringState: () => monitoringStateOf(home),
    buildingConnection: () => buildingConnectionOf(home),
    solar: () => solarOf(home),
    battery: () => batteryOf(home),
    grid: () => gridOf(home),
    gridFuelMix: ({ duration }: { duration: TimeWindow['duration'] }) => fuelMixOf(home, duration),
    homeAppBranding: {
      name: 'Wexo',
      brandingId: 'wexo',
      logoKey: 'wexo',
      primaryColorHex: '#1F1F1F',
      iconLightMode: true,
    },
    notifications: (page: Parameters<typeof notificationsOf>[1]) => notificationsOf(home, page),
  };
}

/** The state that all eligible appliances share, or IN_PROGRESS if they differ. */
function monitoringStateOf({ panels }: Home) {
  // Appliances without enrolment data yield undefined and are dropped together with the ineligible
  // ones, so neither kind can make the result IN_PROGRESS.
  const states = panels
    .flatMap((panel) => panel.circuits)
    .flatMap((circuit) => circuit.appliances)
    .map(({ programEnrollmentData }) => programEnrollmentData?.applianceMonitoringState)
    .filter((state) => state && state !== 'INELIGIBLE');
  // Has to come before the comparison: an empty set has size 0 and would otherwise be reported as
  // IN_PROGRESS.
  if (!states.length) return 'INELIGIBLE';
  return new Set(states).size === 1 ? states[0] : 'IN_PROGRESS';
}

/**
 * Exactly one of the two fields is filled and the other is null. Any kind other than FLAT_RATE is
 * treated as having `periods`.
 */
export function ratePlanOf(plan: RatePlan) {
  return plan.kind === 'FLAT_RATE'
    ? { flatRatePlan: { type: plan.kind, flatRate: plan.rate }, timeOfUsePlan: null }
    : { flatRatePlan: null, timeOfUsePlan: { type: plan.kind, periods: plan.periods } };
}

/** The generation mix of the region's grid, in percent; they add up to 100. */
const FUELS = {
  NATURAL_GAS: 38,
  SOLAR: 21,
  HYDRO: 14,
  WIND: 11,
  NUCLEAR: 9,
  COAL: 3,
  PETROLEUM: 1,
  OTHER: 3,
};

function fuelMixOf({ model }: Home, duration: TimeWindow['duration']) {
  const { from, to } = spanOf({ duration }, model.now, model.definition.timezone);
  // The part of the window that lies ahead is cut off. For a window that began at midnight, at
  // 06:00 this gives 6 hours, not 24.
  const hours = (Math.min(to, model.now) - from) / 3_600_000;
  // Each percent stands for 260 megawatt-hours per hour, so natural gas over 2 hours comes to 38 *
  // 260 * 2 = 19,760. The fraction is given in percent, 38 and not 0.38, and doesn't depend on the
  // window.
  return Object.entries(FUELS).map(([fuelSource, percent]) => ({
    balancingAuthority: 'CISO',
    timestamp: new Date(from).toISOString(),
    valueMegawattHours: percent * 260 * hours,
    valueFractionOfTotal: percent,
    fuelSource,
  }));
}
