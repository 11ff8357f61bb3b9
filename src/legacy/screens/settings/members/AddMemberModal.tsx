/*
 * Shows the invitation form in a modal that any caller can open. `useInvitation` keeps the address
 * and does the sending; the component only lays out its input, texts and button. The button and
 * the keyboard's done key both call the same `send`. The keyboard is closed by a tap on the
 * background and again when the modal has closed.
 */
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { HandleIcon } from '@/legacy/components/HandleIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { ModalHandler } from '@/shell/modals';
import { buildTranslate } from '@/texts/legacy';
import { SubmitButton } from '../forms/SubmitButton';
import { page } from '../styles';
import { type InvitationOptions, useInvitation } from './useInvitation';

const translate = buildTranslate('screens.HomeMembers');

const dismissKeyboard = () => Keyboard.dismiss();

/**
 * The options are fixed when the modal opens: a state that the caller changes later doesn't reach
 * it. Without options the spread adds nothing.
 */
export const openAddMemberModal = (options?: InvitationOptions): void =>
  ModalHandler.open(() => <AddMemberModal {...options} />, {
    keyboardOffset: 106,
    onClosed: dismissKeyboard,
  });

/** Invites somebody to the home by e-mail. */
export function AddMemberModal({
  testID = 'add-member-modal',
  ...options
}: InvitationOptions & { testID?: string }) {
  // Added to the padding below the button: an inset of 34 gives 66.
  const { bottom } = useSafeAreaInsets();
  // `testID` was taken out of the props before, so the hook gets the invitation's options only.
  const { email, canSend, send, isSending } = useInvitation(options);

  // The background comes first so that it lies beneath the fields and the button; placed after
  // them, it would take their taps. It is hidden from screen readers and the tab order, because it
  // does nothing but close the keyboard.
  return (
    <View style={[styles.modal, { paddingBottom: bottom + 32 }]} testID={testID}>
      <Pressable aria-hidden tabIndex={-1} onPress={dismissKeyboard} style={styles.ground} />
      <HandleIcon onClose={() => ModalHandler.close()} />
      <View style={styles.texts}>
        <Text role="heading" style={styles.title}>
          {translate('addMember')}
        </Text>
        <Text style={page.subtitle}>{translate('inviteSubtitle')}</Text>
      </View>
      <FormTextInput
        {...email}
        labelAboveContent={translate('emailAddress')}
        placeholder={translate('emailPlaceholder')}
        autoCapitalize="none"
        autoCorrect={false}
        keyboardType="email-address"
        textContentType="username"
        returnKeyType="done"
        onSubmitEditing={send}
        testID="add-member-email-input"
      />
      <SubmitButton
        text={translate('submitButton')}
        loading={isSending}
        disabled={!canSend}
        onPress={send}
        testID="send-invite-button"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  modal: { rowGap: 16, paddingHorizontal: 24 },
  ground: { ...StyleSheet.absoluteFill, cursor: 'auto' },
  // A tap on the texts reaches the background, which closes the keyboard.
  texts: { rowGap: 8, marginBottom: 8, pointerEvents: 'none' },
  title: { ...TextStyles.title, color: PaletteTavelin.white100, textAlign: 'center' },
});
