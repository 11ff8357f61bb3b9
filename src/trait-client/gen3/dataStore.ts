import { create } from 'zustand';
import type {
  TraitMetadata,
  TraitMetricsList,
  TraitRevision,
} from '@/messages/io/wexo/traits/common/common';
import type { TraitMetrics, TraitStates } from './storedTypes';

export interface TraitInstance<State extends object = object> {
  currentRevision: TraitRevision;
  state: State;
  traitInstanceId: number;
  traitMetadata: TraitMetadata;
}

/** The latest sample of a metric, with the other fields of the list in which it arrived. */
export interface TraitMetricInstance<Sample extends object = object>
  extends Omit<TraitMetricsList, 'metrics'> {
  /** Nothing for a metric that the app doesn't know. */
  metrics?: Sample;
}

/** By trait key, then by trait instance id. */
export type ResourceTraits = {
  readonly [Key in keyof TraitStates]?: Readonly<Record<number, TraitInstance<TraitStates[Key]>>>;
};

/** By metric key, then by the id of the trait instance that sent them. */
export type ResourceMetrics = {
  readonly [Key in keyof TraitMetrics]?: Readonly<
    Record<number, TraitMetricInstance<TraitMetrics[Key]>>
  >;
};

type ByResource<Maps> = Readonly<Record<string, Maps>>;

export interface TraitData {
  traits: ByResource<ResourceTraits>;
  metrics: ByResource<ResourceMetrics>;
}

/** Entries of one trait or metric of a resource, by trait instance id. */
export interface Entries<Entry> {
  resourceId: string;
  key: string;
  instances: Record<number, Entry>;
}

interface TraitDataActions {
  handleStateRevision(states: Entries<TraitInstance>): void;
  /** Takes all that has arrived within a moment, so that screens redraw once for it. */
  handleMetrics(metrics: Entries<TraitMetricInstance>[]): void;
  /** Forgets the resource's trait states and keeps its metrics. */
  removeResourceId(resourceId: string): void;
  /** Forgets the last user's homes. */
  clear(): void;
}

/** Replaces the entries and the maps on their path; every other branch keeps its identity. */
const withEntries = <Maps extends object>(
  resources: ByResource<Maps>,
  { resourceId, key, instances }: Entries<object>,
): ByResource<Maps> => {
  const maps = resources[resourceId];
  const changed = { ...maps?.[key as keyof Maps], ...instances };
  return { ...resources, [resourceId]: { ...maps, [key]: changed } as Maps };
};

/** The latest state of each trait and sample of each metric. Only the trait service writes them. */
export const dataStore = create<TraitData & TraitDataActions>()((set) => ({
  traits: {},
  metrics: {},
  handleStateRevision: (states) => set(({ traits }) => ({ traits: withEntries(traits, states) })),
  handleMetrics: (arrived) =>
    set(({ metrics }) => ({ metrics: arrived.reduce(withEntries, metrics) })),
  removeResourceId: (resourceId) =>
    set((state) => {
      if (!(resourceId in state.traits)) return state;
      const { [resourceId]: _, ...traits } = state.traits;
      return { traits };
    }),
  clear: () => set({ traits: {}, metrics: {} }),
}));
