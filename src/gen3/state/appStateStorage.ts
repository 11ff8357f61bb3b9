import type { StateStorage } from 'zustand/middleware';
import { SentryService } from '@/core/crashReports';
import { storage } from '@/platform/storage';

/**
 * The texts last read or written, by key. Reading the storage itself would take time, in which a
 * later write could go first.
 */
const knownTexts = new Map<string, string | null>();

/** `persist` passes the saved part after every change of the state. It is written only if it differs. */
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
