/*
 * Pins the bytes that the app's protobuf messages turn into, so that a change to a schema can't
 * silently alter what devices receive. A table pairs message contents with their wire form, and
 * one parametrised test encodes and decodes each pair. The remaining tests cover what the table
 * can't show: fields that the app doesn't know, 64-bit counters, and JSON links that name an enum
 * value in words.
 */
import type { IMessageType } from '@protobuf-ts/runtime';
import {
  LinkPath,
  UpdateDispatch,
  UpdateDispatchType,
} from '@/messages/io/wexo/services/common_dispatch/common_dispatch';
import {
  ListDispatchesRequest,
  SendBreakerMapRequest,
  SendBreakerMapRequest_RecipientsType,
  SetSiteConnectivityStateRequest,
} from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { ApiConnectivityTrait } from '@/messages/io/wexo/traits/api_connectivity/api_connectivity';
import { StateOfEnergyTrait_StateOfEnergyMetric } from '@/messages/io/wexo/traits/backup/backup';
import {
  CircuitBreakerTrait_CircuitBreakerCommandRequests,
  CreateCircuitBreakerResponse,
  SwitchLoadManagementConfig,
  UpdateCircuitBreakerRequest,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import {
  ProductRegistry_ProductId,
  SetRequest,
  SetRequest_UpdateType,
  StandardResponse,
  TraitInfo,
  TraitMessage,
  TraitNotify,
  VendorRegistry_VendorId,
} from '@/messages/io/wexo/traits/common/common';
import { GridIslandingMode } from '@/messages/io/wexo/traits/common/electrical/electrical';
import {
  ControlFunctionSource,
  ControllableApplianceState,
} from '@/messages/io/wexo/traits/common/load_management/load_management';
import {
  CTAmpScaling,
  CTMeterConfiguration,
} from '@/messages/io/wexo/traits/common/metering/metering';
import { DriveTrait_InternalFaultEvent, FaultCode } from '@/messages/io/wexo/traits/drive/drive';
import {
  KindraTrait,
  KindraTrait_ConfigurableServiceLimit_EnablementStatus,
  KindraTrait_ConfigurableServiceLimit_Source,
  KindraTrait_KindraCommandRequests,
} from '@/messages/io/wexo/traits/kindra/kindra';
import { ApplianceLoadManagementTrait } from '@/messages/io/wexo/traits/load_management/load_management';
import { EnergyAccumulators, Power } from '@/messages/io/wexo/traits/metering/common/common';
import { MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';
import { LugModuleTrait } from '@/messages/io/wexo/traits/modules/modules';
import {
  AccessPoint_NM80211ApSecurityFlags,
  WiFiTrait_WiFiCommandRequests,
} from '@/messages/io/wexo/traits/network/network';
import { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import { SetPoint } from '@/messages/io/wexo/traits/power_load_manager/power_load_manager';
import { SiteTrait_SiteCommandRequests } from '@/messages/io/wexo/traits/site/site';
import { SoftwareUpdateTrait } from '@/messages/io/wexo/traits/software_update/software_update';
import {
  ElectricalConnectionPoint,
  SimpleElectricalConnectionPoint,
} from '@/messages/io/wexo/traits/topology/topology';
import { VelmarGroupTrait } from '@/messages/io/wexo/traits/velmar/velmar';

/**
 * Spaces are taken out first, because Buffer stops reading hex at the first character that isn't a
 * digit. An empty string gives an empty array, which one of the metric samples uses.
 */
const bytes = (hex: string) => new Uint8Array(Buffer.from(hex.replaceAll(' ', ''), 'hex'));
/**
 * Puts a space after each pair of digits except the last, so `0801` reads `08 01` and can be
 * compared with the table as text.
 */
const hex = (data: Uint8Array) =>
  Buffer.from(data)
    .toString('hex')
    .replace(/..(?!$)/g, '$& ');

/**
 * To read the bytes, split each tag into field number times 8 plus wire type. `08` is field 1
 * holding a varint, and `12` is field 2 holding a counted run of bytes. In `12 02 08 64` the run
 * is 2 bytes long, and inside it field 1 is 0x64, which is 100.
 */
type Sample = [what: string, message: Spoken, bytes: string];
/**
 * Hides the message's own type behind two functions, so that samples of different messages fit in
 * one array.
 */
type Spoken = { encode: () => Uint8Array; decode: (data: Uint8Array) => unknown; value: object };

/**
 * The type parameter ties the content to its message, so a misspelt or mistyped field fails the
 * type check here, before the type is hidden in `Spoken`.
 */
function say<T extends object>(
  type: IMessageType<T>,
  content: Parameters<IMessageType<T>['create']>[0],
): Spoken {
  // `create` fills in the fields that the content leaves out. Decoding fills in the same defaults,
  // which is what lets the two be compared as whole objects.
  const value = type.create(content);
  return { encode: () => type.toBinary(value), decode: (data) => type.fromBinary(data), value };
}

const { WEXO } = VendorRegistry_VendorId;

/**
 * Many samples are about zeros. A plain field at its default isn't sent: the backup limit's
 * `isActive: false` and 0 mA leave no bytes. A member of a oneof or an optional field is sent even
 * then, so a set point of 0 A is `08 00`. Dropping that would turn "set to 0" into "not set". An
 * empty message counts as present too, as `1a 00` shows for `plm`. When a field is added to a
 * sample, its bytes and the length of every message around it change.
 */
const samples: Sample[] = [
  [
    'a command in its envelope',
    say(TraitMessage, {
      traitMetadata: { vendorId: WEXO, traitId: 14 },
      instanceMetadata: { resourceId: { id: 'p' }, traitInstanceId: { id: 1 } },
      msg: {
        oneofKind: 'commandRequest',
        commandRequest: {
          requestMetadata: { clientTimeoutDurationMsec: 10000 },
          payload: { payload: bytes('08 01') },
        },
      },
    }),
    '0a 04 08 01 18 0e 12 09 0a 03 0a 01 70 12 02 08 01 72 0b 0a 03 20 90 4e 12 04 0a 02 08 01',
  ],
  [
    'a change to part of a state',
    say(SetRequest, {
      requestMetadata: { clientTimeoutDurationMsec: 10000 },
      stateRevision: { revision: { major: 7 }, payload: { payload: bytes('0a 01 41') } },
      updateType: SetRequest_UpdateType.MERGE,
    }),
    '0a 03 20 90 4e 12 0b 0a 02 08 07 12 05 0a 03 0a 01 41 18 01',
  ],
  [
    'a refusal that names the newest revision',
    say(StandardResponse, {
      resp: {
        oneofKind: 'responseRevisionTooOld',
        responseRevisionTooOld: { latestRevision: { major: 9, minor: 0 } },
      },
    }),
    '62 04 0a 02 08 09',
  ],
  [
    'a reference to a trait instance',
    say(TraitInfo, {
      traitMetadata: {
        vendorId: WEXO,
        productId: ProductRegistry_ProductId.GEN3_PANEL,
        traitId: 31,
        version: 1,
      },
      traitInstanceId: { id: 7 },
    }),
    '0a 08 08 01 10 04 18 1f 20 01 12 02 08 07',
  ],
  [
    'samples of a metric, an empty one among them',
    say(TraitNotify, {
      metrics: [{ metricsId: 1, metrics: [bytes('08 01'), bytes(''), bytes('08 02')] }],
    }),
    '1a 0c 08 01 1a 02 08 01 1a 00 1a 02 08 02',
  ],
  [
    'going off the grid',
    say(SiteTrait_SiteCommandRequests, {
      request: {
        oneofKind: 'overrideGridIslandingModeRequest',
        overrideGridIslandingModeRequest: { gridIslandingMode: GridIslandingMode.ISLANDED },
      },
    }),
    '42 02 08 03',
  ],
  [
    'the backup service limit',
    say(KindraTrait, {
      configurableServiceLimits: {
        3: {
          source: KindraTrait_ConfigurableServiceLimit_Source.BACKUP,
          enablementStatus: KindraTrait_ConfigurableServiceLimit_EnablementStatus.ENABLED,
          isActive: false,
          currentLimitMilliamps: 0,
        },
      },
    }),
    '4a 08 08 03 12 04 08 03 10 03',
  ],
  [
    'switching the backup service limit off',
    say(KindraTrait_KindraCommandRequests, {
      request: {
        oneofKind: 'disableConfigurableServiceLimitRequest',
        disableConfigurableServiceLimitRequest: {
          source: KindraTrait_ConfigurableServiceLimit_Source.BACKUP,
        },
      },
    }),
    '3a 02 08 03',
  ],
  [
    'two mini-splits found',
    say(VelmarGroupTrait, {
      status: { oneofKind: 'readyState', readyState: { velmarUnitTraitInstanceId: [7, 3] } },
    }),
    '22 04 0a 02 07 03',
  ],
  ['a set point of 0 A', say(SetPoint, { setpoint: { oneofKind: 'fixed', fixed: 0 } }), '08 00'],
  [
    'a throttled charger',
    say(ApplianceLoadManagementTrait, {
      applianceState: ControllableApplianceState.THROTTLED,
      controlRequests: [
        {
          source: ControlFunctionSource.POWER_LOAD_MANAGER,
          controlType: ControllableApplianceState.THROTTLED,
          throttleCurrentMilliamps: 100,
        },
      ],
      lastThrottleMsec: { timeMsec: '5' },
    }),
    '20 02 2a 06 08 01 10 02 18 64 32 02 08 05',
  ],
  ['a new name for a panel and nothing else', say(PanelTrait, { name: 'abc' }), '0a 03 61 62 63'],
  [
    'a new name for a circuit',
    say(CircuitBreakerTrait_CircuitBreakerCommandRequests, {
      request: {
        oneofKind: 'homeownerUpdateCircuitBreakerRequest',
        homeownerUpdateCircuitBreakerRequest: {
          updateBreakerType: {
            oneofKind: 'onePStandard',
            onePStandard: { circuit: { name: 'abc' } },
          },
        },
      },
    }),
    '1a 09 52 07 0a 05 0a 03 61 62 63',
  ],
  ['a breaker style reset to 0', say(UpdateCircuitBreakerRequest, { breakerStyle: 0 }), '08 00'],
  [
    'a circuit under key 5',
    say(CreateCircuitBreakerResponse, { circuits: { 5: {} } }),
    '12 04 08 05 12 00',
  ],
  [
    'a breaker without load management settings',
    say(SwitchLoadManagementConfig, { plm: {} }),
    '1a 00',
  ],
  [
    'a current transformer',
    say(CTMeterConfiguration, {
      config: {
        oneofKind: 'ctConfig333MvReference',
        ctConfig333MvReference: {
          ctMaxAmps: 200,
          ctFlipped: true,
          ctAmpScaling: CTAmpScaling.CT_AMP_SCALING_UNSCALED,
          voltageReference: {
            oneofKind: 'remoteMeterVoltageReference',
            remoteMeterVoltageReference: 0,
          },
        },
      },
    }),
    '12 09 08 c8 01 10 01 18 02 58 00',
  ],
  [
    'a lug module whose power supply is faulty',
    say(LugModuleTrait, {
      breakerRatingAmp: 0,
      activeFaults: [
        { fault: { oneofKind: 'mainsModulePowerSupplyFault', mainsModulePowerSupplyFault: {} } },
      ],
    }),
    '28 00 d2 01 02 32 00',
  ],
  [
    'a backed-up connection',
    say(ElectricalConnectionPoint, {
      connection: {
        oneofKind: 'backedupConnection',
        backedupConnection: { overcurrentProtectionAmps: 100 },
      },
    }),
    '2a 02 08 64',
  ],
  [
    'the same connection where only simple ones go',
    say(SimpleElectricalConnectionPoint, {
      connection: {
        oneofKind: 'backedupConnection',
        backedupConnection: { overcurrentProtectionAmps: 100 },
      },
    }),
    '12 02 08 64',
  ],
  [
    'a circuit that feeds 1 mW back',
    say(MeterTrait_PowerMetric, {
      measurements: {
        oneofKind: 'double',
        double: {
          combined: {
            power: Power.create({ realPowerMilliwatts: -1 }),
            voltage: { voltageRmsMillivolts: 1 },
          },
        },
      },
    }),
    '62 0a 1a 08 12 02 18 01 1a 02 08 01',
  ],
  [
    'a half-full battery',
    say(StateOfEnergyTrait_StateOfEnergyMetric, {
      soe: { availableOnGridUsableEnergyDecipct: 500 },
    }),
    '52 03 18 f4 03',
  ],
  [
    'a battery that answers',
    say(ApiConnectivityTrait, { connectivityState: { oneofKind: 'running', running: {} } }),
    '22 00',
  ],
  [
    'joining a Wi-Fi network',
    say(WiFiTrait_WiFiCommandRequests, {
      request: {
        oneofKind: 'connectSsidRequest',
        connectSsidRequest: {
          configuration: {
            id: { oneofKind: 'ssid', ssid: 'a' },
            security: AccessPoint_NM80211ApSecurityFlags.NM80211_AP_SECURITY_FLAGS_KEY_MGMT_PSK,
            password: 'b',
          },
        },
      },
    }),
    '12 0a 0a 08 0a 01 61 18 0a 22 01 62',
  ],
  [
    'two faults of the charger',
    say(DriveTrait_InternalFaultEvent, {
      faults: [FaultCode.FAILURE_GFCI, FaultCode.FAILURE_POST],
    }),
    '0a 02 03 10',
  ],
  [
    'a release by name',
    say(SoftwareUpdateTrait, {
      currentVersion: { version: { oneofKind: 'releaseName', releaseName: { releaseName: 'a' } } },
    }),
    '12 05 12 03 0a 01 61',
  ],
  [
    'the breaker map for oneself',
    say(SendBreakerMapRequest, {
      panelResourceId: 'p1',
      recipientsType: [SendBreakerMapRequest_RecipientsType.SELF],
    }),
    '0a 02 70 31 12 01 01',
  ],
  [
    'the five newest insights',
    say(ListDispatchesRequest, {
      siteId: 's',
      limit: 5,
      filter: { includeInsights: true },
      order: { order: { oneofKind: 'timeDesc', timeDesc: true } },
    }),
    '0a 01 73 10 05 1a 02 08 01 22 02 08 01',
  ],
  [
    'a connection that is down',
    say(SetSiteConnectivityStateRequest, {
      eventType: { oneofKind: 'connected', connected: false },
    }),
    '10 00',
  ],
  [
    'an event that is not over yet',
    say(UpdateDispatch, {
      type: UpdateDispatchType.POWER_LOAD_MANAGEMENT,
      payload: {
        oneofKind: 'powerLoadManagementUpdate',
        powerLoadManagementUpdate: {
          eventStartMs: '0',
          event: { oneofKind: 'isFullRecovered', isFullRecovered: false },
        },
      },
    }),
    '08 01 12 02 30 00',
  ],
];

// Varints carry 7 bits a byte, lowest first. The timeout of 10000 is `90 4e`, from 16 + 78 × 128,
// and the half-full battery's 500 is `f4 03`, from 116 + 3 × 128. Tags grow the same way: `d2 01`
// is 210, which is field 26 with wire type 2.
test.each(samples)('%s travels as devices speak it', (_, message, wire) => {
  // Comparing text makes a failure show which byte differs. It also pins the encoding itself: the
  // unit ids 7 and 3 are packed into one run, `0a 02 07 03`, and -1 mW is zigzag-coded to 1, as
  // `18 01`.
  expect(hex(message.encode())).toBe(wire);
  // Decoding starts from the table's bytes and not from the encoder's output, so a mistake made
  // alike in both directions would still show.
  expect(message.decode(bytes(wire))).toEqual(message.value);
});

test('what a newer panel adds goes back to it unchanged', () => {
  // A name, a mode, and then field 99, which this app doesn't know.
  const state = bytes('0a 01 61 10 02 9a 06 02 08 07');
  // The tag `9a 06` is 26 + 6 × 128 = 794, which is 99 × 8 + 2: field 99 with a run of 2 bytes.
  // The reader has to keep that run, although no property of the message stands for it.
  const panel = PanelTrait.fromBinary(state);
  expect(panel).toMatchObject({ name: 'a', mode: 2 });
  // If the unknown field were dropped, a state that the app reads, changes and sends back would
  // lose a newer panel's setting. The comparison is exact, so the position of the field counts
  // too.
  expect(hex(PanelTrait.toBinary(panel))).toBe(hex(state));

  // Field 1 of `ResponseOK`, a message that has no fields in this app.
  const accepted = bytes('0a 02 08 01');
  // Here the unknown field lies one level down: `0a 02` opens the nested message and `08 01` is
  // the part that it doesn't know. Keeping unknown fields at the top level alone would not pass.
  expect(hex(StandardResponse.toBinary(StandardResponse.fromBinary(accepted)))).toBe(hex(accepted));
});

test('a lifetime of energy keeps every digit', () => {
  // The largest unsigned 64-bit number, 2^64 - 1. It is a string because a JavaScript number is
  // exact only up to 2^53 - 1 and would round the last digits.
  const most = '18446744073709551615';
  const counted = EnergyAccumulators.create({ realEnergyLifetimeImportDecimilliwatthours: most });
  const wire = EnergyAccumulators.toBinary(counted);
  // `10` is field 2 as a varint. Nine bytes of `ff` carry 63 bits, and the closing `01` is the
  // 64th.
  expect(hex(wire)).toBe('10 ff ff ff ff ff ff ff ff ff 01');
  expect(EnergyAccumulators.fromBinary(wire).realEnergyLifetimeImportDecimilliwatthours).toBe(most);
});

test('a link names its destination in words', () => {
  // Links are JSON, where protobuf writes an enum value under its full name from the schema.
  const link = '{"siteId":"s","destinationKey":"DESTINATION_KEY_KINDRA_EVENT_INFO"}';
  // Once read, the name has become its number, so code that follows a link compares numbers as it
  // does for binary messages.
  expect(LinkPath.fromJsonString(link)).toMatchObject({ siteId: 's', destinationKey: 21 });
});
