/*
 * Lets the homeowner edit the name and phone number and shows the e-mail address without letting
 * it change. useAccountForm keeps a draft of each field, checks it against validators and sends
 * what has changed through useSaveInTurn. The save button and the handling of unsaved changes
 * share the same save function.
 */
import { useRef } from 'react';
import { Keyboard } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { setAccountInformation, UPDATE_USER } from '@/legacy/api/operations/setAccountInformation';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import {
  PhoneTextInput,
  type PhoneTextInputHandle,
  US_PHONE_MASK_LENGHT,
} from '@/legacy/components/forms/PhoneTextInput';
import {
  formatUSPhoneNumber,
  isPhonePopulated,
  isValidPhoneNumber,
} from '@/legacy/components/forms/phoneNumber';
import { ModalButtonEvents, ModalHandler } from '@/shell/modals';
import { isStringPopulated, Validator } from '@/shell/validation';
import type { RootState } from '@/store';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { loadingSelector } from '@/store/selectors';
import { buildTranslate, i18n } from '@/texts/legacy';
import { escapeMarkdown } from '@/ui-kit/markdown/escapeMarkdown';
import { FormPage } from '../forms/FormPage';
import { SubmitButton } from '../forms/SubmitButton';
import { passesAll, useField } from '../forms/useField';
import { useSaveInTurn } from '../forms/useSaveInTurn';
import { useUnsavedChanges } from '../forms/useUnsavedChanges';

const translate = buildTranslate('screens.Profile');

interface StoredAccount {
  userId: string;
  oldName?: string;
  /** In the format of the phone field. */
  oldPhone: string;
  /**
   * For display only: it is never part of what save sends.
   */
  oldEmail: string;
}

export function FormAccountInformation(account: StoredAccount) {
  const phoneInput = useRef<PhoneTextInputHandle>(null);
  const form = useAccountForm(account);

  return (
    <FormPage
      footer={
        <SubmitButton
          text={i18n.t('common.buttons.saveChanges')}
          loading={form.isSaving}
          disabled={!form.canSave}
          onPress={form.save}
          testID="profile-save-button"
        />
      }
    >
      <FormTextInput
        {...form.name}
        labelAboveContent={translate('namePlaceholder')}
        placeholder={translate('namePlaceholder')}
        autoComplete="name"
        textContentType="name"
        returnKeyType="next"
        onSubmitEditing={() => phoneInput.current?.focus()}
        testID="profile-name-input"
      />
      <PhoneTextInput
        {...form.phone}
        ref={phoneInput}
        label={translate('phonePlaceholder')}
        placeholder={translate('phonePlaceholder')}
        testID="profile-phone-input"
      />
      <FormTextInput
        value={account.oldEmail}
        editable={false}
        labelAboveContent={translate('emailPlaceholder')}
        placeholder={translate('emailPlaceholder')}
        testID="profile-email"
      />
    </FormPage>
  );
}

/**
 * Tells which name and phone number the store still holds, for use by useSaveInTurn. An empty part
 * is left out, so "Ann" without a phone text gives "Ann" with no comma.
 */
function savedAccount({ user: { fullName, phoneNumber } }: RootState) {
  // Non-breaking spaces keep the number from being split over two lines.
  const phone = formatUSPhoneNumber(phoneNumber ?? '').replaceAll(' ', '\u00a0');
  const saved = [fullName, phone].filter(Boolean).join(', ');
  // With nothing stored the result is an empty text instead of a sentence with a gap. Escaping
  // keeps characters such as * in a name from being read as formatting.
  return saved && translate('stillSaved', { saved: escapeMarkdown(saved) });
}

function useAccountForm({ userId, oldName = '', oldPhone }: StoredAccount) {
  const dispatch = useAppDispatch();
  const [saveInTurn, isOnItsWay] = useSaveInTurn(userId, savedAccount);
  // Either source is enough: the store's loading flag or a save that useSaveInTurn still has on
  // its way.
  const isSaving = useAppSelector(loadingSelector('submittingAccountInformation')) || isOnItsWay;
  const name = useField(oldName, isSaving);
  const phone = useField(oldPhone, isSaving);
  const hasChanges = name.isUnsaved || phone.isUnsaved;

  // The validators are built in each render and so judge the values of that render.
  const nameRule = new Validator(isStringPopulated(name.value), () =>
    name.setError(i18n.t('errors.emptyName')),
  );
  // Takes the text as an argument because onChangeText must check a text that isn't yet in
  // phone.value.
  const phoneRule = (text: string) =>
    new Validator(isValidPhoneNumber(text), () => phone.setError(i18n.t('errors.invalidPhone')));
  const phonePresent = new Validator(isPhonePopulated(phone.value), () =>
    phone.setError(i18n.t('errors.emptyPhone')),
  );
  const rules = [nameRule, phoneRule(phone.value), phonePresent];

  function save() {
    Keyboard.dismiss();
    // Clears the errors of an earlier try, so that those shown afterwards come from this one.
    name.setError('');
    phone.setError('');
    // Returns before the modal is closed and before anything is sent.
    if (!passesAll(rules)) return;
    ModalHandler.close();
    // Holds just the fields that changed, since spreading false adds nothing: with a new phone
    // number alone, it has userId and phoneNumber.
    const variables = {
      userId,
      ...(name.isChanged && { fullName: name.value }),
      ...(phone.isChanged && { phoneNumber: phone.value }),
    };
    name.noteSent();
    phone.noteSent();
    // The request starts when saveInTurn calls this function. Its outcome goes back through
    // tellSaved or tellUnsaved, which is why the operation's own alerts are switched off, and
    // onEnd closes the turn.
    saveInTurn(({ tellSaved, tellUnsaved, onEnd }) => {
      dispatch(
        setAccountInformation({
          variables,
          alerts: 'never',
          onComplete: tellSaved,
          onError(error) {
            SentryService.captureExceptionWithScope(error, { query: UPDATE_USER, variables });
            tellUnsaved(error);
          },
          onEnd,
        }),
      );
    });
  }
  useUnsavedChanges(hasChanges, ModalButtonEvents.ACCOUNT_INFORMATION_SAVE, save);

  return {
    save,
    isSaving,
    canSave: hasChanges && rules.every((rule) => rule.isValid()),
    name: { ...name.props, onBlur: () => void nameRule.validateAndSetErrors() },
    phone: {
      ...phone.props,
      // Checks the format only once the text fills the mask, so no error appears while the number
      // is still being typed. A shorter text is checked on blur.
      onChangeText: (text: string) => {
        phone.props.onChangeText(text);
        if (text.length === US_PHONE_MASK_LENGHT) phoneRule(text).validateAndSetErrors();
      },
      // Presence comes first: a field that counts as empty gets that error and is reset to an
      // empty text, and the format is checked only if there is a number.
      onBlur: () => {
        if (phonePresent.validateAndSetErrors()) phoneRule(phone.value).validateAndSetErrors();
        else phone.setValue('');
      },
    },
  };
}
