interface CheckedName {
  /** As it is to be shown and sent. */
  name: string;
  verdict: 'unchanged' | 'taken' | 'new';
}

/** What a typed name means for a circuit, an Area or a panel. Its case counts, blanks at its ends don't. */
export function checkName(
  typed: string,
  storedName: string | undefined,
  namesInUse: readonly (string | null | undefined)[],
): CheckedName {
  const name = typed === storedName ? typed : typed.trim();
  if (name === storedName) return { name, verdict: 'unchanged' };
  return { name, verdict: namesInUse.includes(name) ? 'taken' : 'new' };
}
