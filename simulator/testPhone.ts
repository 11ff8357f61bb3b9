/*
 * Gives tests a phone that talks to the simulator within the process, without a network. The
 * generated client's transport gets its own `fetch`, which passes the bytes to the trait service's
 * handler, and GraphQL queries reach their handler by the same `call`. Messages come back through
 * the account's phone channel and gather in one array, which `hear` and `command` read after
 * moving the fake clock.
 */
import { GrpcWebFetchTransport } from '@protobuf-ts/grpcweb-transport';
import type { TraitInstanceMetadata } from '../src/messages/io/wexo/services/common/common';
import { MobileFrontendServiceClient } from '../src/messages/io/wexo/services/mobilefrontend/mobilefrontend.client';
import { TraitMessage } from '../src/messages/io/wexo/traits/common/common';
import type { Call, Handler } from './service';
import { service as graphql } from './services/graphql';
import { service } from './services/mobileFrontend';
import { issueToken } from './tokens';
import { cloudOf } from './traits/cloud';
import type { reference } from './traits/trait';
import type { World } from './world';

/**
 * Takes the service's first route: the key gives the address to cut off, the value is the handler
 * to call.
 */
const [[route = '', answer]] = Object.entries(service.routes) as [[string, Handler]];

/**
 * A signed-in phone: the trait service's generated client, and in `heard` the latest messages from the
 * phone's channel. Needs fake timers.
 */
export function signedInPhone(world: World, email: string) {
  const account = world.find(email);
  if (!account) throw new Error(`No ${email}`);
  // Issued once, for the default 3600 seconds, and used by all calls of this phone.
  const authorization = `Bearer ${issueToken(account)}`;
  const heard: TraitMessage[] = [];
  const channel = cloudOf(world).channelOf(account, 'phone');
  channel.listen(({ messages }) => {
    heard.push(...messages.map((bytes) => TraitMessage.fromBinary(bytes)));
  });
  const call = (handler: Handler, rest: string, body: Uint8Array) =>
    handler(
      {
        rest,
        body: Buffer.from(body),
        headers: { authorization },
        // Parsed only on demand, since the trait client's bodies are binary and not JSON.
        json: () => JSON.parse(String(body)),
      } as unknown as Call,
      world,
    );
  const client = new MobileFrontendServiceClient(
    new GrpcWebFetchTransport({
      baseUrl: 'http://simulator/mobile-frontend',
      format: 'binary',
      async fetch(url, init) {
        const rest = String(url).split(route.slice('POST '.length, -1))[1] ?? '';
        const { headers, body } = await call(answer, rest, init?.body as Uint8Array);
        return new Response(new Uint8Array(body as Buffer), { headers });
      },
    }),
  );
  return {
    account,
    client,
    heard,
    channelName: channel.name,
    async query(query: string) {
      const reply = await call(
        graphql.routes['POST /graphql'] as Handler,
        '',
        Buffer.from(JSON.stringify({ query })),
      );
      return (reply.body as { data: { currentUser: Record<string, never> } }).data.currentUser;
    },
    /** Lets this time pass and returns the messages that came in it. */
    async hear(milliseconds: number) {
      // Emptied in place, because the listener keeps pushing to this same array. The result is
      // that array too, so copy what must outlast the next call.
      heard.length = 0;
      await jest.advanceTimersByTimeAsync(milliseconds);
      return heard;
    },
    follow: (...resourceIds: string[]) =>
      client.multiResourceSubscribe({
        subscriberResourceId: { id: channel.name },
        resourceIds: resourceIds.map((id) => ({ id })),
      }),
    // Addresses the command from the phone's channel. The result is the newest command response in
    // `heard`, or undefined if there is none.
    async command(target: TraitInstanceMetadata, payload: Uint8Array, wait = 100) {
      const requestMetadata = {
        clientTimeoutDurationMsec: 10_000,
        requestId: { id: 'request' },
        resourceId: { id: channel.name },
      };
      const commandRequest = { requestMetadata, payload: { payload } };
      await client.sendMessages({
        msgs: [{ ...target, msg: { oneofKind: 'commandRequest', commandRequest } }],
      });
      // Fake time stands still until it is moved, so an answer that waits for a timer needs this
      // step.
      await jest.advanceTimersByTimeAsync(wait);
      const answers = heard.flatMap(({ msg }) =>
        msg.oneofKind === 'commandResponse' ? [msg.commandResponse.response] : [],
      );
      return answers.at(-1);
    },
  };
}

export const addressed = (
  resourceId: string,
  { traitMetadata, traitInstanceId }: ReturnType<typeof reference>,
): TraitInstanceMetadata => ({
  traitMetadata,
  instanceMetadata: { resourceId: { id: resourceId }, traitInstanceId },
});
