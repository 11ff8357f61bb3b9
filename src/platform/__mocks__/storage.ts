/**
 * Keeps stored texts in a map in memory behind async methods; a key that was never set reads as
 * null.
 */
const items = new Map<string, string>();

export const storage = {
  getItem: async (key: string) => items.get(key) ?? null,
  setItem: async (key: string, text: string) => void items.set(key, text),
  removeItem: async (key: string) => void items.delete(key),
  multiRemove: async (keys: readonly string[]) => {
    for (const key of keys) items.delete(key);
  },
  clear: async () => items.clear(),
};
