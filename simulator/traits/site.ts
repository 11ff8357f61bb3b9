/*
 * Builds the site trait of a home and carries out the commands sent to it. Commands change the
 * shared home: its model when the grid mode is overridden, its circuits when ranks are set or
 * reset. The trait itself is never updated; the next call of `siteOf` reads the changed home. The
 * watch then compares the earlier grid mode with the new one and reports a change as an event.
 */
import { SwitchLoadManagementTrait } from '../../src/messages/io/wexo/traits/circuitry/circuitry';
import {
  GridIslandingMode,
  GridState,
} from '../../src/messages/io/wexo/traits/common/electrical/electrical';
import { MeterTrait } from '../../src/messages/io/wexo/traits/metering/metering';
import { PanelTrait } from '../../src/messages/io/wexo/traits/panel/panel';
import {
  SiteTrait_CommissioningStatus as CommissioningStatus,
  SiteTrait_GridIslandingModeChangeEvent as ModeChange,
  type SiteTrait_SetPreferredDisconnectRankRequest as RankRequest,
  SiteTrait_SiteCommandRequests as SiteCommands,
  SiteTrait,
  SiteTrait_SiteType as SiteType,
} from '../../src/messages/io/wexo/traits/site/site';
import type { Circuit, Home } from '../homes/build';
import { resetRank, setRank } from './switches';
import { happening, Refusal, reference, remoteReference, type Trait, trait, watch } from './trait';

export function siteOf(home: Home): Trait {
  // The single flag `islanded` drives both the islanding mode and the grid state, so an islanded
  // home always reports the grid as down.
  const { model, definition } = home;
  const islandMode = model.islanded ? GridIslandingMode.ISLANDED : GridIslandingMode.ON_GRID;
  return trait(
    SiteTrait,
    1,
    {
      name: home.name ?? '',
      panels: home.panels.map(({ id }) => remoteReference(id, PanelTrait)),
      latlng: definition.place,
      postalAddress: {
        regionCode: 'US',
        administrativeArea: home.state,
        locality: home.city,
        postalCode: home.zipcode,
        addressLines: [home.street],
      },
      islandMode,
      gridState: model.islanded ? GridState.DOWN : GridState.UP,
      timezone: definition.timezone,
      commissioningStatus: CommissioningStatus.COMPLETE,
      siteType: SiteType.HOME_RETROFIT,
      siteBulkMeter: reference(MeterTrait),
    },
    {
      run: (command) => runSiteCommand(home, SiteCommands.fromBinary(command)),
      watch: watch(islandMode, (before) =>
        before === islandMode
          ? []
          : [happening(ModeChange, { gridIslandingMode: islandMode }, model.now)],
      ),
    },
  );
}

/**
 * Carries out a command or throws a `Refusal`; there is no answer of its own, hence `undefined`.
 * Each case makes its checks before it changes anything, so a refused command leaves the home as
 * it was.
 */
function runSiteCommand(home: Home, { request }: SiteCommands): undefined {
  switch (request.oneofKind) {
    case 'overrideGridIslandingModeRequest': {
      const mode = request.overrideGridIslandingModeRequest.gridIslandingMode;
      // An unspecified or other mode is refused before the battery is looked at, so such a request
      // is a bad one even in a home without a battery.
      const isKnown = mode === GridIslandingMode.ISLANDED || mode === GridIslandingMode.ON_GRID;
      if (!isKnown) throw new Refusal('responseBadRequest');
      if (!home.definition.battery) throw new Refusal('responseForbidden');
      home.model.islanded = mode === GridIslandingMode.ISLANDED;
      return;
    }
    case 'setPreferredDisconnectRankBatchRequest': {
      const { requests } = request.setPreferredDisconnectRankBatchRequest;
      // Finds all circuits first: if one of them is unknown, no rank changes.
      const ranks = requests.map((one) => [circuitFor(home, one), one] as const);
      // The ranks are set in the order of the requests. If a circuit is named twice, first with
      // rank 4 and then with rank 2, it ends with 2.
      for (const [circuit, { preferredDisconnectRank }] of ranks) {
        setRank(circuit, preferredDisconnectRank);
      }
      return;
    }
    case 'resetPreferredDisconnectRankRequest':
      // Resets the circuits of all panels in the home, whether or not they had a rank chosen by
      // the homeowner.
      home.panels.flatMap(({ circuits }) => circuits).forEach(resetRank);
      return;
    case undefined:
      throw new Refusal('responseNotImplemented');
    default:
      // Only installers may send the other requests.
      throw new Refusal('responseForbidden');
  }
}

function circuitFor({ panels }: Home, { switchLoadManagement }: RankRequest): Circuit {
  // If the reference is left out, these are undefined, no panel matches, and the request ends as
  // not found.
  const { resourceId, traitInfo } = switchLoadManagement ?? {};
  const { traitId } = reference(SwitchLoadManagementTrait).traitMetadata;
  const circuit = panels
    .find(({ id }) => id === resourceId?.id)
    ?.circuits.find(({ tabNumber }) => tabNumber === traitInfo?.traitInstanceId?.id);
  // The tab number alone is not enough: the breaker trait of the same circuit uses that number as
  // its instance too. Comparing the trait id rejects a reference to any trait other than the
  // switch.
  if (!circuit || traitInfo?.traitMetadata?.traitId !== traitId) {
    throw new Refusal('responseNotFound');
  }
  return circuit;
}
