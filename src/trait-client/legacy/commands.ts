/*
 * Sends commands to a panel and lets callers wait for the outcome separately. Each exported
 * command picks a tracked trait, encodes its request and passes both to sendCommandRequest, which
 * stores a pending entry in sentCommands and returns the request id. receiveCommandResponse
 * settles that entry, and waitForCommandResponse reads the result and removes it. The entry exists
 * before the send, so a response may come before the caller starts waiting; once a wait has ended,
 * the outcome is gone.
 */
import { waitFor, withTimeLimit } from '@/core/utilities/waiting';
import type { CommandResponse } from '@/messages/io/wexo/traits/common/common';
import {
  KindraTrait_KindraCommandRequests,
  KindraTrait_KindraCommandResponses,
  KindraTrait_ConfigurableServiceLimit_Source as LimitSource,
} from '@/messages/io/wexo/traits/kindra/kindra';
import {
  type VelmarUnitTrait_PowerLimitRequest,
  VelmarUnitTrait_VelmarCommandRequests,
} from '@/messages/io/wexo/traits/velmar/velmar';
import { requireConnection } from '@/shell/connection';
import { i18n } from '@/texts/legacy';
import { isAnswerLost } from '../shared/grpcStatus';
import { TraitMetadataKey } from '../shared/keys';
import {
  addressTrait,
  type CompleteTraitInfo,
  createCommandRequest,
  createRequestMetadata,
  DEFAULT_GRPC_CLIENT_DURATION_TIMEOUT_MS,
  isOk,
} from '../shared/traitMessages';
import { AblyService } from './ablyService';
import { GrpcFrontendService } from './frontendService';
import { logError } from './reporting';
import { getTrackedTraitsBasedOnType } from './trackedTraits';

/** What the panel said: nothing or some bytes when it accepts, an error when it refuses. */
type Answer = { payload?: Uint8Array; error?: string };

/**
 * The promise resolves for refusals too, with the error as a value. A rejection that nobody is
 * waiting for yet would surface as an unhandled one.
 */
interface SentCommand {
  answer: Promise<Answer>;
  settle(answer: Answer): void;
  isRefusal(payload: Uint8Array): boolean;
}

/** The commands of this client by request id. Answers to any other id reach no caller. */
const sentCommands = new Map<string, SentCommand>();

function expectAnswer(requestId: string, isRefusal: SentCommand['isRefusal']): void {
  // The promise runs its callback at once, so the real resolver has replaced this placeholder
  // before the entry is stored. Only the first call to it has an effect.
  let settle: SentCommand['settle'] = () => {};
  const answer = new Promise<Answer>((resolve) => {
    settle = resolve;
  });
  sentCommands.set(requestId, { answer, settle, isRefusal });
}

/**
 * Does nothing for an unknown id or a command that is already settled. Otherwise
 * waitForCommandResponse throws this translated text.
 */
const endInError = (requestId: string): void =>
  sentCommands.get(requestId)?.settle({ error: i18n.t('errors.traitCommandError') });

/** Sends a command and answers with its request id, with which the caller can wait for the outcome. */
async function sendCommandRequest(
  panelId: string,
  traitInfo: CompleteTraitInfo | undefined,
  payload: Uint8Array,
  isRefusal: SentCommand['isRefusal'] = () => false,
): Promise<string> {
  // Callers pass on the result of their trait lookup unchecked, so a panel without the trait ends
  // here, before anything is registered or sent.
  if (!traitInfo) throw new Error('The panel has no trait for this command');
  await requireConnection();
  // Waiting for the channel and sending share one time budget: if the channel takes 2 seconds, the
  // send gets 2 seconds less than the full timeout. The connection check above doesn't count.
  const deadline = Date.now() + DEFAULT_GRPC_CLIENT_DURATION_TIMEOUT_MS;
  const channelName = await waitFor(AblyService.ready(), DEFAULT_GRPC_CLIENT_DURATION_TIMEOUT_MS);
  const metadata = createRequestMetadata(channelName);
  const requestId = metadata.requestId?.id ?? '';
  // Must come before the send, or a response that arrives while the send is still running would
  // find no entry.
  expectAnswer(requestId, isRefusal);
  const message = createCommandRequest(metadata, addressTrait(panelId, traitInfo), payload);
  try {
    await withTimeLimit(deadline - Date.now(), (signal) =>
      GrpcFrontendService.sendTraitMessages({ msgs: [message] }, signal),
    );
  } catch (error) {
    // A failed send doesn't reject: the caller still gets the request id and learns of the failure
    // when it waits. If only the answer was lost, the entry stays open for a response over the
    // channel.
    logError(error);
    // The panel won't get the command, so there is no answer to wait for.
    if (!isAnswerLost(error)) endInError(requestId);
  }
  return requestId;
}

/** Load management can accept a command and still say no inside its answer. */
function isKindraRefusal(payload: Uint8Array): boolean {
  const { response } = KindraTrait_KindraCommandResponses.fromBinary(payload);
  if (response.oneofKind !== 'configurableServiceLimitCommandResponse') return false;
  const { standardResponse } = response.configurableServiceLimitCommandResponse;
  const kind = standardResponse?.resp.oneofKind;
  // An answer without a standard response gives undefined and counts as accepted; any kind other
  // than responseOk is a refusal.
  return kind !== undefined && kind !== 'responseOk';
}

const sendKindraCommand = (
  panelId: string,
  request: KindraTrait_KindraCommandRequests['request'],
): Promise<string> => {
  // Takes the first tracked instance. An empty list gives undefined, which sendCommandRequest
  // turns into a rejection.
  const [kindra] = getTrackedTraitsBasedOnType(panelId, TraitMetadataKey.KINDRA);
  const payload = KindraTrait_KindraCommandRequests.toBinary({ request });
  return sendCommandRequest(panelId, kindra, payload, isKindraRefusal);
};

/** Switches the limit on that protects the battery while the grid is down. */
export const enableEMSStatus = (panelId: string): Promise<string> =>
  sendKindraCommand(panelId, {
    oneofKind: 'enableConfigurableServiceLimitRequest',
    enableConfigurableServiceLimitRequest: { source: LimitSource.BACKUP },
  });

export const disableEMSStatus = (panelId: string): Promise<string> =>
  sendKindraCommand(panelId, {
    oneofKind: 'disableConfigurableServiceLimitRequest',
    disableConfigurableServiceLimitRequest: { source: LimitSource.BACKUP },
  });

export const finishKindraHomeownerConfig = (panelId: string): Promise<string> =>
  sendKindraCommand(panelId, {
    oneofKind: 'finishHomeownerConfigRequest',
    finishHomeownerConfigRequest: {},
  });

export function velmarUnitPowerLimit(
  panelId: string,
  powerLimitRequest: VelmarUnitTrait_PowerLimitRequest,
  traitInstanceId: number,
): Promise<string> {
  const units = getTrackedTraitsBasedOnType(panelId, TraitMetadataKey.VELMAR_UNIT);
  // The instance id selects the unit, and an id that isn't tracked leads to a rejection. No
  // refusal check is passed below, so any command response counts as acceptance.
  const unit = units.find((traitInfo) => traitInfo.traitInstanceId.id === traitInstanceId);
  const payload = VelmarUnitTrait_VelmarCommandRequests.toBinary({
    request: { oneofKind: 'powerLimitRequest', powerLimitRequest },
  });
  return sendCommandRequest(panelId, unit, payload);
}

export function receiveCommandResponse({ requestMetadata, response }: CommandResponse): void {
  const requestId = requestMetadata?.requestId?.id ?? '';
  const command = sentCommands.get(requestId);
  // Logs the kind of refusal and the request id, while the waiting caller gets only the general
  // translated message.
  const refuse = (kind: string) => {
    logError(new Error(`Trait command refused: ${kind} | ${requestId}`));
    endInError(requestId);
  };

  if (response.oneofKind === 'standardResponse') {
    // Acceptance without data: the waiting caller gets undefined instead of bytes.
    if (isOk(response.standardResponse)) command?.settle({});
    else refuse(String(response.standardResponse.resp.oneofKind));
  } else if (response.oneofKind === 'partialResponse') {
    // Settles the command without the refusal check, so a full response that follows no longer
    // changes the outcome.
    command?.settle({ payload: response.partialResponse.payload });
  } else if (response.oneofKind === 'commandResponse') {
    const { payload } = response.commandResponse;
    // For an unknown id the check gives undefined, and the else branch then does nothing.
    if (command?.isRefusal(payload)) refuse('in the answer');
    else command?.settle({ payload });
  }
}

/** The first answer to a command, even one that came before anybody waited. */
export async function waitForCommandResponse(
  requestId: string,
  timeout = DEFAULT_GRPC_CLIENT_DURATION_TIMEOUT_MS,
): Promise<Uint8Array | undefined> {
  // An id without an entry, such as one whose wait has already ended, gets a promise that never
  // settles, leaving only the timeout to end the wait.
  const answer = sentCommands.get(requestId)?.answer ?? new Promise<Answer>(() => {});
  try {
    // The callback rejects with undefined rather than an Error, so callers can't count on a
    // message in what they catch.
    const { error, payload } = await waitFor(answer, timeout, (_, reject) => reject(undefined));
    if (error) throw new Error(error);
    return payload;
  } finally {
    sentCommands.delete(requestId);
  }
}
