import { randomUUID } from 'expo-crypto';
import type { TraitInstanceMetadata } from '@/messages/io/wexo/services/common/common';
import type {
  RequestMetadata,
  StandardResponse,
  TraitInfo,
  TraitMessage,
} from '@/messages/io/wexo/traits/common/common';

/** How long the service waits for a device, in milliseconds. */
export const DEFAULT_GRPC_CLIENT_DURATION_TIMEOUT_MS = 10_000;

/** The answer to a request goes to the realtime channel that it names. */
export const createRequestMetadata = (channelName: string): RequestMetadata => ({
  clientTimeoutDurationMsec: DEFAULT_GRPC_CLIENT_DURATION_TIMEOUT_MS,
  requestId: { id: randomUUID() },
  resourceId: { id: channelName },
});

/** A trait info that names its trait and instance, as all but faulty ones do. */
export type CompleteTraitInfo = Required<TraitInfo>;

export const isComplete = (info?: TraitInfo): info is CompleteTraitInfo =>
  Boolean(info?.traitMetadata && info.traitInstanceId);

export const addressTrait = (
  resourceId: string,
  { traitMetadata, traitInstanceId }: TraitInfo,
): TraitInstanceMetadata => ({
  traitMetadata,
  instanceMetadata: { resourceId: { id: resourceId }, traitInstanceId },
});

/** Asks for a trait's current state. */
export const createRevisionRequest = (
  channelName: string,
  target: TraitInstanceMetadata,
): TraitMessage => ({
  ...target,
  msg: {
    oneofKind: 'revisionRequest',
    revisionRequest: { requestMetadata: createRequestMetadata(channelName) },
  },
});

export const createCommandRequest = (
  requestMetadata: RequestMetadata,
  target: TraitInstanceMetadata,
  payload: Uint8Array,
): TraitMessage => ({
  ...target,
  msg: { oneofKind: 'commandRequest', commandRequest: { requestMetadata, payload: { payload } } },
});

export const isOk = ({ resp }: StandardResponse): boolean => resp.oneofKind === 'responseOk';

export const createRevisionError = (answer: StandardResponse, requestId = ''): Error =>
  new Error(`Trait revision response error: ${answer.resp.oneofKind} | ${requestId}`);
