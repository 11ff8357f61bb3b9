/*
 * Builds the traits of a third-generation panel: the panel itself, its two sets of lugs, its
 * breakers and its meters. The parts point at each other by trait and instance number, so the lug
 * and meter numbers used in `panelOf` must be those under which `panelTraits` creates the same
 * parts. Renaming writes to the shared `Panel`, and the new name shows when the traits are next
 * built.
 */
import { FaultMetadata_State as FaultState } from '../../src/messages/io/wexo/traits/common/faults/faults';
import { MeterTrait } from '../../src/messages/io/wexo/traits/metering/metering';
import {
  ConnectionStatus,
  LugModuleTrait,
  LugModuleTrait_LugModuleType as LugModuleType,
  LugModuleTrait_MeteringCapability as MeteringCapability,
} from '../../src/messages/io/wexo/traits/modules/modules';
import {
  PanelTrait_DoorState as DoorState,
  PanelTrait_LocalNetworkMode as LocalNetworkMode,
  PanelTrait_PanelCommandResponses as PanelAnswers,
  PanelTrait_PanelCommandRequests as PanelCommands,
  PanelTrait,
} from '../../src/messages/io/wexo/traits/panel/panel';
import { type Panel, tabsOf } from '../homes/build';
import { breakerTraits } from './breakers';
import { kindraOf } from './kindra';
import { FEED_THROUGH_METER, MAINS_METER, PANEL_METER, panelMeters } from './meters';
import { Refusal, reference, type Trait, time, trait } from './trait';
import { wifiOf } from './wifi';

const MAIN_LUGS = 1;
export const FEED_THROUGH_LUGS = 2;

export const panelTraits = (panel: Panel): Trait[] => [
  panelOf(panel),
  lugsOf(panel, MAIN_LUGS, LugModuleType.GEN3_MAINS_MID, MAINS_METER),
  lugsOf(panel, FEED_THROUGH_LUGS, LugModuleType.GEN3_METERED_LUGS, FEED_THROUGH_METER),
  kindraOf(panel),
  wifiOf(panel.home),
  ...breakerTraits(panel),
  ...panelMeters(panel),
];

/**
 * Keeps the panel's faults whose `code` equals the `oneofKind` of the given message, so one
 * constant serves both as filter and as payload. For panel `p1`, the code `unconfiguredLoad` gives
 * the fault id `p1:unconfiguredLoad`, which stays the same from one build to the next.
 */
const activeFaults = <Fault extends { oneofKind: string }>({ id, faults }: Panel, fault: Fault) =>
  faults
    .filter(({ code }) => code === fault.oneofKind)
    .map(({ code, since }) => ({
      metadata: {
        faultId: `${id}:${code}`,
        state: FaultState.FAULTING,
        faultStartOrEndTimestampMs: time(since),
      },
      fault,
    }));

const UNCONFIGURED_LOAD = {
  oneofKind: 'unconfiguredLoad',
  unconfiguredLoad: { panelAuxCtPorts: 0 },
} as const;
const NO_POWER_SUPPLY = {
  oneofKind: 'mainsModulePowerSupplyFault',
  mainsModulePowerSupplyFault: {},
} as const;

function panelOf(panel: Panel): Trait {
  const lugs = (id: number) => ({
    module: reference(LugModuleTrait, id),
    connectionStatus: ConnectionStatus.AUTHENTICATED,
  });
  return trait(
    PanelTrait,
    1,
    {
      name: panel.name,
      mode: LocalNetworkMode.OPERATIONAL,
      mainsModuleConnection: lugs(MAIN_LUGS),
      feedThroughModuleConnection: lugs(FEED_THROUGH_LUGS),
      doorState: DoorState.CLOSED,
      panelBulkMeter: reference(MeterTrait, PANEL_METER),
      panelSize: { maxNumberOfSlots: tabsOf(panel) },
      activeFaults: activeFaults(panel, UNCONFIGURED_LOAD),
    },
    {
      // Of the state sent in, only the name is applied and other fields are ignored. A name that
      // was left out decodes as an empty string, so both cases are refused and the old name stays.
      merge(state) {
        const { name } = PanelTrait.fromBinary(state);
        if (!name) throw new Refusal('responseBadRequest');
        panel.name = name;
      },
      // Blinking changes nothing in the panel, so the answer is the whole effect. A request
      // without a kind is told apart from one that is known but not allowed.
      run(command) {
        const { request } = PanelCommands.fromBinary(command);
        if (request.oneofKind === undefined) throw new Refusal('responseNotImplemented');
        // Only installers may send the other requests.
        if (request.oneofKind !== 'blinkLedRequest') throw new Refusal('responseForbidden');
        return PanelAnswers.toBinary({
          response: { oneofKind: 'blinkLedResponse', blinkLedResponse: {} },
        });
      },
    },
  );
}

/**
 * Both sets of lugs take their maximum rating from the main breaker, but only the mains have a
 * breaker rating and can show the power supply fault. With a main breaker of 200, both report a
 * maximum of 200, and the feed-through lugs leave `breakerRatingAmp` undefined.
 */
const lugsOf = (panel: Panel, id: number, moduleType: LugModuleType, meter: number): Trait =>
  trait(LugModuleTrait, id, {
    panel: reference(PanelTrait),
    meteringCap: MeteringCapability.DIRECT,
    maxRatingAmp: panel.mainBreaker,
    breakerRatingAmp: id === MAIN_LUGS ? panel.mainBreaker : undefined,
    moduleType,
    meter: reference(MeterTrait, meter),
    activeFaults: id === MAIN_LUGS ? activeFaults(panel, NO_POWER_SUPPLY) : [],
  });
