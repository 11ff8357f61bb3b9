/*
 * Sample accounts for homes with panels of the third generation. The homes are variants of shared
 * definitions, made by spreading, so the originals stay unchanged for other accounts. `account`
 * then gives each one its generation and a short history. Faults, unreachable chargers and poor
 * links exist only on a built home, so `causeTrouble` adds them in the `prepare` step.
 */
import { setReachable } from '../traits/charger';
import { setLinks } from '../traits/links';
import type { Home } from './build';
import { cedarLane } from './cedar-lane';
import type { HomeDefinition, PanelDefinition } from './define';
import { type AccountDefinition, person } from './defineAccount';
import { circuit } from './defineCircuit';
import { raiseFault } from './faults';
import { harborView } from './harbor-view';
import { mapleStreet } from './maple-street';
import { summitHouse } from './summit-house';
import { willowBend } from './willow-bend';

/**
 * Generation and history come after the spread, so they win over what the home itself says.
 */
const account = (name: string, ...homes: HomeDefinition[]): AccountDefinition => ({
  ...person,
  email: `${name}@example.com`,
  // The second generation's screens look back two weeks at most, and a short history is computed at once.
  homes: homes.map((home) => ({ ...home, generation: 3, daysOnRecord: 30 })),
  flags: { GEN3_ACCESS_ENABLED: true },
});

/** Sets a low limit for load management, so that the home's usual currents show in the chart. */
const withSetPoint = (home: HomeDefinition, setPoint: number): HomeDefinition => ({
  ...home,
  panels: home.panels.map((panel) => ({ ...panel, setPoint })),
});

/**
 * The first member's address is the one that `account('gen3-member', ...)` builds below.
 * `hasAccepted` needs an account with that address, so the two must change together.
 */
const sunnyHome: HomeDefinition = {
  ...withSetPoint(mapleStreet, 60),
  members: ['gen3-member@example.com', 'robin@example.com'],
};

const plainHome = withSetPoint(cedarLane, 40);

/**
 * Set on each panel and not on the home, since one home can have panels of both kinds.
 */
const unmanagedHome: HomeDefinition = {
  ...cedarLane,
  panels: cedarLane.panels.map((panel) => ({ ...panel, withoutLoadManagement: true })),
};

/**
 * The cast holds only while this home has two panels. With one, reading `guestPanel.circuits`
 * below would throw as the module loads.
 */
const [mainPanel, guestPanel] = harborView.panels as [PanelDefinition, PanelDefinition];

/** The second panel's charger has the tab of the first panel's heat pump, to reveal a mix-up of panels. */
const twoPanels: HomeDefinition = {
  ...harborView,
  sourceTabs: { solar: 13, battery: 14 },
  hasExternalInverter: true,
  panels: [
    { ...mainPanel, setPoint: 80 },
    {
      ...guestPanel,
      setPoint: 48,
      circuits: [
        circuit('EV charger', 0, {
          amps: 40,
          twoPole: true,
          category: 'car',
          priority: 'NON_ESSENTIAL',
          charger: true,
        }),
        ...guestPanel.circuits,
      ],
    },
  ],
};

const fedPanel: HomeDefinition = {
  ...harborView,
  panels: [mainPanel, { ...guestPanel, feederTab: 13 }],
};

const secondHome: HomeDefinition = {
  ...plainHome,
  solar: 4200,
  battery: mapleStreet.battery,
  sourceGroup: 'below',
};

function causeTrouble(home: Home): void {
  for (const panel of home.panels) {
    // Faults are kept by code, so all three stay side by side. The first two are in `TRAIT_FAULTS`
    // and get the message code PT_GENERIC_ISSUE; the third keeps its own code.
    raiseFault(panel, { code: 'unconfiguredLoad' });
    raiseFault(panel, { code: 'mainsModulePowerSupplyFault' });
    // This one also makes `isBatteryLost` true for the whole home.
    raiseFault(panel, { code: 'PT_BATTERY_CONNECTION_LOST' });
  }
  for (const charger of home.chargers) setReachable(charger, false);
  setLinks(home, { wifiSignal: 18, ethernet: 'no-internet', cellular: 37 });
}

/**
 * The member's second home has its members emptied, because `sunnyHome` lists this very account
 * among them.
 */
export const accounts: AccountDefinition[] = [
  account('gen3', sunnyHome),
  account('gen3-offline', { ...sunnyHome, offline: true }),
  account('gen3-plain', { ...plainHome, withoutInsights: true }),
  account('gen3-unmanaged', unmanagedHome),
  account('gen3-two-homes', twoPanels, secondHome),
  account('gen3-fed-panel', fedPanel),
  { ...account('gen3-trouble', willowBend), prepare: causeTrouble },
  account('gen3-large', summitHouse),
  {
    ...account('gen3-member', { ...plainHome, accepted: false }, { ...sunnyHome, members: [] }),
    fullName: 'Sam Rivera',
  },
];
