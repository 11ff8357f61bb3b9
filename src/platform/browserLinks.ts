/** A browser follows only its own anchors by the keyboard; the app's links are texts and views. */
export function followLinksByEnter(): void {
  const onKeyDown = ({ key, repeat, target }: KeyboardEvent) => {
    if (key !== 'Enter' || repeat || !(target instanceof HTMLElement)) return;
    if (target.matches('[role="link"]:not(a)')) target.click();
  };
  // What can be pressed keeps its keys from bubbling.
  document.addEventListener('keydown', onKeyDown, { capture: true });
}
