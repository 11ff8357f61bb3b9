import { isAnswerMissing } from '@/core/utilities/waiting';
import { connectToWifiRequest } from '@/gen3/state/traits/networkSelectors';
import type { TraitInstanceMetadata } from '@/messages/io/wexo/services/common/common';
import { NMActiveConnectionStateReason as Reason } from '@/messages/io/wexo/traits/network/common/common';
import {
  type AccessPoint,
  type AccessPointCandidate,
  type WiFiTrait,
  WiFiTrait_WiFiCommandRequests,
  WiFiTrait_WiFiCommandResponses,
} from '@/messages/io/wexo/traits/network/network';
import { requireConnection } from '@/shell/connection';
import { dataStore } from '@/trait-client/gen3/dataStore';
import {
  type CommandVariables,
  sendTraitCommandRequest,
} from '@/trait-client/gen3/queries/traitMutations';
import { getTraitStateByTraitMessage } from '@/trait-client/gen3/traitHelpers';
import { isOnNetwork } from './wifiNetworks';

/** The panel leaves one network, joins the other and finds the cloud again before it can answer. */
const JOIN_TIME_LIMIT = 3 * 60_000;

const wifiResponseFromBinary = (bytes: Uint8Array) =>
  WiFiTrait_WiFiCommandResponses.fromBinary(bytes);

async function sendWifiCommand(command: CommandVariables<WiFiTrait_WiFiCommandRequests>) {
  const answer = await sendTraitCommandRequest(
    WiFiTrait_WiFiCommandRequests,
    wifiResponseFromBinary,
    command,
  );
  return 'response' in answer ? answer.response : undefined;
}

/** The networks in the panel's reach, or undefined if its answer is no list. */
export async function scanForNetworks(
  instanceMetadata: TraitInstanceMetadata,
): Promise<AccessPointCandidate[] | undefined> {
  const response = await sendWifiCommand({
    commandRequest: { request: { oneofKind: 'scanApRequest', scanApRequest: {} } },
    instanceMetadata,
  });
  if (response?.oneofKind === 'scanApResponse') return response.scanApResponse.accessPoints;
  if (response?.oneofKind === 'scanApPartialResponse') {
    return response.scanApPartialResponse.accessPoints;
  }
  return undefined;
}

export class WrongPasswordError extends Error {}

async function askToJoin(
  instanceMetadata: TraitInstanceMetadata,
  accessPoint: AccessPoint,
  password: string,
): Promise<boolean> {
  const response = await sendWifiCommand({
    commandRequest: connectToWifiRequest(accessPoint, password),
    instanceMetadata,
    timeoutMs: JOIN_TIME_LIMIT,
  });
  if (response?.oneofKind === 'connectFailureResponse') {
    const { failureReason } = response.connectFailureResponse;
    const isWrong = failureReason === Reason.NM_ACTIVE_CONNECTION_STATE_REASON_LOGIN_FAILED;
    throw isWrong ? new WrongPasswordError() : new Error(`Not joined: ${Reason[failureReason]}`);
  }
  return response?.oneofKind === 'connectSuccessResponse';
}

/**
 * Resolves to whether the panel confirms that it has joined, and rejects if it couldn't. Not for
 * `useMutation`: the query client would keep the password after the screen has gone.
 */
export async function joinNetwork(
  target: TraitInstanceMetadata,
  accessPoint: AccessPoint,
  password: string,
): Promise<boolean> {
  function isThere() {
    const wifi = getTraitStateByTraitMessage(dataStore.getState().traits, target);
    return wifi !== undefined && isOnNetwork(wifi.state as WiFiTrait, accessPoint);
  }
  const wasThere = isThere();
  await requireConnection();
  return askToJoin(target, accessPoint, password).catch((error) => {
    // The panel is on the network now: only its answer was lost, as happens while the phone sleeps.
    if (isAnswerMissing(error) && !wasThere && isThere()) return true;
    throw error;
  });
}
