/*
 * Builds the trait messages that a test can hand to the client as if a device had sent them. A
 * trait's identity is read from the option on its message type, a state is encoded into a
 * revision, and both end up in a message addressed to one resource.
 */
import type { IMessageType, PartialMessage } from '@protobuf-ts/runtime';
import { readMessageOption } from '@protobuf-ts/runtime';
import type {
  TraitInfo,
  TraitMessage,
  TraitStateRevision,
} from '@/messages/io/wexo/traits/common/common';
import { TraitOptions } from '@/messages/io/wexo/traits/common/options';
import { addressTrait } from '../shared/traitMessages';

/** Names an instance of a trait as devices do, product and version included. */
export function traitInfo<State extends object>(type: IMessageType<State>, id = 1): TraitInfo {
  const option = readMessageOption(type, 'io.wexo.traits.common.trait', TraitOptions);
  // A type without the option has no vendor, trait or version to name.
  if (!option) throw new Error(`${type.typeName} is no trait`);
  const { vendorId, id: traitId, version } = option;
  return { traitMetadata: { vendorId, traitId, version, productId: 4 }, traitInstanceId: { id } };
}

/**
 * The state may be partial, since `create` fills in the defaults before it is encoded.
 */
export const stateRevision = <State extends object>(
  type: IMessageType<State>,
  state: PartialMessage<State>,
  major = 1,
  minor = 0,
): TraitStateRevision => ({
  revision: { major, minor },
  payload: { payload: type.toBinary(type.create(state)) },
});

/** A message about a trait instance of a resource. */
export const about = (
  resourceId: string,
  info: TraitInfo,
  msg: TraitMessage['msg'],
): TraitMessage => ({ ...addressTrait(resourceId, info), msg });

/**
 * Without revisions, the message carries an empty list.
 */
export const notify = (
  resourceId: string,
  info: TraitInfo,
  ...stateRevisions: TraitStateRevision[]
): TraitMessage =>
  about(resourceId, info, {
    oneofKind: 'traitNotify',
    traitNotify: { stateRevisions: { encodingType: 1, stateRevisions }, metrics: [] },
  });
