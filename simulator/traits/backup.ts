/*
 * Describes a home's battery and solar inverter as traits. The fixed facts come from the home's
 * definition, while the charge is read from its model whenever the samples are asked for. A lost
 * battery keeps its traits, but reports that it isn't connected and gives no samples.
 */
import { ApiConnectivityTrait } from '../../src/messages/io/wexo/traits/api_connectivity/api_connectivity';
import {
  BackupSystemTrait,
  FranklinWHSystem_FranklinWHModel as FranklinWHModel,
  SolarInverterTrait,
  StateOfEnergyTrait_StateOfEnergyMetric as StateOfEnergyMetric,
  StateOfEnergyTrait,
  type SystemInformation,
  TeslaSystem_TeslaModel as TeslaModel,
  StateOfEnergyTrait_TimeRemainingEstimateMetric as TimeRemainingMetric,
} from '../../src/messages/io/wexo/traits/backup/backup';
import {
  DataSource,
  MeasurementQuality,
  PublishRate,
} from '../../src/messages/io/wexo/traits/common/common';
import { predictions } from '../graphql/battery';
import type { Home } from '../homes/build';
import { isBatteryLost } from '../homes/faults';
import { sample, type Trait, trait } from './trait';

/**
 * A full charge in tenths of a percent, the unit of the `Decipct` fields, so `FULL / 2` is 50
 * percent.
 */
const FULL = 1000;

/**
 * Keyed by the battery's brand in the definition. A brand that isn't here leaves
 * `systemInformation` undefined.
 */
const systems: Record<string, SystemInformation['system']> = {
  Tesla: { oneofKind: 'tesla', tesla: { model: TeslaModel.POWERWALL_3 } },
  FranklinWH: {
    oneofKind: 'franklinWh',
    franklinWh: { model: FranklinWHModel.FRANKLIN_WH_MODEL_A_POWER_X },
  },
};

/**
 * Derived from the home's id, so it stays the same however often the traits are built.
 */
export const batteryId = (home: Home): string => `${home.id}:storage`;

export function batteryTraits(home: Home): Trait[] {
  const { battery, solar } = home.definition;
  if (!battery) return [];
  // Read once per build: after the fault is raised or cleared, only newly built traits show the
  // change.
  const isLost = isBatteryLost(home);
  // Both traits below share this object, so their capacities agree. Kilowatt-hours become
  // watt-hours: 13.5 gives 13500.
  const storageCapacity = {
    totalOnGridUsableStorageCapacityWh: Math.round(battery.capacity * 1000),
    batteryOffGridSoeDischargeThresholdDecipct: 0,
  };
  return [
    trait(BackupSystemTrait, 1, {
      systemInformation: systems[battery.brand] && { system: systems[battery.brand] },
      backupCapacity: {
        storageCapacity,
        nominalBackupPowerContinuousWatts: battery.maxPower,
      },
      solarCapacityConfiguration: { dcArraySizeWatts: solar ?? 0 },
    }),
    trait(
      StateOfEnergyTrait,
      1,
      {
        storageCapacity,
        lowPriorityShedAdvertisedDecipct: FULL / 2,
        lowPriorityShedDisconnectDecipct: FULL / 2,
        lowPriorityShedReconnectDecipct: FULL / 2,
        soePublishRate: PublishRate.PUBLISH_RATE_1_SECOND,
      },
      // The panel passes on the battery's own readings, and a lost battery sends none.
      isLost ? {} : { samples: () => chargeOf(home, battery.capacity) },
    ),
    trait(ApiConnectivityTrait, 1, {
      connectivityState: isLost
        ? { oneofKind: 'notConnected', notConnected: {} }
        : { oneofKind: 'running', running: {} },
    }),
  ];
}

function chargeOf(home: Home, capacity: number) {
  const stored = home.model.stateOfEnergy();
  // With 5.4 of 13.5 kilowatt-hours stored, this is 400, or 40 percent. Both samples use it, so
  // they can't disagree.
  const share = Math.round((stored / capacity) * FULL);
  const lasting = predictions(home);
  // Gives whole minutes: 5,400,000 milliseconds are 90. Without a prediction the argument is
  // undefined, and the default makes it 0.
  const minutes = (milliseconds = 0) => Math.round(milliseconds / 60_000);
  return [
    sample(StateOfEnergyMetric, {
      quality: MeasurementQuality.BASELINE,
      source: DataSource.API_READ,
      soe: {
        availableOnGridUsableEnergyWh: Math.round(stored * 1000),
        availableOnGridUsableEnergyDecipct: share,
      },
    }),
    sample(TimeRemainingMetric, {
      currentSoeEstimate: {
        availableOnGridUsableEnergyDecipct: share,
        totalTimeRemainingMinutes: minutes(lasting?.totalTimeRemaining),
        lowPriorityTimeRemainingMinutes: minutes(lasting?.lowPriorityTimeRemaining),
      },
      fullSoeEstimate: {
        availableOnGridUsableEnergyDecipct: FULL,
        totalTimeRemainingMinutes: minutes(lasting?.totalTime),
        lowPriorityTimeRemainingMinutes: minutes(lasting?.lowPriorityTime),
      },
    }),
  ];
}

export const inverterId = (home: Home): string => `${home.id}:inverter`;

/**
 * The manufacturer depends on `hasExternalInverter` alone, and not on the battery's brand.
 */
export const inverterOf = ({ definition }: Home): Trait =>
  trait(SolarInverterTrait, 1, {
    manufacturer: definition.hasExternalInverter ? 'SolarEdge' : 'Enphase',
    capacityConfiguration: { dcArraySizeWatts: definition.solar },
  });
