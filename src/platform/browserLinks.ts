/** On Enter, a browser follows only `<a>` elements, but the app's links are texts and views. */
export function followLinksByEnter(): void {
  const onKeyDown = ({ key, repeat, target }: KeyboardEvent) => {
    if (key !== 'Enter' || repeat || !(target instanceof HTMLElement)) return;
    if (target.matches('[role="link"]:not(a)')) target.click();
  };
  // React Native's pressable elements keep key events from bubbling.
  document.addEventListener('keydown', onKeyDown, { capture: true });
}
