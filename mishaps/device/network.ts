import type { Call, Reply } from '../../simulator/service';
import { readMessage } from '../../simulator/traits/grpcWeb';
import { SendMessagesRequest } from '../../src/messages/io/wexo/services/mobilefrontend/mobilefrontend';

type Pass = () => Promise<Reply | null>;

/** Decides what becomes of a request: the services get it when `pass` is called, or else never. */
export type Fate = (
  pass: Pass,
  call: Call,
  on: { arrival: Promise<void> },
) => Promise<Reply | null>;

/** What lies between the phone and its services. */
export const network = {
  isDown: false,
  /** What becomes of the requests that change something. */
  fate: undefined as Fate | undefined,
  /** What becomes of all other requests. */
  fateOfQuestions: undefined as Fate | undefined,
  /** Messages on the phone's sockets get lost. */
  isDeaf: false,
  /** How many requests for a change the phone has sent. */
  asked: 0,
  /** Resolves when the mishap is over and the user is where it leads, such as in another home. */
  arrival: Promise.resolve(),
  arrive: (): void => undefined,
  reset(): void {
    network.arrive();
    network.arrival = new Promise((resolve) => {
      network.arrive = resolve;
    });
    Object.assign(network, {
      isDown: false,
      fate: undefined,
      fateOfQuestions: undefined,
      isDeaf: false,
      asked: 0,
    });
  },
};

const UNPROMPTED = /registerDevice|requestPanelHeartbeat/i;
const QUESTIONS = /^(AblyToken|Multi|Subscribe|Get|List)/;
const IDENTITY_CHANGES =
  /\.(Change|SetUser|Update|Verify|GetUserAttributeVerificationCode|Respond|Forgot|Confirm)/;

function isChange({ path, body, headers }: Call): boolean {
  if (path === '/graphql') {
    const { query } = JSON.parse(String(body));
    return /^\s*mutation/m.test(query) && !UNPROMPTED.test(query);
  }
  if (path === '/cognito') return IDENTITY_CHANGES.test(String(headers['x-amz-target']));
  if (!path.startsWith('/mobile-frontend')) return path === '/resend-invitation';
  const name = path.split('/').at(-1) ?? '';
  if (name !== 'SendMessages') return !QUESTIONS.test(name);
  const { msgs } = SendMessagesRequest.fromBinary(readMessage(body));
  return msgs.some(({ msg }) => msg.oneofKind !== 'revisionRequest');
}

/** Whether an outside page that the app shows has sent the request, and not the app itself. */
const isOfPage = ({ body }: Call) => String(body).startsWith('{"isAllowed"');

export async function carry(call: Call, pass: Pass): Promise<Reply | null> {
  if (isOfPage(call)) return pass();
  const changes = isChange(call);
  if (changes) network.asked += 1;
  if (network.isDown) throw new TypeError('Network request failed');
  const fate = changes ? network.fate : network.fateOfQuestions;
  return fate ? fate(pass, call, network) : pass();
}
