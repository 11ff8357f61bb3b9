export interface SignInLook {
  /** The name of the service whose page it is. */
  title: string;
  /** What the app would be allowed to do, one line each. */
  permissions: string[];
  /** The colour of the mark and of "Allow". */
  accent?: string;
}

const STYLE = `
  * { box-sizing: border-box; margin: 0 }
  body { background: #f5f6f8; color: #16181d; font: 16px/1.5 system-ui, sans-serif }
  main { display: flex; flex-direction: column; gap: 12px; max-width: 420px; min-height: 100vh;
    margin: auto; padding: 56px 24px 32px; text-align: center }
  .mark { width: 64px; margin: 0 auto 8px; border-radius: 18px; background: var(--accent);
    color: #fff; font-size: 30px; font-weight: 700; line-height: 64px }
  h1 { font-size: 24px; line-height: 1.25 }
  p { color: #565c69 }
  ul { margin: 12px 0 auto; padding: 0 20px; border-radius: 16px; background: #fff;
    list-style: none; text-align: left }
  li { display: flex; gap: 12px; padding: 16px 0 }
  li + li { border-top: 1px solid #e8eaee }
  li::before { content: '✓'; color: var(--accent); font-weight: 700 }
  button { height: 52px; border: 1px solid #d2d6de; border-radius: 26px; background: #fff;
    color: inherit; font: inherit; font-weight: 600; cursor: pointer }
  #allow { border: 0; background: var(--accent); color: #fff }
  button:disabled { opacity: 0.5 }
  [role=alert] { color: #b3261e }
  small { color: #565c69 }
`;

// On a phone the app's web view intercepts the link. In a browser the page is in a frame, which can't open
// a link into the app, so it posts the link to the app. Links to the simulator's pages open in the frame.
const SCRIPT = `
  const buttons = [...document.querySelectorAll('button')];
  const problem = document.querySelector('[role=alert]');
  async function answer(isAllowed) {
    for (const button of buttons) button.disabled = true;
    problem.textContent = '';
    try {
      const reply = await fetch(location.href, { method: 'POST', body: JSON.stringify({ isAllowed }) });
      if (!reply.ok) throw new Error(reply.statusText);
      const { link } = await reply.json();
      if (parent === window || link.startsWith(location.origin + '/')) location.href = link;
      else parent.postMessage(link, '*');
    } catch {
      problem.textContent = 'That did not work. Please try again.';
    }
    for (const button of buttons) button.disabled = false;
  }
  for (const button of buttons) button.onclick = () => answer(button.id === 'allow');
`;

/**
 * The page is light, unlike the screens that open it, so that it isn't taken for a part of the app.
 * It contains nothing from the request, which could hold a script.
 */
export const signInMarkup = ({ title, permissions, accent = '#2456d6' }: SignInLook): string =>
  `<!doctype html>
<html lang="en" style="--accent: ${accent}">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>${STYLE}</style>
<main>
  <div class="mark" aria-hidden="true">${title[0]}</div>
  <h1>${title}</h1>
  <p>Wexo would like to use your account to:</p>
  <ul>${permissions.map((line) => `<li>${line}</li>`).join('')}</ul>
  <p role="alert"></p>
  <button id="allow">Allow</button>
  <button id="deny">Deny</button>
  <small>A simulated page. No real account is used.</small>
</main>
<script>${SCRIPT}</script>
</html>`;
