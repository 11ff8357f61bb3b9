import { i18n } from '@/texts/legacy';

interface CheckedName {
  /** As it is to be shown and sent. */
  name: string;
  isNew: boolean;
  /** Why it can't be saved. */
  error?: string;
}

/** What a typed name means for a circuit, an Area or a panel. Its case counts, blanks at its ends don't. */
export function checkName(
  typed: string,
  storedName: string | undefined,
  namesInUse: readonly (string | null | undefined)[],
): CheckedName {
  const name = typed === storedName ? typed : typed.trim();
  if (name === storedName) return { name, isNew: false };
  if (!name) return { name, isNew: true, error: i18n.t('errors.emptySpaceName') };
  if (!namesInUse.includes(name)) return { name, isNew: true };
  return { name, isNew: true, error: i18n.t('errors.duplicateName') };
}
