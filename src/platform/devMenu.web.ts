import type * as phone from './devMenu';
import { developerMenuKey } from './environment';

type Entry = { title: string; callback: () => void };

const entries = new Set<Entry>();
let menu: HTMLDialogElement | undefined;

/** A browser has no developer menu. Where the build names a key, that key opens a list of the entries. */
export const addDevMenuEntry: typeof phone.addDevMenuEntry = (title, callback) => {
  if (!developerMenuKey) return () => {};
  const entry = { title, callback };
  entries.add(entry);
  window.addEventListener('keydown', onKeyDown, { capture: true });
  return () => {
    entries.delete(entry);
    if (entries.size) return;
    close();
    window.removeEventListener('keydown', onKeyDown, { capture: true });
  };
};

function onKeyDown(event: KeyboardEvent) {
  // A sheet beneath the menu would take Escape and Tab for itself.
  if (menu) event.stopPropagation();
  if (event.key !== developerMenuKey || event.repeat) return;
  event.preventDefault();
  if (menu) close();
  else open();
}

function open() {
  menu = document.createElement('dialog');
  menu.ariaLabel = 'Developer menu';
  menu.style.cssText =
    'color-scheme: dark; display: grid; gap: 8px; border: 0; border-radius: 12px';
  menu.append(...[...entries].map(buttonOf));
  menu.addEventListener('cancel', close);
  document.body.append(menu);
  menu.showModal();
}

function close() {
  menu?.close();
  menu?.remove();
  menu = undefined;
}

function buttonOf({ title, callback }: Entry) {
  const button = document.createElement('button');
  button.textContent = title;
  button.style.cssText = 'padding: 10px 14px; font: 15px system-ui; text-align: start';
  button.addEventListener('click', () => {
    close();
    callback();
  });
  return button;
}
