/*
 * Keeps texts in a map of its own for each call, and answers null for a missing key.
 */
import type { SessionStorage } from './sessionStorage';

export const createMemoryStorage = (): SessionStorage => {
  const items = new Map<string, string>();
  return {
    getItem: (key) => items.get(key) ?? null,
    setItem: (key, text) => void items.set(key, text),
    removeItem: (key) => void items.delete(key),
    clear: () => items.clear(),
  };
};
