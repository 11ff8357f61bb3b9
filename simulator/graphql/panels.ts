/*
 * Builds the graph's fields for a panel, its hardware and the measurable parts of a home. Sources
 * such as solar, battery and grid belong to the home as a whole, so only its first panel reports
 * them. Other panels give null for these and measure their connection by adding up their circuits.
 * The measurables name the energy flows behind each subtype, and `measurementFields` turns them
 * into fields.
 */
import type { Home, Panel } from '../homes/build';
import { isConnected, reportedFaults } from '../homes/faults';
import { batteryOf } from './battery';
import { chargerFields } from './chargers';
import { flowMeasurable, type Measurable, measurementFields, withNetPower } from './measurements';

export function panelFields(panel: Panel) {
  const { home } = panel;
  // Compared by identity, so the panel must be the object held by the home, not a copy.
  const isFirst = panel === home.panels[0];
  return {
    panelId: panel.id,
    name: panel.name,
    serialNumber: panel.serialNumber,
    firmwareVersion: panel.firmwareVersion,
    supportPhone: '+18005550100',
    timezone: home.definition.timezone,
    state: home.model.islanded ? 'ISLANDED' : 'ON_GRID',
    type: 'PUBLIC_DEMO',
    mainBreakerA: panel.mainBreaker,
    isConnected: isConnected(panel),
    outstandingOnboarding: () => panel.outstandingOnboarding,
    capabilities: {
      manualGridTransition: home.definition.battery
        ? { enabled: true, disabledReason: null }
        : { enabled: false, disabledReason: 'UNSUPPORTED_BY_HARDWARE' },
    },
    // These fields are functions, so their work is done only when a query asks for them. The first
    // panel measures the whole home and any other just its own circuits.
    buildingConnection: () => (isFirst ? buildingConnectionOf(home) : shareOf(panel)),
    solar: () => (isFirst ? solarOf(home) : null),
    battery: () => (isFirst ? batteryOf(home) : null),
    grid: () => (isFirst ? gridOf(home) : null),
    faultMessages: () => reportedFaults(panel),
    networkConnectivity: {
      wifi: panel.network !== null,
      ethernet: Boolean(panel.hasEthernet),
      cellular: true,
      wifiSsid: panel.network,
      wifiRssi: panel.network ? -52 : null,
      cellRssi: -87,
    },
    // At most the joined network is marked as connected. With no network joined, none is.
    availableWiFi: () =>
      panel.networks.map(({ networkName, secured, signalStrength }) => ({
        networkName,
        secured,
        signalStrength,
        connected: networkName === panel.network,
      })),
  };
}

/**
 * Lists the chargers wired to this panel and, for the first panel, the inverter and the battery
 * too. A home without solar or battery leaves out that entry.
 */
export function hardwareFields(panel: Panel) {
  const { home } = panel;
  const { battery, solar, sourceTabs } = home.definition;
  const chargers = home.chargers
    .filter(({ circuit }) => circuit.panel === panel)
    .map(chargerFields);
  // Without this return, each further panel would list the home's inverter and battery again.
  if (panel !== home.panels[0]) return chargers;
  // Tab 5 of panel p gives the branch 'p:5' inside the panel. Without a tab the device counts as
  // upstream and has no branches.
  const wiredTo = (tabNumber?: number) => ({
    location: tabNumber ? 'IN_PANEL' : 'UPSTREAM',
    branches: tabNumber
      ? [{ branchId: `${panel.id}:${tabNumber}`, tabNumber, dipole: true, location: 'IN_PANEL' }]
      : [],
    wexoDrive: null,
  });
  // The ids of inverter and battery derive from the home's id, so they stay the same between
  // requests. The reserve is stored as energy and reported in percent: 2 of a capacity of 10 gives
  // 20.
  return [
    ...chargers,
    ...(solar
      ? [
          {
            ...wiredTo(sourceTabs?.solar),
            hardwareId: `${home.id}:inverter`,
            type: 'SOLAR_INVERTER',
            brand: 'Enphase',
            model: 'IQ8',
            additionalInfo: { serialNumber: 'iq-77120' },
          },
        ]
      : []),
    ...(battery
      ? [
          {
            ...wiredTo(sourceTabs?.battery),
            hardwareId: `${home.id}:storage`,
            type: 'STORAGE_HARDWARE',
            brand: battery.brand,
            model: battery.model,
            storageCapacity: battery.capacity,
            storageCapacityQty: 1,
            storageCapacityKwh: battery.capacity,
            storageCapacityUnit: 'KWH',
            additionalInfo: {
              serialNumber: battery.gateway?.serialNumber ?? 'st-40817',
              hardwareLabelBarcodeData: battery.gateway?.label,
              teslaGatewayPassword: home.batteryPassword,
              batteryBackupReservePct: Math.round((battery.reserve / battery.capacity) * 100),
              batteryOperatingMode: battery.mode,
              teslaVersion:
                battery.gateway?.version ?? (battery.brand === 'Tesla' ? 'POWERWALL_3' : null),
            },
          },
        ]
      : []),
  ];
}

/**
 * Counts only energy that reaches the home. ALL lists the same three flows as the single sources
 * together, so a flow added to one source must be added to ALL as well.
 */
export function buildingConnectionOf(home: Home) {
  const measurable = flowMeasurable(home, `${home.id}:connection`, {
    ALL: ['solarToHome', 'batteryToHome', 'gridToHome'],
    SOLAR: ['solarToHome'],
    BATTERY: ['batteryToHome'],
    GRID: ['gridToHome'],
  });
  // The price flag is set on a copy, which leaves the measurable itself as it was built.
  return {
    buildingConnectionId: measurable.id,
    ...measurementFields({ ...measurable, priced: true }),
  };
}

/** What a panel other than the first measures: the sum of its circuits. */
function shareOf(panel: Panel) {
  const { home } = panel;
  // Power and energy share this sum and differ only in what they read from a load. A panel without
  // circuits gives 0.
  const sum = (value: (load: Panel['circuits'][number]['load']) => number) =>
    panel.circuits.reduce((total, { load }) => total + value(load), 0);
  const measurable: Measurable = {
    home,
    id: `${panel.id}:connection`,
    priced: true,
    power: () => sum((load) => home.model.power(load)),
    // The subtype is ignored because a load's energy isn't split by source here, so each subtype
    // returns the same total.
    energy: (_, from, to) => sum((load) => home.model.energy(load.id, from, to)),
  };
  return { buildingConnectionId: measurable.id, ...measurementFields(measurable) };
}

/**
 * Null means the home has no solar, and callers must expect it. ALL lists every use of solar
 * energy, and the other subtypes split it by destination.
 */
export function solarOf(home: Home) {
  if (!home.definition.solar) return null;
  const measurable = flowMeasurable(home, `${home.id}:solar`, {
    ALL: ['solarToHome', 'solarToBattery', 'solarToGrid'],
    BUILDING_CONNECTION: ['solarToHome'],
    BATTERY: ['solarToBattery'],
    GRID: ['solarToGrid'],
  });
  return { solarId: measurable.id, ...measurementFields(measurable) };
}

/**
 * ALL and CONSUMING both list the energy drawn from the grid. Energy sent back appears only under
 * RETURNING, which is split by its source, so ALL is not a net value.
 */
export function gridOf(home: Home) {
  const measurable = flowMeasurable(home, `${home.id}:grid`, {
    ALL: ['gridToHome', 'gridToBattery'],
    CONSUMING: ['gridToHome', 'gridToBattery'],
    CONSUMING_BUILDING_CONNECTION: ['gridToHome'],
    CONSUMING_BATTERY: ['gridToBattery'],
    RETURNING: ['solarToGrid', 'batteryToGrid'],
    RETURNING_SOLAR: ['solarToGrid'],
    RETURNING_BATTERY: ['batteryToGrid'],
  });
  // The two names passed to `withNetPower` are keys of the map above and must be renamed together
  // with it.
  return {
    gridId: measurable.id,
    ...measurementFields(withNetPower(measurable, 'CONSUMING', 'RETURNING')),
  };
}
