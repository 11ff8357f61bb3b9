/*
 * Measures how fast the generated message types decode two samples, a home's live power and its
 * topology. The samples are built as the module loads and encoded before the clock starts, so the
 * loop times decoding alone. The other benchmarks take the type `Row` from here with a type
 * import, which leaves nothing to load at run time.
 */
import type { IMessageType } from '@protobuf-ts/runtime';
import {
  type ExternalTraitInfo,
  VendorRegistry_VendorId,
} from '@/messages/io/wexo/traits/common/common';
import {
  Power,
  SiteInstantPower,
  type SpatialPower,
} from '@/messages/io/wexo/traits/metering/common/common';
import { MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';
import {
  type Item,
  SiteTopologyTrait,
  SiteTopologyTrait_NodeItem,
} from '@/messages/io/wexo/traits/topology/topology';

export type Row = { name: string; value: string };

/**
 * Watts in, milliwatts out: 1900 becomes 1,900,000.
 */
const power = (watts: number) => Power.create({ realPowerMilliwatts: watts * 1000 });

const position = (watts: number): SpatialPower => ({
  power: power(watts),
  quality: 1,
  missingSourceMeterCount: 0,
  expectedSourceMeterCount: 2,
});

/**
 * The figures agree with one another: 6200 W of solar power split into 1900 for the home, 2200 for
 * the battery and 2100 for the grid. Grid and battery are negative here because they take power
 * in.
 */
const sunnyNoon = MeterTrait_PowerMetric.create({
  elapsedSinceStartTimeMillisecs: 1000,
  metadata: { quality: 1, sequenceNumber: 81_234 },
  measurements: {
    oneofKind: 'site',
    site: SiteInstantPower.create({
      grid: position(-2100),
      home: position(1900),
      solar: position(6200),
      battery: position(-2200),
      solarToHome: power(1900),
      solarToBattery: power(2200),
      solarToGrid: power(2100),
      voltageL1: { voltageRmsMillivolts: 120_400 },
      voltageL2: { voltageRmsMillivolts: 120_700 },
      frequency: { lineFrequencyMillihertz: 60_010 },
    }),
  },
});

const instance = (resource: string, traitId: number, id: number): ExternalTraitInfo => ({
  resourceId: { id: resource },
  traitInfo: {
    traitMetadata: { vendorId: VendorRegistry_VendorId.WEXO, productId: 4, traitId, version: 1 },
    traitInstanceId: { id },
  },
});

/**
 * The breaker's number serves as the instance id of two traits on the panel, 15 for the breaker
 * and 16 for its circuit. It is independent of the node id: the battery hangs on breaker 5 but is
 * node 4.
 */
const onFeeder = (breaker: number, nodeId: number, item: Item['item']) => ({
  electricalConnectionPoint: {
    connection: {
      oneofKind: 'feederCircuitConnection' as const,
      feederCircuitConnection: {
        circuitBreaker: instance('panel', 15, breaker),
        circuit: instance('panel', 16, breaker),
      },
    },
  },
  child: SiteTopologyTrait_NodeItem.create({ nodeId, item: { item } }),
});

/**
 * A tree of three levels: the utility meter (node 1), the panel (node 2), and below it a charger,
 * a battery and a solar inverter (nodes 3 to 5) on breakers 3, 5 and 7. Node ids don't repeat
 * within the tree.
 */
const homeWithEverything = SiteTopologyTrait.create({
  root: {
    nodeId: 1,
    item: {
      item: { oneofKind: 'utilityMeterNode', utilityMeterNode: { utilityServiceRatingAmps: 200 } },
    },
    downstreamConnections: [
      {
        child: {
          nodeId: 2,
          item: {
            item: {
              oneofKind: 'wexoPanelNode',
              wexoPanelNode: { panel: instance('panel', 12, 1) },
            },
          },
          downstreamConnections: [
            onFeeder(3, 3, {
              oneofKind: 'wexoDriveNode',
              wexoDriveNode: { drive: instance('charger', 28, 1) },
            }),
            onFeeder(5, 4, {
              oneofKind: 'backupSystemNode',
              backupSystemNode: { backupSystem: instance('battery', 18, 1) },
            }),
            onFeeder(7, 5, {
              oneofKind: 'solarInverterNode',
              solarInverterNode: {
                solarInverter: {
                  traitInfo: { oneofKind: 'external', external: instance('inverter', 19, 1) },
                },
              },
            }),
          ],
        },
      },
    ],
  },
});

function decodedPerSecond<T extends object>(type: IMessageType<T>, message: T) {
  const bytes = type.toBinary(message);
  const decodeFor = (milliseconds: number) => {
    const start = performance.now();
    let decoded = 0;
    while (performance.now() - start < milliseconds) {
      // Reading the clock once per hundred messages keeps its cost out of the result.
      for (let i = 0; i < 100; i++) type.fromBinary(bytes);
      decoded += 100;
    }
    // Divides by the time really taken, since the last hundred may overrun the limit: 50,000
    // messages in 1,002 ms count as about 49,900 a second.
    return (decoded * 1000) / (performance.now() - start);
  };
  decodeFor(300); // until the engine has compiled it
  return `${Math.round(decodeFor(1000)).toLocaleString('en-US')} messages/s`;
}

export async function run(): Promise<Row[]> {
  return [
    {
      name: 'decode the live power of a home',
      value: decodedPerSecond(MeterTrait_PowerMetric, sunnyNoon),
    },
    {
      name: 'decode the topology of a home',
      value: decodedPerSecond(SiteTopologyTrait, homeWithEverything),
    },
  ];
}

// Holds when the file is started directly. When index.ts imports it, `require.main` is another
// module, and index.ts calls `run` itself.
if (require.main === module) run().then(console.table);
