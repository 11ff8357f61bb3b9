/**
 * Runs in the page: covers it for a moment, as the navigator does with a screen beneath another, and names
 * what doesn't come back to where it stood.
 */
export async function findDisplaced(): Promise<string[]> {
  const root = document.getElementById('root');
  if (!root) return [];
  const { activeElement } = document;
  const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
  const nextFrame = () => new Promise(requestAnimationFrame);

  const readVisible = () =>
    [...root.querySelectorAll('*')].flatMap((element) => {
      const { x, y, width, height } = element.getBoundingClientRect();
      const text = element.firstElementChild ? '' : element.textContent;
      const isVisible =
        text ||
        element.matches('input, textarea, img, svg, svg *') ||
        getComputedStyle(element).backgroundColor !== 'rgba(0, 0, 0, 0)';
      // A spinner never stands still.
      if (!isVisible || !width || !height || element.getAnimations().length > 0) return [];
      const name = `${element.localName} "${element.ariaLabel ?? text}"`;
      return { name, text, box: [x, y, width, height] };
    });
  const before = readVisible();
  const texts = new Set(before.map(({ text }) => text));

  // A hidden field loses the focus. It gets it back, and the app hears of neither.
  const silence = new AbortController();
  for (const type of ['blur', 'focusout', 'focus', 'focusin']) {
    const { signal } = silence;
    addEventListener(type, (event) => event.stopImmediatePropagation(), { capture: true, signal });
  }
  root.style.display = 'none';
  // Views hear of their new sizes after a frame, and are drawn anew.
  await nextFrame();
  await pause(50);
  await nextFrame();
  root.style.display = '';
  if (activeElement instanceof HTMLElement) activeElement.focus({ preventScroll: true });
  silence.abort();

  let displaced = before;
  for (let round = 0; round < 20 && displaced.length > 0; round += 1) {
    if (round > 0) await pause(100);
    await nextFrame();
    const now = readVisible();
    // What has arrived or changed by itself may have moved the rest.
    if (now.some(({ text }) => !texts.has(text))) return [];
    displaced = before.filter(
      ({ name, box }) =>
        !now.some(
          (one) =>
            one.name === name && one.box.every((side, i) => Math.abs(side - (box[i] ?? 0)) <= 2),
        ),
    );
  }
  // The rest has mostly moved along with the first.
  return displaced.slice(0, 5).map(({ name, box }) => `${name} stood at ${box.map(Math.round)}`);
}
