export { GrpcError, GrpcStatusCode } from '../shared/grpcStatus';
export {
  getTraitMetadataKeyFromTraitMetadata,
  TraitMetadataKey,
  TraitMetricMetadataKey,
} from '../shared/keys';
export { areStatesCurrentSelector, currentStates, staleResources } from './currentStates';
export {
  dataStore,
  type ResourceMetrics,
  type ResourceTraits,
  type TraitData,
  type TraitInstance,
  type TraitMetricInstance,
} from './dataStore';
export { GrpcFrontendService } from './frontendService';
export { MobileFrontendServiceMethods } from './methods';
export { TraitServiceContext, TraitServiceProvider, useTraitServiceContext } from './provider';
export * from './queries/callGrpc';
export * from './queries/frontendQueries';
export * from './queries/traitMutations';
export { extendSelector, mergeSelectors } from './selectors';
export { type TraitEventRecord, useTraitEvent } from './traitEvents';
export { TraitService, type TraitServiceConfig } from './traitService';
export { getTraitEventKey } from './traitTypes';
