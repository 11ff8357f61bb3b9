/** The text of a GraphQL document or fragment, which knows what it answers and what it asks for. */
export type Document<Result = unknown, Variables = object> = string & {
  readonly types?: (variables: Variables) => Result;
};

/** A fixed document, which `npm run generate` holds to the schema and writes types for. */
export const gql = <Result, Variables = object>(
  text: TemplateStringsArray,
  ...parts: string[]
): Document<Result, Variables> => String.raw({ raw: text }, ...parts);

/**
 * For text that is put together at run time, and for an operation whose name another document bears:
 * the generated types are named after operations. `documents.test.ts` holds these to the schema.
 */
export const asDocument = <Result, Variables = object>(text: string): Document<Result, Variables> =>
  text;

/** Only a document of a single operation has a name to send. */
export function operationNameOf(text: string): string | undefined {
  const operations = [...text.matchAll(/^\s*(?:query|mutation)\b *(\w*)/gm)];
  return operations.length === 1 ? operations[0]?.[1] || undefined : undefined;
}

/** Whether an operation asks for a change. Fragments stand behind it. */
export const isMutation = (text: string): boolean => /^\s*mutation\b/.test(text);
