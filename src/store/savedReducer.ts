import type { Reducer, UnknownAction } from '@reduxjs/toolkit';
import { getStoredState, type PersistConfig, persistReducer } from 'redux-persist';
import autoMergeLevel2 from 'redux-persist/lib/stateReconciler/autoMergeLevel2';
import { SentryService } from '@/core/crashReports';
import { waitFor } from '@/core/utilities/waiting';
import { storage } from '@/platform/storage';

type Fields = Record<string, unknown>;

type Entry = Pick<PersistConfig<unknown>, 'key'> &
  Partial<Pick<PersistConfig<unknown>, 'storage' | 'whitelist' | 'blacklist'>>;

/** The app starts without an entry that takes longer to read. */
const LONGEST_READ = 5000;

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value);

const fits = (value: unknown, initial: unknown) => {
  if (initial == null) return true;
  return value === null ? !Array.isArray(initial) : kindOf(value) === kindOf(initial);
};

const isSaved = (field: string, { whitelist, blacklist }: Entry) =>
  whitelist ? whitelist.includes(field) : !blacklist?.includes(field);

// Never reports the error of a damaged entry itself: it quotes the entry's text, perhaps a token.
const report = (key: string, fault: string) =>
  SentryService.captureAndLogError(new Error(`Saved entry "${key}": ${fault}`));

/**
 * Reads the entry's usable fields. A field that an older app saved in another shape starts from its
 * initial value, and so does every field of an entry that can't be read.
 */
async function restore<State>(config: PersistConfig<State>, initial: Fields) {
  try {
    const entry = await waitFor(getStoredState(config), LONGEST_READ);
    const saved = Object.entries(entry ?? {});
    const known = saved.filter(([field]) => field !== '_persist' && isSaved(field, config));
    const isUsable = ([field, value]: [string, unknown]) => fits(value, initial[field]);
    const misshapen = known.filter((field) => !isUsable(field)).map(([field]) => field);
    if (misshapen.length > 0) report(config.key, `${misshapen.join(', ')} in another shape`);
    return Object.fromEntries(known.filter(isUsable));
  } catch {
    report(config.key, 'unreadable');
  }
}

/** Saves a reducer's fields in an entry of their own on the phone, and restores them at a start. */
export function savedReducer<State extends object>(reducer: Reducer<State>, entry: Entry) {
  const initial = reducer(undefined, { type: 'initial' }) as Fields;
  const config: PersistConfig<State> = {
    storage,
    ...entry,
    stateReconciler: autoMergeLevel2,
    timeout: 0,
    getStoredState: (stored) => restore(stored, initial) as Promise<never>,
  };
  return persistReducer<State, UnknownAction>(config, reducer);
}
