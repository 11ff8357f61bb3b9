const items = new Map<string, string>();

/** A browser has no encrypted storage, so secrets live as long as the page and no longer. */
export const protectedStorage = {
  getItem: async (key: string): Promise<string | null> => items.get(key) ?? null,
  setItem: async (key: string, text: string): Promise<void> => void items.set(key, text),
  removeItem: async (key: string): Promise<void> => void items.delete(key),
};
