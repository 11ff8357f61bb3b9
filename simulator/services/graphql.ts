import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSchema, graphql } from 'graphql';
import { mutations } from '../graphql/mutations';
import { queries } from '../graphql/queries';
import type { Service } from '../service';
import { accountOfToken } from '../tokens';

const schema = buildSchema(readFileSync(join(__dirname, '../../schema.graphql'), 'utf8'));

/** The GraphQL API, answered from the model of the home. */
export const service: Service = {
  name: 'graphql',
  delay: 60,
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
        rootValue: { ...queries, ...mutations },
        contextValue: { world, account },
        variableValues: variables,
        operationName,
      });
      return { body: result };
    },
  },
};
