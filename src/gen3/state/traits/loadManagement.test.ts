/*
 * Checks what the code derives from a panel's switch loads, and the command that it builds for
 * one. `putBreaker` places a breaker with its related traits in the shared data store, and
 * `select` reads them back through the real selectors, whose results go to the functions under
 * test. As the store is shared, `clearTraits` runs before each test. By convention here, the
 * number given to `putBreaker` reappears as the tab number, the switch load's id and part of the
 * circuit's name.
 */
import {
  SwitchLoadManagementConfig_Backup_Priority as Priority,
  SwitchLoadManagementConfig_ShedPolicy as ShedPolicy,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import {
  ControllableApplianceState,
  ManualControlSource,
  ControlFunctionSource as Source,
} from '@/messages/io/wexo/traits/common/load_management/load_management';
import { ApplianceLoadManagementTrait } from '@/messages/io/wexo/traits/load_management/load_management';
import { dataStore } from '@/trait-client/gen3/dataStore';
import { getTraitStateByTraitMessage } from '@/trait-client/gen3/traitHelpers';
import { getBackupPriorityBucketsData } from './backupBuckets';
import {
  branchControllersSelector,
  circuitBreakersSelector,
  circuitsSelector,
  switchLoadsSelector,
} from './deviceSelectors';
import { isApplianceLoadThrottledByKindra } from './kindraControl';
import { getPausedLoads, getUpdateShedPolicyCommandRequestObject } from './loadManagement';
import { clearTraits, putBreaker, select } from './testing';

beforeEach(clearTraits);

/**
 * A function, so that each call reads the store as it is at that moment. The order is that of the
 * first three parameters of both functions it is spread into.
 */
const panel = () =>
  [
    select(switchLoadsSelector('panel')),
    select(circuitBreakersSelector('panel')),
    select(circuitsSelector('panel')),
  ] as const;

describe('paused breakers', () => {
  const by = (controlFunctionSource: Source) =>
    ({ reason: { oneofKind: 'controlFunctionSource', controlFunctionSource } }) as const;
  const byHand = {
    reason: { oneofKind: 'manualControlSource', manualControlSource: ManualControlSource.HOME_APP },
  } as const;
  const paused = () => getPausedLoads(...panel(), select(branchControllersSelector('panel')));

  test('are those that Kindra holds open, whoever else does', () => {
    putBreaker('panel', 1);
    putBreaker('panel', 2, { load: { disconnectReasons: [byHand, by(Source.BACKUP)] } });
    // Breaker 1 has no disconnect reasons, and neither of those on breaker 2 is Kindra's.
    expect(paused()).toEqual([]);

    // Put in before breaker 3 but expected after it: the loads are walked with `Object.values`,
    // which takes integer keys in ascending order.
    putBreaker('panel', 4, { load: { disconnectReasons: [byHand, by(Source.BACKSTOP)] } });
    putBreaker('panel', 3, { load: { disconnectReasons: [by(Source.POWER_LOAD_MANAGER)] } });
    // Kindra holds this one open too, but `getBreakerLinks` returns nothing for its shape, so it
    // has no circuits to show and is left out.
    putBreaker('panel', 5, {
      load: { disconnectReasons: [by(Source.BACKSTOP)] },
      breaker: { breakerType: { oneofKind: 'onePUnknown', onePUnknown: {} } },
    });
    expect(paused()).toMatchObject(
      [3, 4].map((tab) => ({
        circuits: [{ name: `Circuit ${tab}` }],
        branchControllers: { branchControllerTrait: { panelTabNumber: tab } },
      })),
    );
  });

  test('are unknown, not none, while a part of the panel has not arrived', () => {
    putBreaker('panel', 1, { load: { disconnectReasons: [by(Source.BACKSTOP)] } });
    // The empty object plays the branch controllers that are still to come. Were it not checked up
    // front, breaker 1 would merely drop out and the result would be `[]`, as if nothing were
    // paused.
    expect(getPausedLoads(...panel(), {})).toBeUndefined();
  });
});

const { THROTTLED, PAUSED } = ControllableApplianceState;

test.each([
  [Source.POWER_LOAD_MANAGER, THROTTLED, true],
  [Source.POWER_LOAD_MANAGER, PAUSED, false],
  [Source.BACKUP, THROTTLED, false],
])(
  'source %d asking a charger for state %d is Kindra throttling it: %s',
  (source, controlType, expected) => {
    // The appliance reports THROTTLED in every row, so only the request can make the results
    // differ.
    const load = ApplianceLoadManagementTrait.create({
      applianceState: THROTTLED,
      controlRequests: [{ source, controlType }],
    });
    expect(isApplianceLoadThrottledByKindra(load)).toBe(expected);
  },
);

test('each breaker stands in the bucket of its configuration, or in none', () => {
  // Sheddable by default, because the priority counts only under that policy.
  const config = (priority: Priority, shedPolicy = ShedPolicy.IS_SHEDDABLE) => ({
    load: { config: { shedPolicy, backup: { priority } } },
  });
  // The priority alone would make this one unavailable; the policy overrules it.
  putBreaker('panel', 1, config(Priority.NEVER_BACKUP, ShedPolicy.IS_ALWAYS_ON));
  putBreaker('panel', 2, config(Priority.HIGH));
  putBreaker('panel', 3, config(Priority.LOW));
  putBreaker('panel', 4, config(Priority.NOT_ESSENTIAL));
  putBreaker('panel', 5, config(Priority.NEVER_BACKUP));
  // Breakers 6 to 9 belong in no bucket: 6 has a priority without a bucket, 7 a policy that is
  // neither of the two handled, 8 no backup settings, and 9 no link from the breaker to its switch
  // load.
  putBreaker('panel', 6, config(Priority.UNSPECIFIED));
  putBreaker('panel', 7, config(Priority.HIGH, ShedPolicy.UNSPECIFIED));
  putBreaker('panel', 8, { load: { config: { shedPolicy: ShedPolicy.IS_SHEDDABLE } } });
  putBreaker('panel', 9, {
    ...config(Priority.HIGH),
    breaker: { breakerLoadManagement: undefined },
  });

  const breaker = (tab: number) => ({ [tab]: [{ name: `Circuit ${tab}` }] });
  // `toMatchObject` overlooks additional fields but not additional array elements, so a stray
  // entry for breakers 6 to 9 would fail here.
  expect(getBackupPriorityBucketsData(...panel())).toMatchObject({
    available: [{ nonSheddableAlwaysOn: breaker(1) }, { sheddablePriorityHigh: breaker(2) }],
    partiallyAvailable: [{ sheddablePriorityLow: breaker(3) }],
    unavailable: [
      { sheddableBackupTurnedOff: breaker(4) },
      { nonSheddableOverloadNeverBackup: breaker(5) },
    ],
  });
});

test("a new shed policy goes to the breaker's switch load, and waits for it to change", () => {
  putBreaker('panel', 7);
  const { instanceMetadata, changingTraits, commandRequest } =
    getUpdateShedPolicyCommandRequestObject(ShedPolicy.IS_ALWAYS_ON, 7, 'panel');

  // Resolves the metadata against the store, which shows that it really leads to the switch load
  // put in above.
  const addressed = getTraitStateByTraitMessage(dataStore.getState().traits, instanceMetadata);
  expect(addressed).toMatchObject({ traitInstanceId: 7, state: { disconnectReasons: [] } });
  expect(changingTraits).toEqual([instanceMetadata]);
  expect(commandRequest.request).toMatchObject({
    setShedPolicyRequest: { shedPolicy: ShedPolicy.IS_ALWAYS_ON },
  });
});
