/*
 * Turns loaded circuits and an order of space ids into the values that the screen shows and sends.
 * The place in the order is the source of each priority number, and a circuit missing from the
 * order gets null. The functions change none of their arguments and return new arrays or objects.
 */
import type { RootState } from '@/store';
import type { MultiPanelData } from '@/store/multiPanels';
import { isInPanelSpace, isValidMiniSplit, MiniSplitBrands } from '@/store/selectors';
import type { PlmSpace } from './requests';

/** 1 is managed first, and null never. */
export type SpacePlmSetting = { spaceId: string; plmPriority: number | null };

type Space = Pick<PlmSpace, 'spaceId'>;

export const isListed = ({ alwaysOn, branch }: PlmSpace): boolean =>
  !alwaysOn && isInPanelSpace(branch?.location);

/**
 * The HVAC check searches these joined names, so a row with several circuits is judged by all of
 * them. A circuit without a name adds an empty entry.
 */
export const getInitialNames = (spaces: Pick<PlmSpace, 'spaceId' | 'circuits'>[]) =>
  Object.fromEntries(
    spaces.map(({ spaceId, circuits }) => [
      spaceId,
      circuits.map(({ name }) => name?.replace(' / ', ', ')).join(', '),
    ]),
  );

export const getSubmittedPlmSettings = (spaces: Space[], order: string[]): SpacePlmSetting[] =>
  spaces.map(({ spaceId }) => ({
    spaceId,
    plmPriority: order.includes(spaceId) ? order.indexOf(spaceId) + 1 : null,
  }));

/** Puts one circuit last; the others keep their numbers. Returns nothing for a circuit that isn't listed. */
export function setHigherPriorityToSpace(
  spaceId: string,
  spaces: Space[],
  order: string[],
): SpacePlmSetting[] | undefined {
  if (!order.includes(spaceId)) return undefined;
  const others = getSubmittedPlmSettings(
    spaces.filter((space) => space.spaceId !== spaceId),
    order,
  );
  // The moved circuit's old number stays free: putting B last in A, B, C gives A 1, C 3, B 4. The
  // leading 0 covers an order with no other circuit, where the result is 1.
  const highest = Math.max(0, ...others.map(({ plmPriority }) => plmPriority ?? 0));
  return [...others, { spaceId, plmPriority: highest + 1 }];
}

/**
 * Only the first appliance's brand is looked at, and a missing brand counts as unconfigured.
 */
export const hasUnconfiguredMiniSplit: typeof isValidMiniSplit = (appliances, breakerType) =>
  isValidMiniSplit(appliances, breakerType) &&
  appliances?.[0]?.programEnrollmentData?.brand !== MiniSplitBrands.MITSUBISHI;

/** The loaded circuits with the brands that the homeowner has named since. */
export const updateSpacesPlmDataBrand = (
  spaces: PlmSpace[],
  stored: RootState['spaces'],
): PlmSpace[] =>
  spaces.map((space) => ({
    ...space,
    appliances: space.appliances.map((appliance, index) => {
      // Appliances are matched by index, so the stored and the loaded lists must have the same
      // order.
      const brand = stored[space.spaceId]?.appliances?.[index]?.programEnrollmentData?.brand;
      const { programEnrollmentData: data } = appliance;
      // Without a stored brand or loaded enrollment data the appliance stays as it was loaded.
      return brand && data
        ? { ...appliance, programEnrollmentData: { ...data, brand } }
        : appliance;
    }),
  }));

export const getPanelsDataForModalSelector = (panels: MultiPanelData[]) =>
  panels.map(({ name, panelId, kindraInfo }) => ({
    label: name ?? '',
    value: panelId,
    disabled: !kindraInfo?.isEnabled,
  }));
