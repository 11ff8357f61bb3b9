/*
 * Compares bare decoding of a panel's messages with their whole way through the trait client's
 * store, then keeps up a steady load for a minute to find the longest pause and the memory kept.
 * `decode` and `receive` get the same encoded bytes, so the ratio of their rates shows what the
 * store and its subscribers cost. The order in `run` counts: the metric is registered first, and
 * the subscribers join after plain decoding has been measured and stay for the busy minute.
 */
import { monitorEventLoopDelay } from 'node:perf_hooks';
import { setImmediate as nextTask, setTimeout as sleep } from 'node:timers/promises';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { TraitMessage, VendorRegistry_VendorId } from '@/messages/io/wexo/traits/common/common';
import { MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';
import { dataStore } from '@/trait-client/gen3/dataStore';
import { receiveMetrics } from '@/trait-client/gen3/traitMetrics';
import { addTraitMetric } from '@/trait-client/gen3/traitTypes';
import { TraitMetricMetadataKey } from '@/trait-client/shared/keys';
import type { Row } from './messages';

const PANEL = 'panel';
const CIRCUITS = 24;

const traitMetadata = {
  vendorId: VendorRegistry_VendorId.WEXO,
  productId: 4,
  traitId: 26,
  version: 2,
};

/**
 * The readings scale with the watts: 100 W gives 100,000 mW, 102,000 mVA and 400 mA.
 */
const circuitPower = (watts: number) => {
  const power = {
    realPowerMilliwatts: watts * 1000,
    apparentPowerMillivoltamps: watts * 1020,
    reactivePowerMillivoltampsreactive: watts * 90,
    truePowerFactorMilli: 980,
  };
  const combined = {
    power,
    voltage: { voltageRmsMillivolts: 240_300 },
    current: { currentRmsMilliamps: watts * 4 },
    frequency: { lineFrequencyMillihertz: 60_010 },
  };
  return MeterTrait_PowerMetric.toBinary(
    MeterTrait_PowerMetric.create({
      elapsedSinceStartTimeMillisecs: 1000,
      metadata: { quality: 1, sequenceNumber: 81_234 },
      measurements: { oneofKind: 'double', double: { combined } },
    }),
  );
};

/** What the panel sends once a second, one message for each circuit. */
const messages = Array.from({ length: CIRCUITS }, (_, circuit) =>
  TraitMessage.toBinary({
    traitMetadata,
    instanceMetadata: { resourceId: { id: PANEL }, traitInstanceId: { id: circuit } },
    msg: {
      oneofKind: 'traitNotify',
      traitNotify: { metrics: [{ metricsId: 1, metrics: [circuitPower(100 * circuit)] }] },
    },
  }),
);

/**
 * Any other kind of message gives an empty list, so callers simply have nothing to loop over.
 */
const metricsOf = (bytes: Uint8Array) => {
  const { msg } = TraitMessage.fromBinary(bytes);
  return msg.oneofKind === 'traitNotify' ? msg.traitNotify.metrics : [];
};

/**
 * Decodes both layers: the envelope, and the samples that it carries as bytes of their own.
 */
function decode(bytes: Uint8Array): void {
  for (const { metrics } of metricsOf(bytes)) {
    for (const sample of metrics) MeterTrait_PowerMetric.fromBinary(sample);
  }
}

/**
 * Decodes the envelope and hands the samples on still encoded. The instance id comes from the
 * caller: it is the message's index in `messages`, which equals the id encoded in it.
 */
function receive(bytes: Uint8Array, instanceId: number): void {
  const address = { resourceId: PANEL, key: 'v1_t26', traitMetadata, instanceId };
  receiveMetrics(address, metricsOf(bytes));
}

/** Reads every circuit at every change, as a list of live circuits does. */
function showCircuits(): () => number {
  const shown: unknown[] = [];
  let redrawn = 0;
  const { POWER_METRIC } = TraitMetricMetadataKey;
  for (let circuit = 0; circuit < CIRCUITS; circuit++) {
    dataStore.subscribe(({ metrics }) => {
      const power = metrics[PANEL]?.[POWER_METRIC]?.[circuit];
      // Compares by identity, so a reading counts as redrawn when the store holds another value or
      // object for this circuit than last time.
      if (power !== shown[circuit]) redrawn += 1;
      shown[circuit] = power;
    });
  }
  // Returns a function because the count keeps growing after this call.
  return () => redrawn;
}

type Handle = (bytes: Uint8Array, circuit: number) => void;

async function ratePerSecond(handle: Handle): Promise<number> {
  const handleFor = async (milliseconds: number) => {
    const start = performance.now();
    let handled = 0;
    while (performance.now() - start < milliseconds) {
      // A turn handles 100 × 24 = 2,400 messages before other tasks may run. `forEach` passes the
      // index as the second argument, which is the circuit that `Handle` expects.
      for (let seconds = 0; seconds < 100; seconds++) messages.forEach(handle);
      handled += 100 * CIRCUITS;
      await nextTask(); // lets the store and the screens have their turn
    }
    return (handled * 1000) / (performance.now() - start);
  };
  await handleFor(500); // until the engine has compiled it
  return handleFor(2000);
}

function usedMemory(): number {
  // The flag puts `gc` into contexts created afterwards, hence the new one below. Collecting first
  // leaves out garbage, so the figure shows what is still held.
  setFlagsFromString('--expose-gc');
  runInNewContext('gc')();
  return process.memoryUsage().heapUsed / 1024 ** 2;
}

/** 1,000 messages a second for a minute, 20 at a time. */
async function runBusyMinute() {
  const before = usedMemory();
  const delay = monitorEventLoopDelay({ resolution: 1 });
  delay.enable();
  const start = performance.now();
  // 3,000 batches, one due every 20 ms.
  for (let sent = 0; sent < 60_000; sent += 20) {
    for (let i = sent; i < sent + 20; i++) {
      const circuit = i % CIRCUITS;
      receive(messages[circuit] as Uint8Array, circuit);
    }
    // Waits for the time planned from the start instead of a fixed 20 ms. The batch at 40 waits
    // until 60 ms after the start, however long it took, and a late one waits 0 ms, so that the
    // rate catches up.
    await sleep(Math.max(0, start + sent + 20 - performance.now()));
  }
  // Stopped before memory is read again, or the forced collection would count as a pause.
  delay.disable();
  // The histogram is in nanoseconds; dividing by 1e6 gives milliseconds.
  return { longestPause: delay.max / 1e6, memoryGrowth: usedMemory() - before };
}

const perSecond = (rate: number) => `${Math.round(rate).toLocaleString('en-US')} messages/s`;

export async function run(): Promise<Row[]> {
  addTraitMetric({ trait: MeterTrait_PowerMetric });
  const decoding = await ratePerSecond(decode);
  const countRedrawn = showCircuits();
  const receiving = await ratePerSecond(receive);
  // 30,000 messages a second received against 120,000 decoded would give 25 %.
  const share = Math.round((100 * receiving) / decoding);
  // Without a single reading arriving, the rate would describe work that never got as far as the
  // screens.
  if (!countRedrawn()) throw new Error('No reading has reached the circuits');
  const { longestPause, memoryGrowth } = await runBusyMinute();
  return [
    { name: 'decode the live power of a circuit', value: perSecond(decoding) },
    {
      name: 'the same through store and selectors of 24 circuits',
      value: `${perSecond(receiving)} (${share}%)`,
    },
    {
      name: 'a minute of 1,000 live messages a second',
      value: `longest pause ${Math.round(longestPause)} ms, memory ${memoryGrowth.toFixed(1)} MB more`,
    },
  ];
}

if (require.main === module) run().then(console.table);
