/*
 * Edits the name of the current home and saves it through a queue kept for that home. `useField`
 * holds the typed text beside the stored name, `save` checks it and marks it as sent, and
 * `useRenameHome` turns it into a request. The request's callbacks then report the result to
 * analytics and, through `useSaveInTurn`, to the user. Another home's id remounts the form, which
 * drops the typed text.
 */
import { Keyboard, StyleSheet } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { UPDATE_BUILDING, updateBuilding } from '@/legacy/api/operations/updateBuilding';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { Text } from '@/legacy/components/Text';
import { ModalButtonEvents, ModalHandler } from '@/shell/modals';
import { AnalyticsService } from '@/shell/services/analytics';
import { isStringPopulated, Validator } from '@/shell/validation';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingIdSelector,
  buildingNameSelector,
  loadingSelector,
  nameOfHomeSelector,
} from '@/store/selectors';
import { buildTranslate, i18n } from '@/texts/legacy';
import { escapeMarkdown } from '@/ui-kit/markdown/escapeMarkdown';
import { FormPage } from '../forms/FormPage';
import { SubmitButton } from '../forms/SubmitButton';
import { useField } from '../forms/useField';
import { useSaveInTurn } from '../forms/useSaveInTurn';
import { useUnsavedChanges } from '../forms/useUnsavedChanges';
import { page } from '../styles';

const translate = buildTranslate('screens.HomeName');

/** Renames the home, for all its members. */
export function HomeInformation() {
  // What was typed for one home is never saved for another.
  return <FormHomeName key={useAppSelector(buildingIdSelector)} />;
}

export function FormHomeName() {
  const storedName = useAppSelector(buildingNameSelector);
  const [rename, isRenaming] = useRenameHome();
  // A name that was sent during the last visit to this screen may still be under way.
  const isSaving = useAppSelector(loadingSelector('updatingBuilding')) || isRenaming;
  // With Old stored and The Cabin sent, the name counts as saved while `isSaving` is true. If the
  // save fails, it is compared with Old again and becomes unsaved.
  const name = useField(storedName, isSaving);
  const rule = new Validator(isStringPopulated(name.value), () =>
    name.setError(i18n.t('errors.emptyName')),
  );

  // Called by the button, the keyboard's done key and the alert about unsaved changes. The last
  // two don't go through the button's `disabled`, so the rule has to be checked here.
  function save() {
    Keyboard.dismiss();
    name.setError('');
    if (!rule.validateAndSetErrors()) return;
    ModalHandler.close();
    // Marked before the request goes out, since it may have to wait for an older one and leaving
    // shouldn't ask about it meanwhile. An empty name returns earlier and is never marked.
    name.noteSent();
    rename(name.value);
  }
  useUnsavedChanges(name.isUnsaved, ModalButtonEvents.HOME_INFORMATION_SAVE, save);

  return (
    <FormPage
      footer={
        <SubmitButton
          text={i18n.t('common.buttons.saveChanges')}
          loading={isSaving}
          disabled={!name.value || !!name.error || !name.isUnsaved}
          onPress={save}
          testID="home-name-save-button"
        />
      }
    >
      <Text style={[page.subtitle, styles.subtitle]}>{translate('subtitle')}</Text>
      <FormTextInput
        {...name.props}
        labelAboveContent={translate('nameLabel')}
        placeholder={translate('namePlaceholder')}
        autoComplete="name"
        textContentType="name"
        returnKeyType="done"
        onSubmitEditing={save}
        testID="home-name-input"
      />
    </FormPage>
  );
}

const track = (properties: Record<string, unknown>) =>
  AnalyticsService.trackEvent(AnalyticsObject.NAME_BUILDING, AnalyticsAction.UPDATED, properties);

/**
 * A rename keeps the `buildingId` of the render it was called in, so one that waits for its turn
 * still goes to the home it was typed for.
 */
function useRenameHome() {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  // Runs when a save has failed, and reads the store at that moment: if The Cabin was saved and
  // The Lodge refused, it names The Cabin. An empty text is dropped from the alert.
  const [save, isSaving] = useSaveInTurn(buildingId, (state) => {
    const name = nameOfHomeSelector(buildingId)(state);
    return name ? translate('stillCalled', { name: escapeMarkdown(name) }) : '';
  });
  const rename = (name: string) =>
    save(({ tellSaved, tellUnsaved, onEnd }) => {
      // `onEnd` must be handed on: it settles the promise that ends the spinner and lets the next
      // save start.
      dispatch(
        updateBuilding({
          variables: { buildingId, name },
          alerts: 'never',
          onCompleted() {
            track({ buildingId, name, success: true });
            tellSaved();
          },
          // Reported and tracked for each failed save, while `tellUnsaved` shows an alert only if
          // no newer save has begun.
          onError(error) {
            SentryService.captureExceptionWithScope(error, { query: UPDATE_BUILDING });
            track({ error: String(error), success: false });
            tellUnsaved(error);
          },
          onEnd,
        }),
      );
    });
  return [rename, isSaving] as const;
}

const styles = StyleSheet.create({ subtitle: { marginBottom: 12 } });
