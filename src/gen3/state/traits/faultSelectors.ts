/*
 * Gathers the active faults of several panels into one sorted list. For each panel, the faults of
 * its lug modules and those of the panel trait are merged and brought into a common form with a
 * severity. `ofPanelsSelector` joins the panels' faults, and a copy of the joined list is then
 * sorted.
 */
import type { FaultMetadata } from '@/messages/io/wexo/traits/common/faults/faults';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';
import { lugModulesSelector, panelInstanceSelector } from './deviceSelectors';
import { ofPanelsSelector } from './selectors';
import { parseUtcTimeIntoMs } from './traitInfo';

/** Lower comes first. */
export const faultSeverityPriority = {
  kindra: 1,
  critical: 2,
  warning: 3,
  informational: 4,
  success: 5,
} as const;

export type FaultSeverity = keyof typeof faultSeverityPriority;

/**
 * The keys also define which kinds a `PanelFault` can have, since `satisfies` keeps them literal.
 * A further kind in the messages needs its severity here before the code type-checks.
 */
export const mapActiveFaultWithSeverity = {
  mainsModulePowerSupplyFault: 'critical',
  unconfiguredLoad: 'warning',
} as const satisfies Record<string, FaultSeverity>;

interface PanelFault {
  metadata: FaultMetadata;
  oneofKind: keyof typeof mapActiveFaultWithSeverity;
  severity: FaultSeverity;
}

export type PrioritizedFault = PanelFault & { panelId: string };

export const traitsWithFaultsSelector = (panelId: string | undefined) =>
  mergeSelectors({
    lugModules: lugModulesSelector(panelId),
    panel: panelInstanceSelector(panelId),
  });

/**
 * Without a panel trait `activePanelFaults` is undefined, while no lug modules simply give an
 * empty list.
 */
export const activeFaultsSelector = (panelId: string | undefined) =>
  extendSelector(traitsWithFaultsSelector(panelId), ({ lugModules, panel }) => ({
    activeLugsModulesFaults: Object.values(lugModules).flatMap(({ state }) => state.activeFaults),
    activePanelFaults: panel?.state.activeFaults,
  }));

const timeOf = ({ metadata }: PrioritizedFault) =>
  parseUtcTimeIntoMs(metadata.faultStartOrEndTimestampMs);

/**
 * Ranks are subtracted first: critical (2) against warning (3) gives -1, so critical leads. Equal
 * ranks give 0, which is falsy and hands over to the times, subtracted the other way round to put
 * the later one first.
 */
const byUrgency = (a: PrioritizedFault, b: PrioritizedFault) =>
  faultSeverityPriority[a.severity] - faultSeverityPriority[b.severity] || timeOf(b) - timeOf(a);

/**
 * Drops faults that lack metadata or a kind, as their time or severity couldn't be determined.
 */
const panelFaultsSelector = (panelId: string) =>
  extendSelector(
    activeFaultsSelector(panelId),
    ({ activeLugsModulesFaults, activePanelFaults = [] }) =>
      [...activeLugsModulesFaults, ...activePanelFaults].flatMap(
        ({ metadata, fault: { oneofKind } }): PanelFault[] =>
          metadata && oneofKind
            ? [{ metadata, oneofKind, severity: mapActiveFaultWithSeverity[oneofKind] }]
            : [],
      ),
  );

/** The active faults of all these panels: the gravest first, and among equals the newest. */
export const prioritizedActiveFaultsSelector = (panelIds: string[]) =>
  extendSelector(ofPanelsSelector(panelIds, panelFaultsSelector), (faults) =>
    [...faults].sort(byUrgency),
  );
