import { type GraphQLResolveInfo, getNullableType } from 'graphql';
import { recordsOf } from '../folders';
import {
  ApiError,
  type Context,
  findCircuit,
  findHome,
  findPanel,
  type OfCircuit,
  type OfHome,
} from './context';
import { buildingOf, circuitOf, panelOf, userOf } from './graph';

type Resolver = (args: OfCircuit & OfHome, context: Context, info: GraphQLResolveInfo) => unknown;

/** The app sends these by itself, so only a mishap with their name befalls them. */
const UNPROMPTED = ['registerDevice', 'deregisterDevice', 'requestPanelHeartbeat'];

/** The answers to mutations that the simulator was told to ignore, by return type: they report success. */
const UNCHANGED: Record<string, Resolver> = {
  Boolean: () => true,
  Building: ({ buildingId }, context) => buildingOf(findHome(context, buildingId)),
  Panel: ({ panelId }, context) => panelOf(findPanel(context, panelId)),
  Space: ({ panelId, spaceId }, context) => circuitOf(findCircuit(context, panelId, spaceId)),
  User: (_, { account }) => userOf(account),
};

/** Notes a change in the journal once it has succeeded. */
async function noteOnceDone(
  answer: unknown,
  name: string,
  args: object,
  { world, account }: Context,
): Promise<void> {
  try {
    await answer;
    world.journal.note(account.email, name, args);
  } catch {
    // A refused change isn't noted. Its error reaches the app in the answer.
  }
}

const withMishaps =
  (resolve: Resolver): Resolver =>
  (args, context, info) => {
    const { fieldName, operation, returnType } = info;
    if (operation.operation !== 'mutation') return resolve(args, context, info);
    const isUnprompted = UNPROMPTED.includes(fieldName);
    const mishap = context.world.mishaps.take(fieldName, { onlyByName: isUnprompted });
    if (!mishap) {
      const answer = resolve(args, context, info);
      if (!isUnprompted) noteOnceDone(answer, fieldName, args, context);
      return answer;
    }
    if (mishap.outcome === 'refused') {
      const { message, reason = 'FORBIDDEN' } = mishap;
      throw new ApiError(message ?? 'The simulator was told to refuse', reason, Boolean(message));
    }
    return UNCHANGED[String(getNullableType(returnType))]?.(args, context, info) ?? null;
  };

/** Every query and mutation that the files in operations/ export as `operations`. */
export const rootValue = Object.fromEntries(
  [...recordsOf<Resolver>('graphql/operations', 'operations')].map(([name, resolve]) => [
    name,
    withMishaps(resolve),
  ]),
);
