/*
 * Plays the service between phones and the devices at home. A phone follows resources or single
 * traits under its channel's name, and messages for it are posted to that channel. A timer runs
 * while anyone follows something; each second it sends states, events and samples that are due.
 * Commands and changes arrive at deliver, which finds the trait, lets it act, answers on the
 * sender's channel and then tells the followers what is new. Subscribers, revisions and rates
 * belong to one cloud, and cloudOf keeps a single cloud for each world.
 */
import {
  type CommandRequest,
  type CommandResponse,
  TraitStateRevisionList_EncodingType as EncodingType,
  type RequestMetadata,
  type RevisionResponse,
  type SetRequest,
  type SetResponse,
  type StandardResponse,
  type TraitInfo,
  TraitMessage,
  type TraitMetadata,
  type TraitNotify,
  SetRequest_UpdateType as UpdateType,
} from '../../src/messages/io/wexo/traits/common/common';
import { wait } from '../wait';
import type { Account, World } from '../world';
import { Channel } from './channel';
import { isOnline } from './links';
import { Pace } from './pace';
import { type Resource, resourcesOf } from './resources';
import { keyOf, type News, Revisions } from './revisions';
import { type Reason, Refusal, standardResponse, type Trait, time } from './trait';

const SECOND = 1000;
const MINUTE = 60;
/** How long a device takes to answer. */
const DEVICE_DELAY = 50;

interface Subscriber {
  accountId: string;
  channel: Channel;
  /** What the phone follows: whole resources by their id, single traits by their key. */
  keys: Set<string>;
  /**
   * Rounds of samples so far. Counts go along when this is a multiple of 60, so the first round,
   * at 0, has them too.
   */
  seconds: number;
}

export interface Target {
  resource: Resource;
  trait: Trait;
}

/**
 * What a request asked for, or the standard response that attempt puts in its place when the work
 * fails.
 */
type Answer<Response> =
  Response | { oneofKind: 'standardResponse'; standardResponse: StandardResponse };

/** The service between the devices at home and the phones that follow them. */
export class TraitCloud {
  private readonly subscribers = new Map<string, Subscriber>();
  private readonly revisions = new Revisions();
  /** Accounts whose samples come at a rate that a test has set, and not once a second. */
  private readonly paces = new WeakMap<Account, Pace<Target>>();
  private timer?: NodeJS.Timeout;

  constructor(private readonly world: World) {}

  /** A phone's channel. Its name begins with the account's id: no other account may use it. */
  channelOf(account: Account, deviceId: string): Channel {
    return this.subscriber(account, `${account.id}:${deviceId}`).channel;
  }

  isChannelOf(account: Account, name: string): boolean {
    // The colon matters: without it, account 1 would also match the channels of account 12.
    return name.startsWith(`${account.id}:`);
  }

  follow(account: Account, channelName: string, keys: string[]): void {
    const subscriber = this.subscriber(account, channelName);
    for (const key of keys) subscriber.keys.add(key);
    // One timer serves all accounts, so it is started only if none is running. Because of unref it
    // doesn't keep the process alive.
    this.timer ??= setInterval(() => this.everySecond(), SECOND).unref();
  }

  /**
   * The timer goes on even if this was the last key; everySecond stops it at its next turn.
   */
  leave(account: Account, channelName: string, keys: string[]): void {
    const subscriber = this.subscriber(account, channelName);
    for (const key of keys) subscriber.keys.delete(key);
  }

  statesOf(account: Account, resource: Resource, wanted: TraitMetadata[]) {
    // Followers get their news first, because the looks below use just the revision and drop any
    // events that come with it.
    this.tell(account);
    return resource
      .traits()
      .filter(({ info }) => wanted.some((one) => isSameTrait(one, info.traitMetadata)))
      .map((trait) => ({
        traitMetadata: trait.info.traitMetadata,
        instanceId: trait.info.traitInstanceId,
        stateRevision: this.look({ resource, trait }).stateRevision,
      }));
  }

  /** Sends samples at once to a phone that begins to follow devices: the next ones may be a second away. */
  async greet(account: Account, channelName: string, resources: Resource[]): Promise<void> {
    // The samples are read after the delay, so they show the devices as they are when the message
    // goes out.
    await wait(DEVICE_DELAY);
    const { channel } = this.subscriber(account, channelName);
    channel.post(measuringIn(resources).flatMap(messagesOf));
  }

  /** Without a rate, every device reports its samples once a second again. */
  setRate(account: Account, perSecond?: number): void {
    // The old pace must stop before a new one takes its place, or both would go on sending.
    this.paces.get(account)?.stop();
    this.paces.delete(account);
    if (perSecond === undefined) return;
    const pace = new Pace(perSecond, {
      // The pace ends by itself once the world holds another account object under this id, or
      // none.
      isOver: () => this.world.find(account.id) !== account,
      sources: () =>
        measuringIn(resourcesOf(account)).filter(
          (target) => this.followersOf(account, target).length,
        ),
      send: (targets) => this.tellSamples(account, targets),
    });
    // An entry here also makes everySecond leave out the samples, so that they don't arrive twice.
    this.paces.set(account, pace);
  }

  /** One message for each of these traits, to the phones that follow it. */
  tellSamples(account: Account, targets: Target[]): void {
    this.world.live(account);
    for (const follower of this.followersOf(account)) {
      // Each phone gets its messages in one post. If it follows none of these traits the list is
      // empty, and the channel ignores it.
      follower.channel.post(
        targets
          .filter(({ resource, trait }) => follows(follower, resource.id, trait.info))
          .flatMap(messagesOf),
      );
    }
  }

  /** Hands a message on to its device; the answer comes on the channel. */
  async deliver(account: Account, message: TraitMessage): Promise<void> {
    await wait(DEVICE_DELAY);
    const { msg } = message;
    // The work runs inside attempt, so a refusal becomes an answer too and doesn't end the
    // delivery. Other kinds of message get no answer.
    switch (msg.oneofKind) {
      case 'revisionRequest': {
        const { requestMetadata } = msg.revisionRequest;
        const response: RevisionResponse['response'] = await attempt(() => {
          const { stateRevision } = this.look(this.find(account, message));
          return { oneofKind: 'stateRevision', stateRevision };
        });
        const revisionResponse = { requestMetadata, response };
        this.answer(account, message, requestMetadata, {
          oneofKind: 'revisionResponse',
          revisionResponse,
        });
        break;
      }
      case 'commandRequest': {
        const { requestMetadata } = msg.commandRequest;
        const response = await attempt(() => this.run(account, message, msg.commandRequest));
        const commandResponse = { requestMetadata, response };
        this.answer(account, message, requestMetadata, {
          oneofKind: 'commandResponse',
          commandResponse,
        });
        break;
      }
      case 'setRequest': {
        const { requestMetadata } = msg.setRequest;
        const responseType = await attempt(() => this.merge(account, message, msg.setRequest));
        const setResponse = { requestMetadata, responseType };
        this.answer(account, message, requestMetadata, { oneofKind: 'setResponse', setResponse });
        break;
      }
    }
    // This comes after the answer, so the sender hears that its request succeeded before this call
    // sends the state that resulted.
    this.tell(account);
  }

  private async run(
    account: Account,
    message: TraitMessage,
    { requestMetadata, payload }: CommandRequest,
  ): Promise<CommandResponse['response']> {
    const { resource, trait } = this.find(account, message);
    // A planned mishap comes before the check of the connection, so its refusal arrives without a
    // time-out even from a home that is offline.
    await this.meetMishap(trait);
    await reach(resource, requestMetadata);
    if (!trait.run) throw new Refusal('responseNotImplemented');
    // A missing payload becomes empty bytes, which decode to a command without a request; the
    // trait then decides how to refuse it.
    const answer = await trait.run(payload?.payload ?? new Uint8Array());
    // Reached only if the command went through: a refused one neither touches the revision nor
    // enters the journal. Traits that keep their revision skip both.
    if (!trait.keepsRevision) {
      this.revisions.touch(keyOf(resource.id, trait.info));
      this.note(account, { resource, trait }, payload?.payload);
    }
    // A trait that returns bytes has an answer of its own; otherwise a plain OK is sent.
    return answer
      ? { oneofKind: 'commandResponse', commandResponse: { payload: answer } }
      : { oneofKind: 'standardResponse', standardResponse: standardResponse('responseOk') };
  }

  private async merge(
    account: Account,
    message: TraitMessage,
    { requestMetadata, stateRevision, updateType }: SetRequest,
  ): Promise<SetResponse['responseType']> {
    const { resource, trait } = this.find(account, message);
    await this.meetMishap(trait);
    await reach(resource, requestMetadata);
    if (!trait.merge) throw new Refusal('responseReadonly');
    if (updateType !== UpdateType.MERGE) throw new Refusal('responseNotImplemented');
    const latestRevision = this.look({ resource, trait }).stateRevision.revision;
    // A phone must know the latest state before it may change it. With revision 4 current, a
    // change based on 3 is refused and the answer carries revision 4, while one based on 4 passes.
    // A missing revision counts as 0.
    if ((stateRevision?.revision?.major ?? 0) < (latestRevision?.major ?? 0)) {
      throw new Refusal('responseRevisionTooOld', { latestRevision });
    }
    // If the trait refuses the change by throwing, the journal and the revision stay as they were.
    trait.merge(stateRevision?.payload?.payload ?? new Uint8Array());
    this.note(account, { resource, trait }, stateRevision?.payload?.payload);
    this.revisions.touch(keyOf(resource.id, trait.info));
    return { oneofKind: 'standardResponse', standardResponse: standardResponse('responseOk') };
  }

  private note(
    { email }: Account,
    { resource: { id: device }, trait: { name, info } }: Target,
    payload: Uint8Array = new Uint8Array(),
  ): void {
    // The request is binary, so the journal keeps it as base64 text.
    const request = Buffer.from(payload).toString('base64');
    this.world.journal.note(email, name, { device, ...info.traitInstanceId, request });
  }

  private async meetMishap({ name }: Trait): Promise<void> {
    const mishap = this.world.mishaps.take(name);
    if (!mishap) return;
    // The request stays pending for good: the phone gets no answer, and deliver goes no further.
    if (mishap.outcome === 'ignored') return forever();
    throw new Refusal((mishap.reason as Reason | undefined) ?? 'responseForbidden');
  }

  /** Only what belongs to the account can be found. */
  private find(account: Account, { traitMetadata, instanceMetadata }: TraitMessage): Target {
    this.world.live(account);
    const resource = resourcesOf(account).find(({ id }) => id === instanceMetadata?.resourceId?.id);
    const trait = resource
      ?.traits()
      .find(
        ({ info }) =>
          info.traitInstanceId.id === instanceMetadata?.traitInstanceId?.id &&
          isSameTrait(info.traitMetadata, traitMetadata),
      );
    // A resource of another account gets the same refusal as one that doesn't exist, since the
    // search covers this account's resources alone.
    if (!resource || !trait) throw new Refusal('responseNotFound');
    return { resource, trait };
  }

  private look({ resource, trait }: Target): News {
    // The time is that of the home's model and not the computer's clock.
    return this.revisions.look(resource.id, trait, resource.home.model.now);
  }

  private answer(
    account: Account,
    { traitMetadata, instanceMetadata }: TraitMessage,
    requestMetadata: RequestMetadata | undefined,
    msg: TraitMessage['msg'],
  ): void {
    // The phone names its channel in the metadata of its request. The answer goes to that channel,
    // not to the other followers of the trait.
    const { channel } = this.subscriber(account, requestMetadata?.resourceId?.id ?? '');
    channel.post([TraitMessage.toBinary({ traitMetadata, instanceMetadata, msg })]);
  }

  private everySecond(): void {
    const subscribers = [...this.subscribers.values()];
    // A phone that has been gone for too long stops following, which lets the timer end. Its
    // subscriber and channel remain for when it comes back.
    for (const { channel, keys } of subscribers) if (channel.isAbandoned) keys.clear();
    // A set, so that an account with several phones is told once a round and not once per phone.
    const followed = new Set(
      subscribers.filter(({ keys }) => keys.size).map(({ accountId }) => accountId),
    );
    for (const id of followed) {
      const account = this.world.find(id);
      // A phone goes on following after a reset. Building its homes anew here would hold up every
      // service for seconds.
      if (account?.isInUse()) this.tell(account, !this.paces.has(account));
    }
    if (followed.size) return;
    // Clearing the field as well lets the next follow start a new timer.
    clearInterval(this.timer);
    this.timer = undefined;
  }

  /** Sends an account's phones the new states and events and, if asked, the latest samples. */
  tell(account: Account, withSamples = false): void {
    const followers = this.followersOf(account);
    // Without followers the revisions aren't looked at, so whatever changes meanwhile isn't used
    // up here.
    if (!followers.length) return;
    this.world.live(account);
    // One list for each phone, so that it gets everything of a round in a single post.
    const messages = new Map(followers.map((follower) => [follower, [] as Uint8Array[]]));
    for (const resource of resourcesOf(account)) {
      // A home that is offline sends no samples, but news of its states and events still goes out.
      const isHeard = withSamples && isOnline(resource.home);
      for (const trait of resource.traits()) {
        // One look serves all followers, so each of them gets the same revision and the same
        // events.
        const news = this.look({ resource, trait });
        for (const follower of followers) {
          if (!follows(follower, resource.id, trait.info)) continue;
          const notifications = [
            ...newsIn(news),
            ...(isHeard
              ? samplesOf(trait, resource.home.model.now, follower.seconds % MINUTE === 0)
              : []),
          ];
          messages
            .get(follower)
            ?.push(...notifications.map((notify) => encode(resource.id, trait.info, notify)));
        }
      }
    }
    for (const [follower, news] of messages) {
      follower.channel.post(news);
      // Counts rounds and not messages: it also grows when there was nothing to post.
      if (withSamples) follower.seconds += 1;
    }
  }

  /**
   * With a target, these are the phones that follow it; without one, those that follow anything at
   * all.
   */
  private followersOf({ id }: Account, target?: Target): Subscriber[] {
    return [...this.subscribers.values()].filter(
      (one) =>
        one.accountId === id &&
        (target ? follows(one, target.resource.id, target.trait.info) : one.keys.size),
    );
  }

  /**
   * Made on first use and then kept, so a phone that reconnects under the same name finds its keys
   * and its missed posts.
   */
  private subscriber(account: Account, channelName: string): Subscriber {
    const known = this.subscribers.get(channelName);
    if (known) return known;
    const channel = new Channel(channelName);
    const subscriber = { accountId: account.id, channel, keys: new Set<string>(), seconds: 0 };
    this.subscribers.set(channelName, subscriber);
    return subscriber;
  }
}

const forever = (): Promise<never> => new Promise(() => {});

const clouds = new WeakMap<World, TraitCloud>();

/**
 * The cloud holds the subscribers and revisions, so a second one for the same world would not know
 * who follows what.
 */
export function cloudOf(world: World): TraitCloud {
  const cloud = clouds.get(world) ?? new TraitCloud(world);
  clouds.set(world, cloud);
  return cloud;
}

async function attempt<Response>(
  work: () => Response | Promise<Response>,
): Promise<Answer<Response>> {
  try {
    // The await is needed here: without it, a rejected promise would slip past the catch below.
    return await work();
  } catch (error) {
    // A refusal is an expected outcome and isn't logged. Other errors are, and the phone learns no
    // more than that there was an internal error.
    if (!(error instanceof Refusal)) console.error(error);
    const answer =
      error instanceof Refusal
        ? standardResponse(error.reason, error.details)
        : standardResponse('responseInternalError');
    return { oneofKind: 'standardResponse', standardResponse: answer };
  }
}

/** A home that has lost its connection lets every command and change wait for its time-out. */
async function reach({ home }: Resource, requestMetadata?: RequestMetadata): Promise<void> {
  if (isOnline(home)) return;
  // The wait is as long as the phone itself said it would wait for an answer.
  await wait(requestMetadata?.clientTimeoutDurationMsec);
  throw new Refusal('responseTimeoutError');
}

const isSameTrait = (one?: TraitMetadata, other?: TraitMetadata): boolean =>
  one?.vendorId === other?.vendorId && one?.traitId === other?.traitId;

/**
 * Following a resource covers its traits, so either key is enough.
 */
const follows = ({ keys }: Subscriber, resourceId: string, info: TraitInfo): boolean =>
  keys.has(resourceId) || keys.has(keyOf(resourceId, info));

const encode = (resourceId: string, info: Trait['info'], traitNotify: TraitNotify): Uint8Array =>
  TraitMessage.toBinary({
    traitMetadata: info.traitMetadata,
    instanceMetadata: { resourceId: { id: resourceId }, traitInstanceId: info.traitInstanceId },
    msg: { oneofKind: 'traitNotify', traitNotify },
  });

/** Events go before the state that they lead to. */
function newsIn({ isNew, stateRevision, happenings }: News): TraitNotify[] {
  // Each event has its own start time, which is why its offset from the start is 0.
  const events = happenings.map(({ at, eventId, eventPayload }) => ({
    events: { startTime: time(at), events: [{ eventId, eventPayload, millisSinceStart: 0 }] },
    metrics: [],
  }));
  const stateRevisions = { encodingType: EncodingType.FULL, stateRevisions: [stateRevision] };
  // Events go out even if the state itself isn't new.
  return isNew ? [...events, { stateRevisions, metrics: [] }] : events;
}

/** The traits that have samples to report, of homes that have a connection. */
const measuringIn = (resources: Resource[]): Target[] =>
  resources
    .filter(({ home }) => isOnline(home))
    .flatMap((resource) => resource.traits().map((trait) => ({ resource, trait })))
    .filter(({ trait }) => trait.samples?.().length);

/**
 * Counts are left out here; they go along with the rounds of tell.
 */
const messagesOf = ({ resource, trait }: Target): Uint8Array[] =>
  samplesOf(trait, resource.home.model.now).map((notify) =>
    encode(resource.id, trait.info, notify),
  );

function samplesOf({ samples, counts }: Trait, now: number, withCounts = false): TraitNotify[] {
  // Traits may lack samples, counts or both; what is missing adds nothing. All values that are due
  // share one message and one time, and without any there is no message.
  const due = [...(samples?.() ?? []), ...((withCounts && counts?.()) || [])];
  const metrics = due.map(({ metricsId, payload }) => ({
    metricsId,
    startTime: time(now),
    metrics: [payload],
  }));
  return metrics.length ? [{ metrics }] : [];
}
