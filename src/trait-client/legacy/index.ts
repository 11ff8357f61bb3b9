export {
  TraitMessageEventEmitter,
  TraitMessageEventEmitterTypes,
  useSubscribeToTraitMessageEvents,
} from './events';
export { GrpcFrontendService } from './frontendService';
export { TraitService, waitForCommandResponse } from './traitService';
