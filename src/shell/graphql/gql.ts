/** The text of a GraphQL document or fragment, typed with its answer and its variables. */
export type Document<Result = unknown, Variables = object> = string & {
  readonly types?: (variables: Variables) => Result;
};

/** A fixed document, which `npm run generate` holds to the schema and writes types for. */
export const gql = <Result, Variables = object>(
  text: TemplateStringsArray,
  ...parts: string[]
): Document<Result, Variables> => String.raw({ raw: text }, ...parts);

/**
 * For documents without generated types: texts that are put together at run time, and operations
 * that share their name with another, since the types are named after the operations.
 * `documents.test.ts` checks them against the schema.
 */
export const asDocument = <Result, Variables = object>(text: string): Document<Result, Variables> =>
  text;

/** The name to send with a document. Only a document with a single operation has one. */
export function operationNameOf(text: string): string | undefined {
  const operations = [...text.matchAll(/^\s*(?:query|mutation)\b *(\w*)/gm)];
  return operations.length === 1 ? operations[0]?.[1] || undefined : undefined;
}

/** Whether a document asks for a change. The operation stands first in its text, before any fragments. */
export const isMutation = (text: string): boolean => /^\s*mutation\b/.test(text);
