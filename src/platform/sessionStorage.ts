import { protectedStorage } from './protectedStorage';

export interface SessionStorage {
  getItem(key: string): string | null;
  setItem(key: string, text: string): void;
  removeItem(key: string): void;
  clear(): void;
}

const INDEX = 'session-keys';

/**
 * Where the sign-in session lives: in memory, because the identity provider's client reads it
 * synchronously, and in protected storage, from where the next start of the app takes it.
 */
export async function openSessionStorage(): Promise<SessionStorage> {
  const keys: string[] = JSON.parse((await protectedStorage.getItem(INDEX)) ?? '[]');
  const stored = await Promise.all(keys.map((key) => protectedStorage.getItem(key)));
  const items = new Map(keys.map((key, position) => [key, stored[position] ?? '']));

  // One write after the other: the last one must win.
  let writes = Promise.resolve();
  const write = (change: () => Promise<void>) => {
    writes = writes.then(change).catch(console.error);
  };
  const writeIndex = () => {
    const index = JSON.stringify([...items.keys()]);
    write(() => protectedStorage.setItem(INDEX, index));
  };

  const removeItem = (key: string) => {
    if (!items.delete(key)) return;
    write(() => protectedStorage.removeItem(key));
    writeIndex();
  };
  return {
    getItem: (key) => items.get(key) || null,
    setItem: (key, text) => {
      const isNew = !items.has(key);
      items.set(key, text);
      if (isNew) writeIndex();
      write(() => protectedStorage.setItem(key, text));
    },
    removeItem,
    clear: () => [...items.keys()].forEach(removeItem),
  };
}
