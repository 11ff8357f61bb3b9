/*
 * Answers three questions about a home from the model of that home, over a small chat page. The
 * sign-in route checks the access token and redirects to the home's page. A button there posts its
 * own label back to the same address, and the POST handler takes that label as the key of the
 * answer. Since the table of answers also yields the buttons, a question added to it shows up on
 * the page and can be answered at once.
 */
import type { Home } from '../homes/build';
import { BadRequest, type Service } from '../service';
import { accountOfToken } from '../tokens';
import type { World } from '../world';

const HOMES = '/assistant/homes/';

/** The address of the page with a home's assistant. */
export const assistantLink = (origin: string, { id }: Home): string => origin + HOMES + id;

const kilowatts = (watts: number) => `${(watts / 1000).toFixed(1)} kW`;

const answers: Record<string, (home: Home) => string> = {
  'How much power am I using?': ({ model }) =>
    `Your home uses ${kilowatts(model.homePower())} right now.`,
  'Where does it come from?'({ model }) {
    const { solarToHome, batteryToHome, gridToHome } = model.flows();
    return `${kilowatts(solarToHome)} from the sun, ${kilowatts(batteryToHome)} from your battery and ${kilowatts(gridToHome)} from the grid.`;
  },
  'What uses the most?'({ model, panels }) {
    const circuits = panels.flatMap((panel) => panel.circuits);
    // Sorts a new array, so the panels keep their own order. With loads of 300, 1500 and 80 W the
    // 1500 W circuit comes first and reads as "1.5 kW"; a home without circuits leaves `first`
    // undefined.
    const [first] = circuits
      .map(({ name, load }) => ({ name, power: model.power(load) }))
      .sort((one, other) => other.power - one.power);
    return first ? `${first.name}, with ${kilowatts(first.power)}.` : 'Nothing at the moment.';
  },
};

function findHome(world: World, id: string): Home {
  // The id is matched twice: first to learn which account in use has the home, then in what `live`
  // returns for that account, as the answers are computed from that one.
  const account = world.accounts
    .filter((one) => one.isInUse())
    .find((one) => one.homes().some((home) => home.id === id));
  const home = account && world.live(account).find((one) => one.id === id);
  if (!home) throw new BadRequest('No such home');
  return home;
}

const STYLE = `
  * { box-sizing: border-box; margin: 0 }
  body { display: flex; flex-direction: column; gap: 12px; min-height: 100vh; padding: 24px;
    background: #121214; color: #f2f2f4; font: 16px/1.5 system-ui, sans-serif }
  h1 { font-size: 24px; line-height: 1.25 }
  small { color: #a5a7ad }
  main { display: flex; flex-direction: column; gap: 12px; flex: 1 }
  main p { max-width: 85%; padding: 10px 16px; border-radius: 18px; background: #26272b }
  main p.own { align-self: flex-end; background: #3c3e8f }
  button { padding: 12px 16px; border: 1px solid #4a4c53; border-radius: 24px; background: none;
    color: inherit; font: inherit; text-align: left; cursor: pointer }
`;

const SCRIPT = `
  const chat = document.querySelector('main');
  const say = (text, who = '') =>
    chat.appendChild(Object.assign(document.createElement('p'), { textContent: text, className: who }));
  for (const button of document.querySelectorAll('button')) button.onclick = async () => {
    say(button.textContent, 'own');
    const reply = await fetch(location.href, { method: 'POST', body: JSON.stringify({ question: button.textContent }) });
    say(reply.ok ? (await reply.json()).answer : 'I could not find that out.');
  };
`;

/**
 * Built once, when the module loads, and the same for each home: the script posts to
 * `location.href`, so the id comes from the address. Questions go in unescaped and so must hold no
 * markup.
 */
const PAGE = `<!doctype html>
<html lang="en">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Assistant</title>
<style>${STYLE}</style>
<h1>Ask about your home</h1>
<small>A simulated assistant, which knows three answers.</small>
<main aria-live="polite"></main>
${Object.keys(answers)
  .map((question) => `<button>${question}</button>`)
  .join('\n')}
<script>${SCRIPT}</script>
</html>`;

/** The chat to which the app signs the homeowner in with the tokens of its own sign-in. */
export const service: Service = {
  name: 'assistant',
  routes: {
    'GET /assistant/api/auth/callback/cognito': ({ query, headers }, world) => {
      const location = query.get('callbackUrl') ?? '';
      if (!accountOfToken(world, query.get('access_token') ?? '')) return { status: 401 };
      // The prefix holds scheme, host and path, so a relative address such as /assistant/homes/a
      // is refused too.
      if (!location.startsWith(`http://${headers.host}${HOMES}`)) {
        throw new BadRequest('The sign-in leads to a page of the assistant only');
      }
      return { status: 302, headers: { location } };
    },
    [`GET ${HOMES}*`]: () => ({
      headers: { 'content-type': 'text/html; charset=utf-8' },
      body: PAGE,
    }),
    [`POST ${HOMES}*`]: ({ rest, json }, world) => {
      const answer = answers[String(json().question)];
      if (!answer) throw new BadRequest('The assistant has no answer to that');
      return { body: { answer: answer(findHome(world, rest)) } };
    },
  },
};
