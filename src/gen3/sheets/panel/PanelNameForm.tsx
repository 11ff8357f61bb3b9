/*
 * Holds the name being typed and lays out the shared form for renaming a panel. The parent owns
 * the request: it receives the name through onSave and reports progress through isSaving.
 */
import { useState } from 'react';
import { useTranslation } from '@/texts/gen3';
import { Button, TextInput } from '@/ui-kit';
import { FormSheet } from '../parts/FormSheet';

const TEXT_INPUT_MAX_LENGTH = 40;

type Props = {
  testID: string;
  title: string;
  subtitle?: string;
  /** The field starts with this name. If the name changes later, the typed text stays. */
  currentName?: string;
  /**
   * When set, saving is also disabled while the text equals currentName. The comparison uses the
   * latest currentName, not the one the field started with.
   */
  mustDiffer?: boolean;
  isSaving: boolean;
  onSave: (name: string) => void;
};

export function PanelNameForm({
  testID,
  currentName = '',
  mustDiffer = false,
  isSaving,
  onSave,
  ...header
}: Props) {
  const { t } = useTranslation();
  const [name, setName] = useState(currentName);
  return (
    <FormSheet
      {...header}
      testID={testID}
      buttons={
        <Button
          testID={`${testID}-save-button`}
          variant="primary"
          label={t('common:save')}
          disabled={name === '' || (mustDiffer && name === currentName)}
          loading={isSaving}
          onPress={() => onSave(name)}
        />
      }
    >
      <TextInput
        testID={`${testID}-input-field`}
        accessibilityLabel={t('editPanelName.field')}
        value={name}
        maxLength={TEXT_INPUT_MAX_LENGTH}
        onChangeText={setName}
      />
    </FormSheet>
  );
}
