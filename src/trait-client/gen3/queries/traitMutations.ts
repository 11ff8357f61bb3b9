/*
 * Sends commands and state changes to traits through TraitService and turns the answers into
 * results or errors. Plain async functions do the work, and the hooks only wrap them as React
 * Query mutations. A command first passes sendTraitCommandRequestLegacy, which turns a device's
 * silence into a TimeoutError and hands on other answers as they came; sendTraitCommandRequest
 * builds on it, decodes the trait's own response and throws on a refusal. A set request has a
 * shorter path of its own and gives no value when it succeeds.
 */
import type { IMessageType } from '@protobuf-ts/runtime';
import { useMutation } from '@tanstack/react-query';
import { TimeoutError } from '@/core/utilities/waiting';
import type { TraitInstanceMetadata } from '@/messages/io/wexo/services/common/common';
import {
  SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests,
  SwitchLoadManagementTrait_SwitchLoadManagementCommandResponses,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import {
  type CommandResponse,
  SetResponse,
  type StandardResponse,
} from '@/messages/io/wexo/traits/common/common';
import {
  SiteTrait_SiteCommandRequests,
  SiteTrait_SiteCommandResponses,
} from '@/messages/io/wexo/traits/site/site';
import { isOk } from '@/trait-client/shared/traitMessages';
import type { PartialCommandResponseCallback } from '../traitRequests';
import { TraitService } from '../traitService';
import type { GrpcMutationOptions } from './callGrpc';

/**
 * What a caller passes for each command. The message type isn't part of it, since a hook such as
 * useSiteTraitCommandRequest is bound to one trait.
 */
export interface CommandVariables<Command extends object> {
  /** The trait's command-requests message with the one request to send. */
  commandRequest: Command;
  instanceMetadata: TraitInstanceMetadata;
  /** What must show a newer state before the command counts as done. */
  changingTraits?: TraitInstanceMetadata[];
  timeoutMs?: number;
  partialCommandResponseCallback?: PartialCommandResponseCallback;
}

/**
 * Carries the message type with each call, so that one legacy hook can send commands to different
 * traits.
 */
export type LegacyCommandVariables<Command extends object> = CommandVariables<Command> & {
  messageType: IMessageType<Command>;
};

export interface SetVariables<State extends object> {
  /** A state of which only the set fields count. */
  payload: State;
  instanceMetadata: TraitInstanceMetadata;
  timeoutMs?: number;
}

/** The trait refused the command. */
export class TraitResponseError extends Error {
  /**
   * Without this the name would be the inherited 'Error', in logs as well as in checks by name.
   */
  override name = 'TraitResponseError';

  constructor(
    message: string,
    readonly data: StandardResponse['resp'],
  ) {
    super(message);
  }
}

/**
 * Thrown when an answer is neither a commandResponse nor a standardResponse; data keeps the whole
 * answer for the caller to look into.
 */
export class UnknownTraitResponseError extends Error {
  override name = 'UnknownTraitResponseError';

  constructor(
    message: string,
    readonly data: CommandResponse,
  ) {
    super(message);
  }
}

/** Answers with the response as it came; the caller tells a refusal by its kind. */
export async function sendTraitCommandRequestLegacy<Command extends object>({
  commandRequest,
  messageType,
  instanceMetadata,
  changingTraits,
  timeoutMs,
  partialCommandResponseCallback,
}: LegacyCommandVariables<Command>): Promise<CommandResponse> {
  const answer = await TraitService.sendTraitCommandRequest(
    commandRequest,
    messageType,
    instanceMetadata,
    changingTraits,
    timeoutMs,
    partialCommandResponseCallback,
  );
  // Has to come before the answer is handed on: sendTraitCommandRequest would otherwise report the
  // silence as a TraitResponseError, that is, as a refusal. Callers of both functions thus get a
  // TimeoutError.
  if (isUnansweredByDevice(answer)) throw new TimeoutError('Timed out at home');
  return answer;
}

/** Whether the service has waited in vain for the device. That is no refusal: the device may still act. */
const isUnansweredByDevice = ({ response }: CommandResponse): boolean =>
  response.oneofKind === 'standardResponse' &&
  response.standardResponse.resp.oneofKind === 'responseTimeoutError';

/** Answers with the trait's own response, or with the plain OK. Rejects when the trait refuses. */
export async function sendTraitCommandRequest<Command extends object, Response extends object>(
  messageType: IMessageType<Command>,
  messageResponseFromBinary: (bytes: Uint8Array) => Response,
  variables: CommandVariables<Command>,
): Promise<Response | StandardResponse['resp']> {
  const answer = await sendTraitCommandRequestLegacy({ ...variables, messageType });
  const { response } = answer;
  if (response.oneofKind === 'commandResponse') {
    // The payload is raw bytes that don't name their type, so the decoder passed in must belong to
    // the same trait as messageType.
    return messageResponseFromBinary(response.commandResponse.payload);
  }
  if (response.oneofKind === 'standardResponse') {
    const { resp } = response.standardResponse;
    // A trait with nothing to tell answers with the plain OK, so callers must be ready for either
    // shape of result.
    if (resp.oneofKind === 'responseOk') return resp;
    // The kind becomes part of the message: a responseForbidden reads '[SendTraitCommandRequest]
    // responseForbidden error'. The data field holds the same answer for checks in code.
    throw new TraitResponseError(`[SendTraitCommandRequest] ${resp.oneofKind} error`, resp);
  }
  const problem = '[SendTraitCommandRequest] Unable to parse response data';
  throw new UnknownTraitResponseError(problem, answer);
}

export async function sendTraitSetRequest<State extends object>(
  messageType: IMessageType<State>,
  { payload, instanceMetadata, timeoutMs }: SetVariables<State>,
): Promise<void> {
  const bytes = { payload: messageType.toBinary(payload) };
  const answer = await TraitService.sendTraitSetRequest(bytes, instanceMetadata, timeoutMs);
  const { responseType } = answer;
  // Only a standardResponse that isOk turns down makes the call fail; an answer of another kind
  // resolves like a success.
  if (responseType.oneofKind === 'standardResponse' && !isOk(responseType.standardResponse)) {
    // The whole answer goes into the message as JSON, so the kind of refusal, such as
    // responseForbidden, can be found in its text.
    const text = SetResponse.toJsonString(answer);
    throw new Error(`[SendTraitSetRequest] Unable to parse response data - ${text}`);
  }
}

export type CommandMutationOptions<Command extends object, Response> = GrpcMutationOptions<
  Response,
  CommandVariables<Command>
>;

/**
 * Binds a command mutation to one trait. mutationFn stands after the spread, so the caller's
 * options can add callbacks but can't replace the sending itself.
 */
export const useSendTraitCommandRequest = <Command extends object, Response extends object>({
  messageType,
  messageResponseFromBinary,
  mutationOptions,
}: {
  messageType: IMessageType<Command>;
  messageResponseFromBinary: (bytes: Uint8Array) => Response;
  mutationOptions?: CommandMutationOptions<Command, Response | StandardResponse['resp']>;
}) =>
  useMutation({
    ...mutationOptions,
    mutationFn: (variables: CommandVariables<Command>) =>
      sendTraitCommandRequest(messageType, messageResponseFromBinary, variables),
  });

/**
 * The default {} lets the hook be called with no argument at all. Its result is the undecoded
 * CommandResponse, so a refusal arrives in onSuccess, not in onError.
 */
export const useSendTraitCommandRequestLegacy = <Command extends object>({
  mutationOptions,
}: {
  mutationOptions?: GrpcMutationOptions<CommandResponse, LegacyCommandVariables<Command>>;
} = {}) =>
  useMutation({
    ...mutationOptions,
    mutationFn: (variables: LegacyCommandVariables<Command>) =>
      sendTraitCommandRequestLegacy(variables),
  });

/**
 * Callers get no data on success; the new state has to be read from the store.
 */
export const useSendTraitSetRequest = <State extends object>({
  messageType,
  mutationOptions,
}: {
  messageType: IMessageType<State>;
  mutationOptions?: GrpcMutationOptions<void, SetVariables<State>>;
}) =>
  useMutation({
    ...mutationOptions,
    mutationFn: (variables: SetVariables<State>) => sendTraitSetRequest(messageType, variables),
  });

export const useSwitchLoadManagementTraitCommandRequest = (
  mutationOptions?: CommandMutationOptions<
    SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests,
    SwitchLoadManagementTrait_SwitchLoadManagementCommandResponses | StandardResponse['resp']
  >,
) =>
  useSendTraitCommandRequest({
    messageType: SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests,
    // The arrow function calls fromBinary on its message type; passed on bare, the method would
    // lose the this it relies on.
    messageResponseFromBinary: (bytes) =>
      SwitchLoadManagementTrait_SwitchLoadManagementCommandResponses.fromBinary(bytes),
    mutationOptions,
  });

export const useSiteTraitCommandRequest = (
  mutationOptions?: CommandMutationOptions<
    SiteTrait_SiteCommandRequests,
    SiteTrait_SiteCommandResponses | StandardResponse['resp']
  >,
) =>
  useSendTraitCommandRequest({
    messageType: SiteTrait_SiteCommandRequests,
    messageResponseFromBinary: (bytes) => SiteTrait_SiteCommandResponses.fromBinary(bytes),
    mutationOptions,
  });
