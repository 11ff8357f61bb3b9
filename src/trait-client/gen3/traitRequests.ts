import type { IMessageType } from '@protobuf-ts/runtime';
import { REQUEST_TIME_LIMIT } from '@/core/constants';
import { waitFor, waitUntil } from '@/core/utilities/waiting';
import type { TraitInstanceMetadata } from '@/messages/io/wexo/services/common/common';
import {
  type CommandResponse,
  type PartialResponsePayload,
  SetRequest_UpdateType,
  type SetResponse,
  type TraitMessage,
  type TraitStatePayload,
} from '@/messages/io/wexo/traits/common/common';
import { untilSignOut } from '@/shell/signOut';
import {
  createCommandRequest,
  createRequestMetadata,
  DEFAULT_GRPC_CLIENT_DURATION_TIMEOUT_MS,
  isOk,
} from '../shared/traitMessages';
import { AblyService } from './ablyService';
import { dataStore } from './dataStore';
import { GrpcFrontendService } from './frontendService';
import { LoggingService } from './loggingService';
import {
  areAllTraitsChanged,
  getTraitStateByTraitMessage,
  isMatchingTraitMetadata,
  withStoredMajor,
} from './traitHelpers';

export type PartialCommandResponseCallback = (payload: PartialResponsePayload) => void;

const COMMAND_CHECK_INTERVAL_MS = 100;

interface PendingRequest<Response> {
  requestMessage: TraitMessage;
  response?: Response;
  partialCommandResponseCallback?: PartialCommandResponseCallback;
}

const subscribedCommands = new Map<string, PendingRequest<CommandResponse>>();
const subscribedSets = new Map<string, PendingRequest<SetResponse>>();

const getTraits = () => dataStore.getState().traits;

const isCommandRefused = ({ response }: CommandResponse): boolean =>
  response.oneofKind === 'standardResponse' && !isOk(response.standardResponse);

const isSetRefused = ({ responseType }: SetResponse): boolean =>
  responseType.oneofKind === 'standardResponse' && !isOk(responseType.standardResponse);

interface Exchange<Response> {
  pending: Map<string, PendingRequest<Response>>;
  requestId: string;
  request: PendingRequest<Response>;
  isRefused: (response: Response) => boolean;
  changingTraits: TraitInstanceMetadata[];
  timeoutMs: number;
  /** The time after which the request no longer goes out, however often it has been tried. */
  deadline: number;
}

/**
 * Sends a request. It is done when it is refused, or when it is answered and each changing trait
 * has a newer state.
 */
async function exchange<Response>({
  pending,
  requestId,
  request,
  isRefused,
  changingTraits,
  timeoutMs,
  deadline,
}: Exchange<Response>): Promise<Response> {
  // Taken before the sending: a new state may arrive ahead of the answer.
  const before = changingTraits.map((target) => withStoredMajor(getTraits(), target));
  const isDone = () =>
    request.response !== undefined &&
    (isRefused(request.response) || areAllTraitsChanged(getTraits(), before));

  const isAnswered = () => request.response !== undefined;

  pending.set(requestId, request);
  try {
    // An answered request isn't sent again: it could undo what the user has asked for since.
    const change = { timeLimit: deadline - Date.now(), mayRepeat: () => !isAnswered() };
    await GrpcFrontendService.sendTraitMessages(
      { msgs: [request.requestMessage] },
      { change },
    ).catch((error) => {
      if (!isAnswered()) throw error;
    });
    await waitUntil(isDone, COMMAND_CHECK_INTERVAL_MS, timeoutMs);
    return request.response as Response;
  } finally {
    pending.delete(requestId);
  }
}

const reportFailure = <Result>(work: Promise<Result>): Promise<Result> =>
  untilSignOut(work).catch((error) => {
    LoggingService.logError({ error, shouldRaiseError: true });
    throw error;
  });

async function startRequest(timeoutMs: number) {
  // The device may take its time, but the request has to reach the service soon: nobody expects a
  // breaker to move hours after the press.
  const sendingTime = Math.min(timeoutMs, REQUEST_TIME_LIMIT);
  const deadline = Date.now() + sendingTime;
  const channelName = await waitFor(AblyService.ready(), sendingTime, (_, reject) =>
    // Not a `TimeoutError`, which would mean that the request may have been carried out: nothing
    // was sent.
    reject(new Error('No connection to send the request by')),
  );
  return { metadata: createRequestMetadata(channelName), deadline };
}

async function sendCommand(
  payload: () => Uint8Array,
  target: TraitInstanceMetadata,
  changingTraits: TraitInstanceMetadata[],
  timeoutMs: number,
  partialCommandResponseCallback?: PartialCommandResponseCallback,
): Promise<CommandResponse> {
  const { metadata, deadline } = await startRequest(timeoutMs);
  return exchange({
    pending: subscribedCommands,
    requestId: metadata.requestId?.id ?? '',
    request: {
      requestMessage: createCommandRequest(metadata, target, payload()),
      partialCommandResponseCallback,
    },
    isRefused: isCommandRefused,
    changingTraits,
    timeoutMs,
    deadline,
  });
}

/** Asks a trait instance to act. A refusal resolves too. */
export const sendTraitCommandRequest = <Command extends object>(
  commandRequest: Command,
  messageType: IMessageType<Command>,
  target: TraitInstanceMetadata,
  changingTraits: TraitInstanceMetadata[] = [],
  timeoutMs = DEFAULT_GRPC_CLIENT_DURATION_TIMEOUT_MS,
  partialCommandResponseCallback?: PartialCommandResponseCallback,
): Promise<CommandResponse> =>
  reportFailure(
    sendCommand(
      () => messageType.toBinary(commandRequest),
      target,
      changingTraits,
      timeoutMs,
      partialCommandResponseCallback,
    ),
  );

async function sendSet(
  payload: TraitStatePayload,
  target: TraitInstanceMetadata,
  timeoutMs: number,
): Promise<SetResponse> {
  const { metadata, deadline } = await startRequest(timeoutMs);
  const revision = getTraitStateByTraitMessage(getTraits(), target)?.currentRevision;
  if (!revision) throw new Error('could not find trait instance sendSetRequest');
  return exchange({
    pending: subscribedSets,
    requestId: metadata.requestId?.id ?? '',
    request: {
      requestMessage: {
        ...target,
        msg: {
          oneofKind: 'setRequest',
          setRequest: {
            requestMetadata: metadata,
            stateRevision: { revision, payload },
            updateType: SetRequest_UpdateType.MERGE,
          },
        },
      },
    },
    isRefused: isSetRefused,
    changingTraits: [target],
    timeoutMs,
    deadline,
  });
}

/** Lays the set fields of a state over a trait instance's own. A refusal resolves too. */
export const sendTraitSetRequest = (
  payload: TraitStatePayload,
  target: TraitInstanceMetadata,
  timeoutMs = DEFAULT_GRPC_CLIENT_DURATION_TIMEOUT_MS,
): Promise<SetResponse> => reportFailure(sendSet(payload, target, timeoutMs));

/** The request that a message answers, unless it is about another trait instance. */
function findRequest<Response extends CommandResponse | SetResponse>(
  pending: Map<string, PendingRequest<Response>>,
  message: TraitMessage,
  { requestMetadata }: Response,
): PendingRequest<Response> | undefined {
  const request = pending.get(requestMetadata?.requestId?.id ?? '');
  return request && isMatchingTraitMetadata(request.requestMessage, message) ? request : undefined;
}

export function handleCommandResponse(message: TraitMessage, response: CommandResponse): void {
  const request = findRequest(subscribedCommands, message, response);
  if (!request) return;
  if (response.response.oneofKind === 'partialResponse') {
    request.partialCommandResponseCallback?.(response.response.partialResponse);
  } else {
    request.response ??= response;
  }
}

export function handleSetResponse(message: TraitMessage, response: SetResponse): void {
  const request = findRequest(subscribedSets, message, response);
  // The first response counts. A request that was sent twice is refused the second time, since its
  // own change has made its revision too old.
  if (request) request.response ??= response;
}
