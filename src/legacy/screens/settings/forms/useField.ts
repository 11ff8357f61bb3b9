import { useState } from 'react';
import { clearErrorAndSave, type Validator } from '@/shell/validation';

/** A field's text, which is the stored one until the user types, and its error, which typing clears. */
export function useField(stored = '', isSaving = false) {
  const [typed, setValue] = useState<string>();
  const value = typed ?? stored;
  const [sent, setSent] = useState<string>();
  // A text that is being saved isn't lost when the user leaves. One that is typed later would be.
  const isUnsaved = value !== ((isSaving && sent) || stored);
  const [error, setError] = useState('');
  const onChangeText = clearErrorAndSave(setValue, setError);
  return {
    value,
    setValue,
    isUnsaved,
    /** Whether a save has to send the text, even if only to replace one that is being saved. */
    isChanged: isUnsaved || value !== stored,
    noteSent: () => setSent(value),
    error,
    setError,
    props: { value, onChangeText, error: error !== '', errorMessage: error },
  };
}

/** Every rule shows its error; where two concern one field, the later one's stays. */
export const passesAll = (rules: Validator[]): boolean =>
  rules.map((rule) => rule.validateAndSetErrors()).every(Boolean);
