import type { StateStorage } from 'zustand/middleware';
import { SentryService } from '@/core/crashReports';
import { storage } from '@/platform/storage';

/** What was last read or written. Asking the storage instead could be overtaken by the next write. */
const knownTexts = new Map<string, string | null>();

/** Is handed the saved part after every change of the state, and writes only what differs. */
export const appStateStorage = {
  async getItem(key) {
    const text = await storage.getItem(key);
    if (!knownTexts.has(key)) knownTexts.set(key, text);
    return text;
  },
  async setItem(key, text) {
    if (knownTexts.get(key) === text) return;
    knownTexts.set(key, text);
    await storage.setItem(key, text).catch((error) => SentryService.captureException(error));
  },
  async removeItem(key) {
    knownTexts.delete(key);
    await storage.removeItem(key);
  },
} satisfies StateStorage;
