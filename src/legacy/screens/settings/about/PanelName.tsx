import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { updatePanelName } from '@/legacy/api/operations/updatePanelName';
import { EditableText } from '@/legacy/components/editable-text/EditableText';
import { FontsTavelin } from '@/legacy/components/theme';
import { tellUnsaved } from '@/shell/graphql/request';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { multiPanelsSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { useField } from '../forms/useField';

interface PanelNameProps {
  panelId: string;
  /** Of this panel or another: one name is edited at a time. */
  isEditingName: boolean;
  setEditingName: (isEditing: boolean) => void;
  testID: string;
}

/** A panel's name, to be changed where it stands. */
export function PanelName({ panelId, isEditingName, setEditingName, testID }: PanelNameProps) {
  const dispatch = useAppDispatch();
  const panels = useAppSelector(multiPanelsSelector);
  const storedName = panels.find((panel) => panel.panelId === panelId)?.name ?? '';
  const name = useField(storedName);
  const [isSaving, setSaving] = useState(false);

  function onPressEditName(open: () => void) {
    open();
    setEditingName(true);
  }

  function onPressSaveName(close: () => void) {
    const finish = () => {
      setSaving(false);
      setEditingName(false);
      close();
    };
    const trimmed = name.value.trim();
    if (name.value === storedName) return finish();
    if (trimmed === storedName) return name.setValue(trimmed);
    // A panel without a name couldn't be chosen for its connection settings any more.
    if (!trimmed) return name.setError(i18n.t('errors.emptySpaceName'));
    if (panels.some((panel) => panel.name === trimmed)) {
      return name.setError(i18n.t('errors.duplicateName'));
    }
    setSaving(true);
    dispatch(
      updatePanelName({
        variables: { panelId, name: name.value },
        onComplete: finish,
        onError: (error) => {
          name.setValue(storedName);
          tellUnsaved(dispatch, error);
          finish();
        },
      }),
    );
  }

  return (
    <EditableText
      text={name.value}
      error={name.error}
      onChangeText={isSaving ? undefined : name.props.onChangeText}
      onPressEdit={onPressEditName}
      onPressSave={onPressSaveName}
      editButtonDisabled={isEditingName}
      saveButtonDisabled={isSaving}
      textStyle={styles.name}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({ name: { fontFamily: FontsTavelin.regular, fontSize: 22 } });
