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
export {
  getTraitMetadataKeyFromTraitMetadata,
  TraitMetadataKey,
  TraitMetricMetadataKey,
} from './keys';
export { MobileFrontendServiceMethods } from './methods';
export { TraitServiceContext, TraitServiceProvider, useTraitServiceContext } from './provider';
export * from './queries/callGrpc';
export * from './queries/frontendQueries';
export * from './queries/traitRequests';
export { extendSelector, mergeSelectors } from './selectors';
export { GrpcError, GrpcStatusCode } from './shared/grpcStatus';
export { type TraitEventRecord, useTraitEvent } from './traitEvents';
export { TraitService, type TraitServiceConfig } from './traitService';
export { getTraitEventKey } from './traitTypes';
