/**
 * Runs in the page: hides the app for a moment, as the navigator hides a screen beneath another,
 * and names the elements that don't return to their places.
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

  // Hiding a field takes its focus, which is given back below. The app gets no event of either.
  const silence = new AbortController();
  for (const type of ['blur', 'focusout', 'focus', 'focusin']) {
    const { signal } = silence;
    addEventListener(type, (event) => event.stopImmediatePropagation(), { capture: true, signal });
  }
  root.style.display = 'none';
  // The app's views get their new sizes a frame later, and are then drawn anew.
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
    // If a text has appeared or changed by itself, that may have moved the other elements.
    if (now.some(({ text }) => !texts.has(text))) return [];
    displaced = before.filter(
      ({ name, box }) =>
        !now.some(
          (one) =>
            one.name === name && one.box.every((side, i) => Math.abs(side - (box[i] ?? 0)) <= 2),
        ),
    );
  }
  // The first few are enough: the others have mostly moved along with them.
  return displaced.slice(0, 5).map(({ name, box }) => `${name} stood at ${box.map(Math.round)}`);
}
