import { i18n } from '@/texts/legacy';

interface CheckedName {
  /** The name to show and to send. */
  name: string;
  isNew: boolean;
  /** Why the name can't be saved. */
  error?: string;
}

/** Checks a name typed for a circuit, an Area or a panel. Case counts, blanks at the ends don't. */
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
