import { getOperationAST, graphql, Kind, parse } from 'graphql';
import { rootValue } from '../graphql/root';
import { schema } from '../graphql/schema';
import type { Call, Service } from '../service';
import { accountOfToken } from '../tokens';

/** The names of an operation for faults: its own, and those of its top-level fields. */
function operationsOf({ json }: Call): string[] {
  try {
    const operation = getOperationAST(parse(String(json().query)));
    const fields = operation?.selectionSet.selections.filter((one) => one.kind === Kind.FIELD);
    return [operation, ...(fields ?? [])].flatMap((one) => one?.name?.value ?? []);
  } catch {
    // The query can't be parsed. Its answer will say so.
    return [];
  }
}

/** The GraphQL API, answered from the model of the home. */
export const service: Service = {
  name: 'graphql',
  delay: 60,
  operationsOf,
  routes: {
    'POST /graphql': async ({ headers, json }, world) => {
      const account = accountOfToken(world, headers.authorization);
      if (!account) {
        return {
          status: 401,
          body: { errors: [{ message: 'Not signed in', extensions: { code: 'UNAUTHENTICATED' } }] },
        };
      }
      const { query, variables, operationName } = json() as {
        query: string;
        variables?: Record<string, unknown>;
        operationName?: string;
      };
      world.live(account);
      const result = await graphql({
        schema,
        source: query,
        rootValue,
        contextValue: { world, account, origin: `http://${headers.host}` },
        variableValues: variables,
        operationName,
      });
      return { body: result };
    },
  },
};
