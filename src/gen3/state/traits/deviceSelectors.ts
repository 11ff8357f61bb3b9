/*
 * Turns trait keys into selectors that take a resource id: `oneInstanceOf` where a trait is read
 * as a single instance, `allInstancesOf` where it is read as a collection. DRIVE is offered both
 * ways. The later selectors build on these, with `extendSelector` deriving a value from a result
 * and `byResourceSelector` gathering the results of several resources under their ids. What
 * happens to a trait that is absent differs between them: it becomes undefined, an empty string or
 * a missing entry.
 */
import { type BatteryTitleKey, generateBatteryTitleKey } from '@/gen3/state/deviceTitles';
import { extendSelector } from '@/trait-client/gen3/selectors';
import { TraitMetadataKey } from '@/trait-client/shared/keys';
import { allInstancesOf, byResourceSelector, oneInstanceOf, type TraitSelector } from './selectors';

// Of a panel
export const panelInstanceSelector = oneInstanceOf(TraitMetadataKey.PANEL);
export const circuitBreakersSelector = allInstancesOf(TraitMetadataKey.CIRCUIT_BREAKER);
export const circuitsSelector = allInstancesOf(TraitMetadataKey.CIRCUIT);
export const branchControllersSelector = allInstancesOf(TraitMetadataKey.BRANCH_CONTROLLER);
export const lugModulesSelector = allInstancesOf(TraitMetadataKey.LUG_MODULE);
export const switchLoadsSelector = allInstancesOf(TraitMetadataKey.SWITCH_LOAD_MANAGEMENT);

// Of a backup system
export const backupSystemInstanceSelector = oneInstanceOf(TraitMetadataKey.BACKUP_SYSTEM);

// Of a charger
export const driveInstanceSelector = oneInstanceOf(TraitMetadataKey.DRIVE);
export const driveTraitInstancesSelector = allInstancesOf(TraitMetadataKey.DRIVE);
export const applianceLoadSelector = oneInstanceOf(TraitMetadataKey.APPLIANCE_LOAD_MANAGEMENT);

// Of a site
export const solarInverterTraitInstancesSelector = allInstancesOf(TraitMetadataKey.SOLAR_INVERTER);
export const controlPointsSelector = allInstancesOf(TraitMetadataKey.CONTROL_POINT);
export const kindraOfferingSelector = oneInstanceOf(TraitMetadataKey.KINDRA_OFFERING);
export const softwareUpdateInstanceSelector = oneInstanceOf(TraitMetadataKey.SOFTWARE_UPDATE);

// Of any resource
export const deviceDescriptionInstanceSelector = oneInstanceOf(TraitMetadataKey.DEVICE_DESCRIPTION);

/**
 * Undefined when there is no software update instance to read, so callers must allow for a version
 * that isn't known.
 */
export const softwareUpdateCurrentVersionSelector = (siteId: string | undefined) =>
  extendSelector(softwareUpdateInstanceSelector(siteId), (update) => update?.state.currentVersion);

/**
 * A panel without its trait gets an empty name, which keeps the values plain strings but makes it
 * look the same as a panel whose name is empty.
 */
export const panelNamesSelector = (panelIds: readonly string[] = []) =>
  byResourceSelector(panelIds, (id) =>
    extendSelector(panelInstanceSelector(id), (panel) => panel?.state.name ?? ''),
  );

/**
 * An empty string stands for a serial number that isn't there, so test for it before showing the
 * value.
 */
export const devicesSerialNumberSelector = (resourceIds: readonly string[]) =>
  byResourceSelector(resourceIds, (id) =>
    extendSelector(
      deviceDescriptionInstanceSelector(id),
      (device) => device?.state.serialNumber ?? '',
    ),
  );

/**
 * Empty ids are dropped before anything is looked up: `['', 'a']` asks for `'a'` alone.
 */
export const applianceLoadsSelector = (driveIds: readonly string[]) =>
  byResourceSelector(driveIds.filter(Boolean), applianceLoadSelector);

/** Leaves out the batteries without system information. Undefined for one that names no model. */
export const backupSystemNameSelector = (
  backupSystemIds: readonly string[],
): TraitSelector<Record<string, BatteryTitleKey | undefined>> =>
  extendSelector(byResourceSelector(backupSystemIds, backupSystemInstanceSelector), (batteries) =>
    Object.fromEntries(
      Object.entries(batteries).flatMap(([id, battery]) => {
        // Returning no pair or one pair lets `flatMap` filter and map in one pass. An id that is
        // present with an undefined title therefore means that the information has arrived but
        // yields no title, while a missing id means that there is no information.
        const information = battery?.state.systemInformation;
        return information ? [[id, generateBatteryTitleKey(information.system)]] : [];
      }),
    ),
  );

/** The makers of each resource's inverters; leaves out the resources that have none. */
export const solarSystemNameSelector = (
  resourceIds: readonly string[],
): TraitSelector<Record<string, string[]>> =>
  extendSelector(
    byResourceSelector(resourceIds, solarInverterTraitInstancesSelector),
    (resources) =>
      Object.fromEntries(
        Object.entries(resources).flatMap(([id, inverters]) => {
          // One maker for each inverter, with repeats kept: two inverters of the same make give
          // two equal names.
          const makers = Object.values(inverters).map(({ state }) => state.manufacturer);
          return makers.length ? [[id, makers]] : [];
        }),
      ),
  );
