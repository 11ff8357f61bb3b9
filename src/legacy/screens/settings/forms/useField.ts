import { useState } from 'react';
import { clearErrorAndSave, type Validator } from '@/shell/validation';

/** The stored text until another is typed, with its error, which typing takes away. `props` go to the input. */
export function useField(stored = '') {
  const [typed, setValue] = useState<string>();
  const value = typed ?? stored;
  const [error, setError] = useState('');
  const onChangeText = clearErrorAndSave(setValue, setError);
  return {
    value,
    setValue,
    error,
    setError,
    props: { value, onChangeText, error: error !== '', errorMessage: error },
  };
}

/** Every rule shows its error; where two concern one field, the later one's stays. */
export const passesAll = (rules: Validator[]): boolean =>
  rules.map((rule) => rule.validateAndSetErrors()).every(Boolean);
