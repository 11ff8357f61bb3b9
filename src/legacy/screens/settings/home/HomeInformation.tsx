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
import { buildingIdSelector, buildingNameSelector, loadingSelector } from '@/store/selectors';
import { buildTranslate, i18n } from '@/texts/legacy';
import { FormPage } from '../forms/FormPage';
import { informationUpdated } from '../forms/informationUpdated';
import { SubmitButton } from '../forms/SubmitButton';
import { useField } from '../forms/useField';
import { useInTurn } from '../forms/useInTurn';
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
  const isSaving = useAppSelector(loadingSelector('updatingBuilding'));
  const rename = useRenameHome();
  const name = useField(storedName, isSaving);
  const rule = new Validator(isStringPopulated(name.value), () =>
    name.setError(i18n.t('errors.emptyName')),
  );

  function save() {
    Keyboard.dismiss();
    name.setError('');
    if (!rule.validateAndSetErrors()) return;
    ModalHandler.close();
    rename(name.value, name.noteSent);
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

function useRenameHome() {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  const inTurn = useInTurn();
  return (name: string, noteSent: () => void) =>
    inTurn((onEnd) => {
      noteSent();
      dispatch(
        updateBuilding({
          variables: { buildingId, name },
          onCompleted: () => {
            track({ buildingId, name, success: true });
            dispatch(informationUpdated());
          },
          onError: (error) => {
            SentryService.captureExceptionWithScope(error, { query: UPDATE_BUILDING });
            track({ error: String(error), success: false });
          },
          onEnd,
        }),
      );
    });
}

const styles = StyleSheet.create({ subtitle: { marginBottom: 12 } });
