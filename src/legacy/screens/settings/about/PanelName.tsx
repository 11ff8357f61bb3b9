/*
 * Shows a panel's name and lets the user edit, check and save it in place. The draft lives in
 * useField and the saved name in the store, while the editing flag belongs to the parent, which
 * shares it between panels. A save goes from checkName to updatePanelName and ends in a common
 * finish.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { updatePanelName } from '@/legacy/api/operations/updatePanelName';
import { checkName } from '@/legacy/components/editable-text/checkName';
import { EditableText } from '@/legacy/components/editable-text/EditableText';
import { FontsTavelin } from '@/legacy/components/theme';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { multiPanelsSelector } from '@/store/selectors';
import { useField } from '../forms/useField';

interface PanelNameProps {
  panelId: string;
  /** Whether the name of this or another panel is being edited: only one can be at a time. */
  isEditingName: boolean;
  setEditingName: (isEditing: boolean) => void;
  testID: string;
}

/** A panel's name, which the user can edit in its place. */
export function PanelName({ panelId, isEditingName, setEditingName, testID }: PanelNameProps) {
  const dispatch = useAppDispatch();
  const panels = useAppSelector(multiPanelsSelector);
  // An unknown panel or one without a name counts as having an empty name.
  const storedName = panels.find((panel) => panel.panelId === panelId)?.name ?? '';
  const field = useField(storedName);
  const [isSaving, setSaving] = useState(false);

  function onPressEditName(open: () => void) {
    open();
    setEditingName(true);
  }

  function onPressSaveName(close: () => void) {
    // Ends the editing both when there is nothing to save and when the request is over, whether it
    // succeeded or failed.
    const finish = () => {
      setSaving(false);
      setEditingName(false);
      close();
    };
    const names = panels.map((panel) => panel.name);
    const { name, isNew, error } = checkName(field.value, storedName, names);
    // The editor stays open with the error, and the editing flag stays set, so the other panels
    // remain blocked.
    if (error) return field.setError(error);
    // Shows the name as checkName returned it, which is also the one that is sent.
    field.setValue(name);
    if (!isNew) return finish();
    // From here until finish the text can't be changed and the save button is disabled.
    setSaving(true);
    dispatch(
      updatePanelName({
        variables: { panelId, name },
        // Takes the draft back to the name from before the save.
        onError: () => field.setValue(storedName),
        onEnd: finish,
      }),
    );
  }

  return (
    <EditableText
      text={field.value}
      error={field.error}
      onChangeText={isSaving ? undefined : field.props.onChangeText}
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
