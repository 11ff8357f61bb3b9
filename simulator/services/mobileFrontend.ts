/*
 * Answers the app's gRPC-web calls out of the simulated world's accounts and homes. The route
 * passes the method name, body and authorization header to `call`, which finds the account,
 * decodes the request with the generated message types, runs the handler of that name and encodes
 * its result. Handlers find resources, sites and panels by searching what belongs to the calling
 * account, so any other id ends in NOT_FOUND. They report failure by throwing a `GrpcFailure`,
 * which the route turns into a reply. Subscriptions and device messages go on to the world's trait
 * cloud, once the phone's channel has been checked.
 */
import type { IMessageType, PartialMessage } from '@protobuf-ts/runtime';
import type { UnaryCall } from '@protobuf-ts/runtime-rpc';
import {
  ResourceType,
  type TraitInstanceMetadata,
  type UserWithAcceptance,
} from '../../src/messages/io/wexo/services/common/common';
import { MobileFrontendService } from '../../src/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import type { IMobileFrontendServiceClient as Client } from '../../src/messages/io/wexo/services/mobilefrontend/mobilefrontend.client';
import type { ResourceId } from '../../src/messages/io/wexo/traits/common/common';
import { sendBreakerMap } from '../homes/breakerMaps';
import type { Home, Panel } from '../homes/build';
import { hasAccepted, invite } from '../homes/members';
import type { Service } from '../service';
import { accountOfToken } from '../tokens';
import { cloudOf, type TraitCloud } from '../traits/cloud';
import {
  descriptions,
  dismiss,
  dispatchesOf,
  preferenceOf,
  setPreference,
} from '../traits/dispatches';
import { fail, GrpcFailure, readMessage, succeed } from '../traits/grpcWeb';
import { historyOf } from '../traits/kindra';
import { issueRealtimeToken } from '../traits/realtimeTokens';
import { type Resource, resourcesOf, sitesOf } from '../traits/resources';
import { keyOf } from '../traits/revisions';
import { searchAgain, signInAndSearch } from '../traits/velmar';
import type { Account, World } from '../world';
import { service as miniSplitCloud } from './miniSplitCloud';

interface Caller {
  world: World;
  account: Account;
  cloud: TraitCloud;
}

/**
 * Derives the handlers' names and message types from the generated client, so `getResource` there
 * becomes `GetResource` here, as the service itself spells it. A handler may be absent, which
 * `call` answers with UNIMPLEMENTED, and may leave out response fields, because `call` completes
 * the message before encoding it.
 */
type Handlers = {
  [Name in keyof Client as Capitalize<Name>]?: Client[Name] extends (
    input: infer Request extends object,
    ...rest: never[]
  ) => UnaryCall<infer _, infer Response extends object>
    ? (request: Request, caller: Caller) => PartialMessage<Response>
    : never;
};

/**
 * Turns a search without a result into NOT_FOUND, so that the lookups below can return a value
 * that is never undefined.
 */
const own = <Found>(found: Found | undefined, what: string): Found => {
  if (found === undefined) throw new GrpcFailure('NOT_FOUND', `${what} not found`);
  return found;
};

const resource = ({ account }: Caller, id = ''): Resource =>
  own(
    resourcesOf(account).find((one) => one.id === id),
    'Resource',
  );

const site = ({ account }: Caller, siteId: string): Home =>
  own(
    sitesOf(account).find(({ id }) => id === siteId),
    'Site',
  );

const panel = ({ account }: Caller, panelId: string): Panel =>
  own(
    account
      .homes()
      .flatMap(({ panels }) => panels)
      .find(({ id }) => id === panelId),
    'Panel',
  );

/** Checks that the phone's channel belongs to the account that asks, and returns its name. */
function channel({ account, cloud }: Caller, name = ''): string {
  if (cloud.isChannelOf(account, name)) return name;
  throw new GrpcFailure('PERMISSION_DENIED', 'Not a channel of this account');
}

/**
 * Looks up each target's resource before making its key. One resource that the account doesn't
 * have therefore fails the whole call, before `follow` or `leave` is reached.
 */
const traitKeys = (caller: Caller, targets: TraitInstanceMetadata[]): string[] =>
  targets.map(({ traitMetadata, instanceMetadata }) => {
    const { id } = resource(caller, instanceMetadata?.resourceId?.id);
    return keyOf(id, { traitMetadata, traitInstanceId: instanceMetadata?.traitInstanceId });
  });

const ids = (resourceIds: ResourceId[]): string[] => resourceIds.map(({ id }) => id);

const calls: Handlers = {
  AblyToken({ deviceId }, { world, account, cloud }) {
    if (!deviceId) throw new GrpcFailure('INVALID_ARGUMENT', 'No device id');
    const ownChannel = cloud.channelOf(account, deviceId);
    // The token travels as a JSON string inside the response's own string field.
    const token = JSON.stringify(issueRealtimeToken(world.clock, ownChannel));
    return { token, channelName: ownChannel.name };
  },

  MultiSubscribe({ resourceId, traitInstanceMetadata }, caller) {
    const name = channel(caller, resourceId?.id);
    caller.cloud.follow(caller.account, name, traitKeys(caller, traitInstanceMetadata));
    return {};
  },

  MultiUnsubscribe({ resourceId, traitInstanceMetadata }, caller) {
    const name = channel(caller, resourceId?.id);
    caller.cloud.leave(caller.account, name, traitKeys(caller, traitInstanceMetadata));
    return {};
  },

  MultiResourceSubscribe({ subscriberResourceId, resourceIds }, caller) {
    const name = channel(caller, subscriberResourceId?.id);
    // The lookup returns the same id; it is there to reject resources of other accounts before
    // anything is followed.
    const followed = ids(resourceIds).map((id) => resource(caller, id).id);
    caller.cloud.follow(caller.account, name, followed);
    return {};
  },

  MultiResourceUnsubscribe({ subscriberResourceId, resourceIds }, caller) {
    const name = channel(caller, subscriberResourceId?.id);
    // Unlike the subscribing call, this passes the ids on without a lookup, so an unknown one
    // raises no NOT_FOUND here.
    caller.cloud.leave(caller.account, name, ids(resourceIds));
    return {};
  },

  SubscribeAndGetTraits({ subscriberResourceId, resources }, caller) {
    const { account, cloud } = caller;
    const name = channel(caller, subscriberResourceId?.id);
    const resourceWithTraits = resources.map(({ resourceId, traitMetadata }) => {
      const found = resource(caller, resourceId?.id);
      return { resourceId, traitInstances: cloud.statesOf(account, found, traitMetadata) };
    });
    const followed = resources.map(({ resourceId }) => resource(caller, resourceId?.id));
    cloud.follow(account, name, ids(followed));
    // Not awaited: the answer with the current states doesn't wait for the greeting.
    void cloud.greet(account, name, followed);
    return { resourceWithTraits };
  },

  SendMessages({ msgs }, caller) {
    // Every message's channel is checked before the first is delivered. If the third of three
    // names a foreign channel, the call fails and none goes out. Delivery isn't awaited, so the
    // empty response says nothing about its outcome.
    for (const { msg } of msgs) channel(caller, subscriberIn(msg));
    for (const message of msgs) void caller.cloud.deliver(caller.account, message);
    return {};
  },

  GetResource({ resourceId }, caller) {
    // `traits` is a function, called here for the first trait's description. A resource without
    // traits leaves that field unset.
    const { id, home, traits } = resource(caller, resourceId);
    return {
      resource: {
        resourceType: ResourceType.DEVICE,
        resourceId: id,
        ownerId: caller.account.id,
        descriptionTraitInfo: traits()[0]?.info,
        siteId: home.id,
      },
    };
  },

  GetKindraHistory({ resourceId, startTimeMsec, endTimeMsec }, caller) {
    const found = panel(caller, resourceId);
    // An end time of 0, which is also what an unset number field holds, becomes Infinity, so the
    // range stays open at its end. A start time of 0 stays 0.
    return historyOf(found, Number(startTimeMsec), Number(endTimeMsec) || Infinity);
  },

  GenerateTokenAndSyncZones({ panelId, authCode }, caller) {
    if (!miniSplitCloud.redeem(authCode)) {
      throw new GrpcFailure('INVALID_ARGUMENT', 'Wrong authorisation code');
    }
    signInAndSearch(panel(caller, panelId));
    return {};
  },

  SyncZones({ panelId }, caller) {
    if (searchAgain(panel(caller, panelId))) return {};
    throw new GrpcFailure('FAILED_PRECONDITION', 'Not signed in to the mini-split cloud');
  },

  SendBreakerMap({ panelResourceId }, caller) {
    sendBreakerMap(panel(caller, panelResourceId), [caller.account.email]);
    return {};
  },

  GetSitesForUser: (_, { account }) => ({
    sitesWithAcceptance: sitesOf(account).map(({ id, accepted }) => ({
      site: { siteId: id },
      hasAccepted: accepted,
    })),
  }),

  GetUsersForSite: ({ siteId }, caller) => ({
    usersWithAcceptance: membersOf(site(caller, siteId), caller.world),
  }),

  InviteUserForSite({ siteId, userEmail }, caller) {
    const home = site(caller, siteId);
    // Only a rough check: some text without spaces on both sides of an @. No dot is required in
    // the domain.
    if (!/^\S+@\S+$/.test(userEmail))
      throw new GrpcFailure('INVALID_ARGUMENT', 'No e-mail address');
    // Only an accepted membership is refused. Someone who is invited but hasn't accepted yet
    // passes, and `invite` is called again.
    if (hasAccepted(home, userEmail, caller.world)) {
      throw new GrpcFailure('ALREADY_EXISTS', 'Already a member of the home');
    }
    invite(home, userEmail);
    return {};
  },

  GetDispatchTypeDescriptionsAndPreferences: (_, { account }) => ({
    descriptions,
    preference: preferenceOf(account),
  }),

  UpdateUserNotificationPreference({ preference }, { account }) {
    // The response is read back from the account instead of echoing the request, so it shows what
    // is in force after the change.
    setPreference(account, preference);
    return { preference: preferenceOf(account) };
  },

  ResetUserNotificationPreference(_, { account }) {
    // Leaving out the preference is what distinguishes a reset from an update.
    setPreference(account);
    return { preference: preferenceOf(account) };
  },

  ListDispatches: (request, caller) => dispatchesOf(site(caller, request.siteId), request),

  DismissDispatch({ siteId, dispatchId }, caller) {
    dismiss(site(caller, siteId), dispatchId);
    return {};
  },
};

/** The calls to note in the journal. Changes made by messages are noted where the devices carry them out. */
const CHANGES = /^(Invite|Update|Reset|Dismiss|Generate|Sync|SendBreakerMap)/;

/** The channel to which the message's answer is to go. */
function subscriberIn(msg: Parameters<TraitCloud['deliver']>[1]['msg']): string | undefined {
  // The three kinds keep the channel in the same place of their metadata. Any other kind, or a
  // message with none set, throws, and so stops `SendMessages` before it delivers anything.
  switch (msg.oneofKind) {
    case 'revisionRequest':
      return msg.revisionRequest.requestMetadata?.resourceId?.id;
    case 'commandRequest':
      return msg.commandRequest.requestMetadata?.resourceId?.id;
    case 'setRequest':
      return msg.setRequest.requestMetadata?.resourceId?.id;
    default:
      throw new GrpcFailure('UNIMPLEMENTED', `Devices take no ${msg.oneofKind}`);
  }
}

/**
 * Lists the owner first, then the members. Whoever hasn't accepted gets an id made of `invited:`
 * and the address, and an empty name, even if an account with that address exists, because the
 * account is looked up only after acceptance.
 */
const membersOf = (home: Home, world: World): UserWithAcceptance[] =>
  [home.owner, ...home.members].map((email) => {
    const account = hasAccepted(home, email, world) ? world.find(email) : undefined;
    return {
      user: { userId: account?.id ?? `invited:${email}`, email, fullName: account?.fullName ?? '' },
      hasAccepted: Boolean(account),
    };
  });

/**
 * The order matters: the account is established before the method name is looked at, so a caller
 * who isn't signed in gets UNAUTHENTICATED even for an unknown method.
 */
function call(name: string, body: Buffer, authorization: string | undefined, world: World) {
  const account = accountOfToken(world, authorization);
  if (!account) throw new GrpcFailure('UNAUTHENTICATED', 'Not signed in');
  const method = MobileFrontendService.methods.find((one) => one.name === name);
  const handler = calls[name as keyof Handlers] as
    | ((request: object, caller: Caller) => object)
    | undefined;
  // Both lookups must succeed. The name comes from the URL, and one such as `toString` would find
  // an inherited function in `calls`, but it is no method of the service.
  if (!method || !handler) throw new GrpcFailure('UNIMPLEMENTED', `No ${name}`);
  world.live(account);
  const request = (method.I as IMessageType<object>).fromBinary(readMessage(body));
  const response = handler(request, { world, account, cloud: cloudOf(world) });
  // Noted after the handler has returned, so a call that throws leaves no entry.
  if (CHANGES.test(name)) world.journal.note(account.email, name, request);
  const type = method.O as IMessageType<object>;
  // `create` fills the fields that the handler left out with their defaults, which `toBinary`
  // needs.
  return succeed(type.toBinary(type.create(response)));
}

/** The trait service's calls. New states of the devices come over the realtime channel instead. */
export const service: Service = {
  name: 'mobile-frontend',
  delay: 30,
  operationsOf: ({ rest }) => [rest],
  routes: {
    // The `*` stands for the method name, which arrives as `rest`.
    [`POST /mobile-frontend/${MobileFrontendService.typeName}/*`]: (request, world) => {
      const { rest, body, headers } = request;
      try {
        return call(rest, body, headers.authorization, world);
      } catch (error) {
        // Only deliberate failures become gRPC replies; other errors go on to the caller of the
        // route.
        if (error instanceof GrpcFailure) return fail(error);
        throw error;
      }
    },
  },
};
