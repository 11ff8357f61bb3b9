/*
 * Finds the breakers that Kindra holds open and builds commands for switch loads. Reading starts
 * at a load, follows its target to the breaker and goes on from there to the circuits and branch
 * controllers. Commanding needs only the panel's id and the load's instance id, from which it
 * makes the metadata that addresses the load. The commands are returned as variables for a
 * mutation; nothing is sent from here.
 */
import type {
  BranchControllerTrait,
  CircuitBreakerTrait,
  CircuitTrait,
  SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests as SwitchCommands,
  SwitchLoadManagementConfig_ShedPolicy,
  SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { TraitInfo } from '@/messages/io/wexo/traits/common/common';
import type { ApplianceLoadManagementTrait } from '@/messages/io/wexo/traits/load_management/load_management';
import type { CommandVariables } from '@/trait-client/gen3/queries/traitMutations';
import {
  type BranchControllers,
  getBranchControllers,
  getCircuitsData,
  getMatchingCircuitTraits,
} from './breakers';
import { isDisconnectedByKindra } from './kindraControl';
import { SWITCH_LOAD_MANAGEMENT_METADATA, transformTraitInstanceToMetadata } from './metadata';
import type { Instances } from './selectors';
import { getTraitInstanceState, isValidTraitInfo } from './traitInfo';

/**
 * What the two checks below narrow a load to, so that code after them can use `target` without
 * testing it again.
 */
type WithTarget<Load> = Load & { target: Required<TraitInfo> };

export const isValidSwitchLoadManagementTrait = (
  load: SwitchLoadManagementTrait | undefined,
): load is WithTarget<SwitchLoadManagementTrait> => isValidTraitInfo(load?.target);

export const isValidApplianceLoadManagementTrait = (
  load: ApplianceLoadManagementTrait | undefined,
): load is WithTarget<ApplianceLoadManagementTrait> => isValidTraitInfo(load?.target);

/**
 * All four parts are required: a load for which one of them can't be found yields no entry.
 */
export interface PausedLoad {
  load: SwitchLoadManagementTrait;
  breaker: CircuitBreakerTrait;
  circuits: CircuitTrait[];
  branchControllers: BranchControllers;
}

/**
 * The breakers that Kindra holds open. `undefined`, and not an empty list, until the panel's states
 * have arrived.
 */
export function getPausedLoads(
  switchLoads: Instances<SwitchLoadManagementTrait> = {},
  breakers: Instances<CircuitBreakerTrait> = {},
  allCircuits: Instances<CircuitTrait> = {},
  allControllers: Instances<BranchControllerTrait> = {},
): PausedLoad[] | undefined {
  const needed = [switchLoads, breakers, allCircuits, allControllers];
  // One instance in each collection is enough to pass; it doesn't prove that all have arrived. An
  // empty collection counts as not arrived, so a panel that really had no circuits would also give
  // undefined.
  if (needed.some((instances) => !Object.keys(instances).length)) return undefined;

  return Object.values(switchLoads).flatMap(({ state: load }) => {
    // The validity check goes first because it narrows the type for the use of `load.target`
    // below.
    if (!isValidSwitchLoadManagementTrait(load) || !isDisconnectedByKindra(load)) return [];
    const breaker = getTraitInstanceState(load.target, breakers);
    if (!breaker) return [];
    const circuits = getCircuitsData(breaker, allCircuits, getMatchingCircuitTraits);
    const branchControllers = getBranchControllers(allControllers, breaker.breakerType);
    // Past the check at the top, gaps cost only the breaker concerned: with loads 3 and 4 paused
    // but only the circuit of 3 present, the list holds 3 alone.
    return circuits && branchControllers ? [{ load, breaker, circuits, branchControllers }] : [];
  });
}

/** A command to a breaker's switch load. Counts as done only once the load shows a newer state. */
export function switchLoadCommand(
  panelResourceId: string,
  traitInstanceId: number,
  request: SwitchCommands['request'],
): CommandVariables<SwitchCommands> {
  // The id must be that of the switch load instance, as the metadata is always made for the switch
  // load trait.
  const instanceMetadata = transformTraitInstanceToMetadata(panelResourceId, {
    traitInstanceId,
    traitMetadata: SWITCH_LOAD_MANAGEMENT_METADATA,
  });
  // The same metadata serves as the address of the command and as the trait whose change is
  // awaited.
  return {
    commandRequest: { request },
    instanceMetadata,
    changingTraits: [instanceMetadata],
  };
}

/** Makes a breaker critical or ordinary. */
export const getUpdateShedPolicyCommandRequestObject = (
  shedPolicy: SwitchLoadManagementConfig_ShedPolicy,
  switchLoadInstanceId: number,
  panelResourceId: string,
) =>
  switchLoadCommand(panelResourceId, switchLoadInstanceId, {
    oneofKind: 'setShedPolicyRequest',
    setShedPolicyRequest: { shedPolicy },
  });
