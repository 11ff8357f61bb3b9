/*
 * Draws the form for the phone number, while `useUserPhoneNumber` holds the value, judges it and
 * saves it. The number flows from the hook to the field and back on each change, and a submit
 * leads on to the code screen once the code has been sent.
 */
import { StyleSheet } from 'react-native';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { PhoneTextInput } from '@/legacy/components/forms/PhoneTextInput';
import { PaletteTavelin } from '@/legacy/components/theme';
import { buildTranslate } from '@/texts/legacy';
import { SecurityPage } from './SecurityPage';
import { useUserPhoneNumber } from './useUserPhoneNumber';

const translate = buildTranslate('screens.securityStack.setupSMS');

/** Asks for the phone number that codes are to go to. */
export function SetupSMS() {
  // The button and the keyboard's submit key both call `submit`. The key isn't held back by the
  // disabled button, so the hook itself ignores an invalid number.
  const { MFAPhone, setMFAPhone, isValid, isLoading, submit } = useUserPhoneNumber();
  return (
    <SecurityPage
      description={translate('description')}
      footer={
        <ButtonFlat
          text={translate('cta')}
          color={PaletteTavelin.green100}
          loading={isLoading}
          disabled={!isValid}
          onPress={submit}
          customStyle={styles.button}
          testID="setup-sms-button"
        />
      }
    >
      <PhoneTextInput
        label={translate('label')}
        placeholder={translate('label')}
        value={MFAPhone}
        onChangeText={setMFAPhone}
        onSubmitEditing={submit}
        error={false}
        errorMessage=""
        styleContainer={styles.field}
        testID="setup-sms-phone-input"
      />
    </SecurityPage>
  );
}

const styles = StyleSheet.create({ field: { marginTop: 32 }, button: { height: 56 } });
