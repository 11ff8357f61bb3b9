import { OTHER_OPTION } from '@/core/constants';
import type {
  getVehiclePersonalizationOptionsQuery,
  getVehiclePersonalizationOptionsQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest, type RequestContext } from '@/shell/graphql/request';

const GET_VEHICLE_PERSONALIZATION_OPTIONS = gql<
  getVehiclePersonalizationOptionsQuery,
  getVehiclePersonalizationOptionsQueryVariables
>`
  query getVehiclePersonalizationOptions(
    $make: String
    $model: String
    $withMake: Boolean!
    $withModel: Boolean!
    $withVersion: Boolean!
  ) {
    data: getVehiclePersonalizationOptions(filter: { make: $make, model: $model }) {
      make @include(if: $withMake)
      model @include(if: $withModel)
      version @include(if: $withVersion)
      supportSmartcar
    }
  }
`;

export const VehiclePersonalizationFields = {
  MAKE: 'make',
  MODEL: 'model',
  VERSION: 'version',
} as const;
export type VehiclePersonalizationFields =
  (typeof VehiclePersonalizationFields)[keyof typeof VehiclePersonalizationFields];

/** What has been chosen so far. */
export type VehicleFilter = { make?: string; model?: string };

export interface VehicleOption {
  /** The make, the model or the version. */
  field: string;
  /** Whether the vehicle service can connect some vehicle of this kind. */
  supportSmartcar: boolean;
}

export const OTHER: VehicleOption = { field: OTHER_OPTION, supportSmartcar: false };

/** The makes, the models of a make or the versions of a model, each once. */
export async function getVehiclePersonalizationOptions(
  wanted: VehiclePersonalizationFields,
  filter: VehicleFilter,
  context: RequestContext,
): Promise<VehicleOption[]> {
  const vehicles = await makeRequest({
    document: GET_VEHICLE_PERSONALIZATION_OPTIONS,
    variables: {
      ...filter,
      withMake: wanted === 'make',
      withModel: wanted === 'model',
      withVersion: wanted === 'version',
    },
    context,
  });
  const support = new Map<string, boolean>();
  for (const { [wanted]: field, supportSmartcar } of vehicles ?? []) {
    if (field) support.set(field, support.get(field) || !!supportSmartcar);
  }
  return [...support].map(([field, supportSmartcar]) => ({ field, supportSmartcar }));
}

/** `withOther` puts "Other" last, whatever is searched, so that the owner can always go on. */
export function searchOptions(options: VehicleOption[], search: string, withOther: boolean) {
  const found = options.filter(({ field }) =>
    field.toLocaleLowerCase().includes(search.toLocaleLowerCase()),
  );
  return withOther ? [...found.filter(({ field }) => field !== OTHER_OPTION), OTHER] : found;
}

/** Loads each list once, so that going back and forth takes no time. A failed list is loaded again. */
export function createOptionsCache() {
  const lists = new Map<string, VehicleOption[]>();
  const keyOf = (field: VehiclePersonalizationFields, { make, model }: VehicleFilter) =>
    field + JSON.stringify({ make, model });
  const known = (field: VehiclePersonalizationFields, filter: VehicleFilter) =>
    lists.get(keyOf(field, filter));
  async function load(
    field: VehiclePersonalizationFields,
    filter: VehicleFilter,
    context: RequestContext,
  ) {
    const list =
      known(field, filter) ?? (await getVehiclePersonalizationOptions(field, filter, context));
    lists.set(keyOf(field, filter), list);
    return list;
  }
  return { known, load };
}

export type OptionsCache = ReturnType<typeof createOptionsCache>;
