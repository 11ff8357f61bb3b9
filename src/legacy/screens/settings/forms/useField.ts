import { useState } from 'react';
import { clearErrorAndSave, type Validator } from '@/shell/validation';

/** The stored text until another is typed, with its error, which typing takes away. `props` go to the input. */
export function useField(stored = '', isSaving = false) {
  const [typed, setValue] = useState<string>();
  const value = typed ?? stored;
  const [sent, setSent] = useState<string>();
  // What is on its way isn't lost by leaving. What is typed in the meantime would be.
  const isUnsaved = value !== ((isSaving && sent) || stored);
  const [error, setError] = useState('');
  const onChangeText = clearErrorAndSave(setValue, setError);
  return {
    value,
    setValue,
    isUnsaved,
    /** Whether a save has to send it, also in place of one that is on its way. */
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
