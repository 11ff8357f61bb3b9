/*
 * Builds the site command that overrides the grid's islanding mode, or returns undefined if the
 * site can't be addressed. It sends nothing itself; the caller passes the result on to the
 * mutation.
 */
import { SITE_METADATA, transformTraitInstanceToMetadata } from '@/gen3/state/traits/metadata';
import { GridIslandingMode } from '@/messages/io/wexo/traits/common/electrical/electrical';
import type { SiteTrait_SiteCommandRequests } from '@/messages/io/wexo/traits/site/site';
import type { CommandVariables } from '@/trait-client/gen3/queries/traitMutations';

export type OverrideRequestArgs = CommandVariables<SiteTrait_SiteCommandRequests>;

/** The command that sets the opposite of the grid's state as the panel assumes it now. */
export function getOverrideGridIslandingModeRequestArgs(
  siteId: string | undefined,
  traitInstanceId: number | undefined,
  isOutageState: boolean,
): OverrideRequestArgs | undefined {
  // The instance id is compared with undefined because 0 is a number like any other and must get
  // through.
  if (!siteId || traitInstanceId === undefined) {
    console.error('Cannot send OverrideGridIslandingMode request as site details are unavailable');
    return undefined;
  }
  // The mode is inverted here: an assumed outage (true) asks for ON_GRID, and a normal grid
  // (false) asks for ISLANDED.
  const gridIslandingMode = isOutageState ? GridIslandingMode.ON_GRID : GridIslandingMode.ISLANDED;
  return {
    commandRequest: {
      request: {
        oneofKind: 'overrideGridIslandingModeRequest',
        overrideGridIslandingModeRequest: { gridIslandingMode },
      },
    },
    instanceMetadata: transformTraitInstanceToMetadata(siteId, {
      traitInstanceId,
      traitMetadata: SITE_METADATA,
    }),
  };
}
