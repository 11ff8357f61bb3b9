/*
 * Draws the account form, while `useCreateAccount` supplies the props of the editable fields, the
 * completeness flag and the submit action. The address comes from the route and is shown
 * read-only. The keyboard's key leads from name to phone to password to the repeated password,
 * through refs held here. While the account is being created, a spinner takes the button's place,
 * so the button cannot be pressed a second time.
 */
import { useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { PasswordRules } from '@/legacy/components/forms/PasswordRules';
import {
  PhoneTextInput,
  type PhoneTextInputHandle,
} from '@/legacy/components/forms/PhoneTextInput';
import { TermsOfServiceAndPrivacyPolicyCheckButton } from '@/legacy/components/forms/TermsOfServiceAndPrivacyPolicyCheckButton';
import { Header } from '@/legacy/components/Header';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { useBackHandler, useStatusBarStyle } from '@/shell/hooks';
import type { RouteProps } from '@/shell/routeParams';
import type { Routes } from '@/shell/routes';
import { buildTranslate, i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit';
import { COMPONENT_HEIGHT } from './constants';
import { useCreateAccount } from './useCreateAccount';

const translate = buildTranslate('screens.CreateAccount');

/** Where an invited homeowner becomes a user: name, phone, password and consent. */
export function CreateAccount({ route }: RouteProps<typeof Routes.CREATE_ACCOUNT>) {
  // A route opened without params gives an empty address and the normal mode. The long press on
  // the sign-in screen passes both values, and `hiddenAccess` then adds the testing title under
  // the header.
  const { _email: email = '', hiddenAccess = false } = route.params ?? {};
  const { top, bottom } = useSafeAreaInsets();
  // The hook gets the params as they came, possibly undefined; the defaults above apply to what is
  // drawn here and do not reach it.
  const form = useCreateAccount(route.params);
  // The phone field exposes its own handle type instead of a `TextInput`; this screen needs
  // nothing from it but `focus()`.
  const phoneField = useRef<PhoneTextInputHandle>(null);
  const passwordField = useRef<TextInput>(null);
  const repeatField = useRef<TextInput>(null);
  useBackHandler(true);
  useStatusBarStyle('light-content');

  return (
    <KeyboardAwareScrollView
      bottomOffset={70}
      keyboardShouldPersistTaps="handled"
      style={styles.screen}
      contentContainerStyle={[styles.column, { paddingTop: top, paddingBottom: bottom + 24 }]}
    >
      <Header title={translate('title')} />
      {hiddenAccess && (
        <Text align="center" color={PaletteTavelin.gray600}>
          {i18n.t('screens.TestingScreen.title')}
        </Text>
      )}
      <FormTextInput
        {...form.name}
        labelAboveContent={translate('nameLabel')}
        placeholder={translate('namePlaceholder')}
        autoComplete="name"
        textContentType="name"
        {...goesOn}
        onSubmitEditing={() => phoneField.current?.focus()}
        testID="create-account-name-input"
      />
      <FormTextInput
        value={email}
        editable={false}
        labelAboveContent={translate('emailPlaceholder')}
        testID="create-account-email-input"
      />
      <PhoneTextInput
        {...form.phone}
        ref={phoneField}
        label={translate('phonePlaceholder')}
        placeholder={translate('phonePlaceholder')}
        onSubmitEditing={() => passwordField.current?.focus()}
        testID="create-account-phone-input"
      />
      <FormTextInput
        {...form.password}
        ref={passwordField}
        isPassword
        labelAboveContent={translate('passwordPlaceholder')}
        {...newPassword}
        {...goesOn}
        onSubmitEditing={() => repeatField.current?.focus()}
        testID="create-account-password-input"
      />
      <FormTextInput
        {...form.repeatedPassword}
        ref={repeatField}
        isPassword
        labelAboveContent={translate('repeatPasswordPlaceholder')}
        {...newPassword}
        returnKeyType="next"
        submitBehavior="blurAndSubmit"
        testID="create-account-repeat-password-input"
      />
      <PasswordRules fromOnBoarding color={PaletteTavelin.white200} style={styles.rules} />
      <TermsOfServiceAndPrivacyPolicyCheckButton {...form.terms} testID="create-account-terms" />
      <View style={styles.button}>
        {form.isCreating ? (
          <LoadingIndicator />
        ) : (
          <WideButton
            text={i18n.t('common.buttons.saveChanges')}
            containerStyle={{ height: COMPONENT_HEIGHT }}
            disabled={!form.isComplete}
            onPress={form.submit}
            testID="create-account-button"
          />
        )}
      </View>
    </KeyboardAwareScrollView>
  );
}

/**
 * With 'submit' the field keeps its focus when the key is pressed, so the keyboard stays open
 * while `onSubmitEditing` focuses the next field. The repeated password comes last and uses
 * 'blurAndSubmit' instead, which closes the keyboard. `as const` keeps the literal types that the
 * input's props expect.
 */
const goesOn = { returnKeyType: 'next', submitBehavior: 'submit' } as const;

// On a field marked as a new password, iOS shows a suggestion that hides what is typed.
const newPassword = { autoComplete: 'new-password', textContentType: 'oneTimeCode' } as const;

/**
 * `flexGrow` lets the column fill a tall screen and still scroll on a short one. The column's gap
 * adds to the margins: below the rules there are 6 + 16 = 22 points, above the button 6 + 24 = 30.
 * The button's wrapper has a fixed height, so the swap to the spinner does not shift the layout.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { flexGrow: 1, gap: 6, paddingHorizontal: 20 },
  rules: {
    marginBottom: 16,
    padding: 16,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.gray100,
  },
  button: { height: COMPONENT_HEIGHT, marginTop: 24 },
});
