import type { Home, Panel, PanelFault } from './build';

/** A fault to raise: its code, and the parts of its usual message to replace. */
export type FaultReport = Pick<PanelFault, 'code'> &
  Partial<Pick<PanelFault, 'title' | 'content' | 'severity' | 'key' | 'linkPath'>>;

type Message = Pick<PanelFault, 'title' | 'content' | 'severity' | 'key'>;

const GENERIC: Message = {
  title: 'Your system needs attention',
  content: 'Please contact support.',
  severity: 'WARNING',
  key: 'CALL_SUPPORT',
};

/** Faults that only panels of the third generation report. The GraphQL API has no code for them. */
export const TRAIT_FAULTS: Record<string, Message> = {
  unconfiguredLoad: { ...GENERIC, title: 'A load is not set up' },
  mainsModulePowerSupplyFault: {
    ...GENERIC,
    title: 'The mains module has no power',
    severity: 'ERROR',
  },
};

/** Messages by the beginning of the faults' codes. */
const MESSAGES: Record<string, Message> = {
  ...TRAIT_FAULTS,
  PT_OFFLINE: {
    title: 'Your panel is offline',
    content: 'Check its connection to the internet.',
    severity: 'ERROR',
    key: 'PANEL_OFFLINE',
  },
  PT_DISCONNECTED_FROM_NETWORK: {
    title: 'Your panel has lost its Wi-Fi',
    content: 'Connect it to your network again.',
    severity: 'WARNING',
    key: 'PANEL_DISCONNECTED',
  },
  PT_BATTERY_CONNECTION_LOST: {
    title: 'No connection to your battery',
    content: 'Its charge can’t be shown for now.',
    severity: 'WARNING',
    key: 'STORAGE_SYSTEM_DISCONNECTED',
  },
  PT_BATTERY_TESLA_AUTH_ERROR: {
    title: 'Your battery needs its password',
    content: 'Enter it to see the battery’s charge again.',
    severity: 'ERROR',
    key: 'STORAGE_SYSTEM_AUTH',
  },
};

function faultOf(panel: Panel, report: FaultReport): PanelFault {
  const { code } = report;
  const usual = Object.entries(MESSAGES).find(([start]) => code.startsWith(start))?.[1];
  return {
    ...(usual ?? GENERIC),
    linkPath: null,
    ...report,
    messageCode: code in TRAIT_FAULTS ? 'PT_GENERIC_ISSUE' : code,
    since: panel.home.model.now,
  };
}

/** A panel has each fault once: raising it again replaces it. */
export function raiseFault(panel: Panel, report: FaultReport): void {
  const others = panel.faults.filter(({ code }) => code !== report.code);
  panel.faults = [...others, faultOf(panel, report)];
}

const NO_NETWORK = 'PT_DISCONNECTED_FROM_NETWORK';

export const isConnected = ({ network, hasEthernet = false }: Panel): boolean =>
  network !== null || hasEthernet;

/** The faults that were raised, and the fault of a lost network while the panel has none. */
export const reportedFaults = (panel: Panel): PanelFault[] =>
  isConnected(panel) || panel.faults.some(({ code }) => code === NO_NETWORK)
    ? panel.faults
    : [...panel.faults, faultOf(panel, { code: NO_NETWORK })];

const LOST_BATTERY = /^PT_BATTERY_(CONNECTION_LOST|TESLA_AUTH_ERROR)/;

/** Whether the panel has no data of the battery: its gateway is out of reach, or refuses the password. */
export const isBatteryLost = ({ panels }: Home): boolean =>
  panels.some(({ faults }) => faults.some(({ code }) => LOST_BATTERY.test(code)));

/** Ends the fault with this code, or all faults without a code. */
export function clearFault({ panels }: Home, code?: string): void {
  for (const panel of panels)
    panel.faults = panel.faults.filter((one) => code && one.code !== code);
}
