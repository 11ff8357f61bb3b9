import { useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { inTurn } from '@/shell/graphql/inTurn';
import { RequestError } from '@/shell/graphql/request';
import { isUnanswered, tellInAlert } from '@/shell/graphql/requestErrors';
import type { RootState } from '@/store';
import { informationUpdated } from './informationUpdated';

interface Ending {
  tellSaved: () => void;
  tellUnsaved: (error?: unknown) => void;
  /** Called last, however the save ends. */
  onEnd: () => void;
}

/** Ids of what was saved without an answer: its value is unknown until a later save succeeds. */
const inDoubt = new Set<string>();

/**
 * Saves a form about the account or home with the id `thing`, even while an older save is under
 * way. Of the saves made during one visit, the user learns only how the newest ends. A refusal's
 * alert says `whatHolds`, if that is certain, since the form goes on showing what was typed.
 */
export function useSaveInTurn(thing: string, whatHolds: (state: RootState) => string) {
  const store = useStore<RootState>();
  const newest = useRef<object>(undefined);
  const [isSaving, setSaving] = useState(false);

  const save = (send: (ending: Ending) => void) => {
    const own = {};
    newest.current = own;
    setSaving(true);
    const ifNewest = (tell: () => void) => {
      if (newest.current === own) tell();
    };
    const tellSaved = () => {
      inDoubt.delete(thing);
      ifNewest(() => store.dispatch(informationUpdated()));
    };
    const tellUnsaved = (error: unknown) => {
      if (isUnanswered(error)) inDoubt.add(thing);
      const reason = error instanceof RequestError && error.message;
      const known = !inDoubt.has(thing) && whatHolds(store.getState());
      ifNewest(() => tellInAlert(error, [reason, known].filter(Boolean).join('\n\n')));
    };
    const sent = inTurn(
      thing,
      () => new Promise<void>((onEnd) => send({ tellSaved, tellUnsaved, onEnd })),
    );
    sent.then(() => ifNewest(() => setSaving(false)));
  };

  return [save, isSaving] as const;
}
