/** Answers the app's requests in tests, by the name of the operation. */

type Variables = Record<string, unknown>;
type Answer = { status?: number; data?: unknown; errors?: unknown[] };
type Answers = Record<string, (variables: Variables) => Answer | Promise<Answer>>;

export const found = (data: unknown): Answer => ({ data: { data } });

export const refused = (message = 'Out of order', display = true, status = 200): Answer => ({
  status,
  errors: [{ message, extensions: { code: 'OUT_OF_ORDER', display } }],
});

/** An answer that comes when the test says so. */
export function later() {
  let arrive: (answer: Answer) => void = () => {};
  const answer = new Promise<Answer>((resolve) => {
    arrive = resolve;
  });
  return { answer: () => answer, arrive };
}

/** Returns the requests that have come in. */
export function serve(answers: Answers) {
  const requests: { operation: string; variables: Variables }[] = [];
  globalThis.fetch = jest.fn(async (_url, init) => {
    const { operationName: operation, variables } = JSON.parse(String(init?.body));
    requests.push({ operation, variables });
    const answer = answers[operation];
    if (!answer) throw new TypeError('Network request failed');
    const { status = 200, ...body } = await answer(variables);
    return { ok: status < 400, status, text: async () => JSON.stringify(body) } as Response;
  });
  return requests;
}

/** Runs everything that doesn't wait for further answers. */
export const settle = () => jest.advanceTimersByTimeAsync(10);
